/*
 * Draws a store's status line as a button: icon, translated description, a second line shown as it
 * comes, and an arrow. It decides nothing about the status; describeStatus in store-status works
 * out such lines, and the parent acts on pressed. The line's css becomes the button's class, where
 * green, red and primary set a colour and 'dark' leaves the button's own.
 */
import { Component, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { checkmark, chevronDown, closeCircle, create, pause, radioButtonOn } from 'ionicons/icons';
import { TranslatePipe } from '../../core/text/texts';
import { StoreStatusLine } from './store-status';

/** How the store stands, in the bar above the page; managers change it here. */
@Component({
  selector: 'status-button',
  template: `
    @let line = status();
    <button type="button" id="store-status-btn" [class]="line.css" (click)="pressed.emit($event)">
      @if (line.icon) {
        <ion-icon [name]="line.icon" aria-hidden="true" />
      }
      <span>
        <b>{{ line.description | translate }}</b>
        @if (line.subdescription) {
          <small>{{ line.subdescription }}</small>
        }
      </span>
      <ion-icon class="arrow" name="chevron-down" aria-hidden="true" />
    </button>
  `,
  styles: `
    button {
      display: flex;
      align-items: center;
      gap: var(--space-s);
      min-height: 44px;
      margin-inline-end: var(--space-s);
      padding: 0 12px;
      border: 1px solid var(--line);
      border-radius: 22px;
      background: var(--surface);
      color: var(--dark);
      line-height: 1.15;
      text-align: start;
    }
    button:hover {
      background: var(--hover);
    }
    .green {
      color: var(--green);
    }
    .red {
      color: var(--red);
    }
    .primary {
      color: var(--primary-text);
    }
    b,
    small {
      display: block;
    }
    small {
      color: var(--text-soft);
      font-size: 0.75rem;
    }
    ion-icon {
      flex: none;
      font-size: 18px;
    }
    .arrow {
      font-size: 16px;
      color: var(--text-soft);
    }
  `,
  imports: [IonIcon, TranslatePipe],
})
export class StatusButton {
  readonly status = input.required<StoreStatusLine>();
  /**
   * Hands on the click event itself, so a listener can tell which element was pressed.
   */
  readonly pressed = output<Event>();

  constructor() {
    // Besides the arrow, these are the icons describeStatus can name, such as 'close-circle' for
    // closeCircle. A new one there has to be added here, or ion-icon won't know its name.
    addIcons({ checkmark, chevronDown, closeCircle, create, pause, radioButtonOn });
  }
}
