/*
 * Shows a full-width button with a translated heading and text, an optional "novo" badge and a
 * chevron. The parent passes the strings in and hears of a click through `opened`; the row itself
 * navigates nowhere and keeps no state, so where it leads is the parent's business.
 */
import { booleanAttribute, Component, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { chevronForward } from 'ionicons/icons';
import { TranslatePipe } from '../../core/text/texts';

/**
 * A line that leads to a page of settings, and says what is set there. Several of them stand in a `card-section`.
 * @example <step-row heading="Disponibilidade" text="Bloqueie dias em que não poderá atender" (opened)="open('…')" />
 */
@Component({
  selector: 'step-row',
  template: `
    <button type="button" (click)="opened.emit()">
      <span>
        <b>{{ heading() | translate }}</b>
        @if (recent()) {
          <em>novo</em>
        }
        <small>{{ text() | translate }}</small>
      </span>
      <ion-icon name="chevron-forward" aria-hidden="true" />
    </button>
  `,
  styles: `
    :host {
      display: block;
      margin-inline: calc(-1 * var(--space-m));
    }
    :host(:not(:first-of-type)) {
      margin-top: -12px;
      border-top: 1px solid var(--line);
    }
    button {
      display: flex;
      align-items: center;
      justify-content: space-between;
      gap: var(--space-m);
      width: 100%;
      padding: 12px var(--space-m);
      text-align: start;
    }
    button:hover {
      background: var(--hover);
    }
    button:focus-visible {
      outline: 3px solid var(--ion-color-primary);
      outline-offset: -3px;
    }
    em {
      margin-inline-start: var(--space-xs);
      padding: 1px var(--space-s);
      border-radius: 99px;
      background: var(--primary-soft);
      color: var(--primary-text);
      font-size: var(--font-s);
      font-style: normal;
    }
    small {
      display: block;
      margin-top: 2px;
      color: var(--text-soft);
      font-size: var(--font-s);
    }
    ion-icon {
      flex: none;
      color: var(--text-soft);
    }
  `,
  imports: [IonIcon, TranslatePipe],
})
export class StepRow {
  /**
   * Goes through the `translate` pipe in the template, as `text` does, so a parent hands over what
   * that pipe takes and doesn't translate first. The "novo" of the badge is fixed and doesn't pass
   * through it.
   */
  readonly heading = input.required<string>();
  readonly text = input.required<string>();
  /** Marks what hasn't been there for long. */
  readonly recent = input(false, { transform: booleanAttribute });
  /**
   * Carries no value: a parent with several rows tells them apart by binding a handler to each.
   */
  readonly opened = output();

  constructor() {
    // `ion-icon` finds an icon by its registered name: the key `chevronForward` answers to
    // "chevron-forward" in the template. Without this the button would still work, but its arrow
    // would have no drawing to show.
    addIcons({ chevronForward });
  }
}
