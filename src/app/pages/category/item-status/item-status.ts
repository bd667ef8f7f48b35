/*
 * Shows the status as a coloured word or, when `editable`, as a button that emits `pressed`. The
 * status code doubles as CSS class: `ACTIVE` turns green, `INACTIVE` red, and other codes keep the
 * soft text colour. The button stops its click from bubbling, so that a clickable row around it
 * doesn't react as well. Changing the status is left to the parent.
 */
import { booleanAttribute, Component, input, output } from '@angular/core';
import { Status } from '../../../core/model/status';
import { TranslatePipe } from '../../../core/text/texts';
import { Tooltip } from '../../../shared/tooltip/tooltip';

/**
 * Whether an item of the menu is on sale, by word and colour; `editable` makes it a button.
 * @example <item-status editable [status]="category.status" (pressed)="changeStatus(category)" />
 */
@Component({
  selector: 'item-status',
  template: `
    @let word = status()?.description | translate;
    @if (editable()) {
      <button
        type="button"
        tooltip="GENERAL.EDIT_STATUS"
        [tooltipLabel]="word + ': ' + ('GENERAL.EDIT_STATUS' | translate)"
        [class]="status()?.code"
        [disabled]="disabled()"
        (click)="$event.stopPropagation(); pressed.emit($event)"
      >
        {{ word }}
        <ng-content />
      </button>
    } @else {
      <span [class]="status()?.code">{{ word }}</span>
    }
  `,
  styles: `
    span {
      font-weight: 600;
    }
    button {
      min-width: 96px;
      min-height: 44px;
      padding: 0 var(--space-s);
      border: 1px solid currentColor;
      border-radius: var(--radius-m);
      font-size: var(--font-s);
      font-weight: 600;
    }
    button:hover {
      background: var(--surface);
    }
    button:disabled {
      border-color: transparent;
      cursor: default;
    }
    span,
    button {
      color: var(--text-soft);
    }
    .ACTIVE {
      color: var(--green);
    }
    .INACTIVE {
      color: var(--red);
    }
  `,
  imports: [Tooltip, TranslatePipe],
})
export class ItemStatus {
  readonly status = input<Status>();
  /**
   * The transform lets the bare attribute count as true, as in the example above.
   */
  readonly editable = input(false, { transform: booleanAttribute });
  /**
   * Has an effect only together with `editable`, as the plain word can't be pressed.
   */
  readonly disabled = input(false);
  readonly pressed = output<Event>();
}
