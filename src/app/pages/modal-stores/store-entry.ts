/*
 * Draws one choice of a list as a full-width button, with its name, projected details and a check
 * mark when selected. It holds no state of its own: the parent passes `selected` in and hears of a
 * click through `pressed`.
 */
import { booleanAttribute, Component, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { checkmarkCircle } from 'ionicons/icons';

/** A store or place to choose, with what is told of it below its name. */
@Component({
  selector: 'store-entry',
  template: `
    <button type="button" [class.selected]="selected()" [attr.aria-current]="selected() || null" (click)="pressed.emit()">
      <span>
        <strong>{{ name() }}</strong>
        <ng-content />
      </span>
      @if (selected()) {
        <ion-icon name="checkmark-circle" aria-hidden="true" />
      }
    </button>
  `,
  styles: `
    :host {
      display: block;
    }
    button {
      display: flex;
      align-items: center;
      justify-content: space-between;
      gap: var(--space-m);
      width: 100%;
      min-height: 64px;
      margin-bottom: var(--space-s);
      padding: 12px var(--space-m);
      border: 2px solid transparent;
      border-radius: var(--radius-m);
      background: var(--surface);
      box-shadow: var(--shadow-1);
      text-align: start;
    }
    button:hover {
      background: var(--hover);
    }
    .selected {
      border-color: var(--ion-color-primary);
    }
    ion-icon {
      flex: none;
      font-size: 28px;
      color: var(--ion-color-primary);
    }
  `,
  imports: [IonIcon],
})
export class StoreEntry {
  readonly name = input<string>();
  /**
   * The transform lets a bare `selected` attribute count as true. In the template, false becomes
   * null for `aria-current`, which removes the attribute instead of writing "false".
   */
  readonly selected = input(false, { transform: booleanAttribute });
  /**
   * Carries no value, so the parent's own binding has to know which entry it stands for.
   */
  readonly pressed = output();

  constructor() {
    addIcons({ checkmarkCircle });
  }
}
