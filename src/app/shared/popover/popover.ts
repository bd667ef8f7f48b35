import { Component, ElementRef, inject, input } from '@angular/core';
import { PopoverOption } from '../../core/model/popover-option';
import { Navigator } from '../../core/navigation/navigator';
import { MarkupPipe } from '../../core/text/texts';

export interface SortOrder {
  /** The `id` of the option that is the current sort key. */
  key: unknown;
  order: 'asc' | 'desc';
}

/**
 * The console's one small menu; hands back the tapped option itself, or nothing.
 * It opens all over the console, so it is kept to plain elements that show at once.
 * @example
 * const actionOptions = [new PopoverOption(1, 'GENERAL.EDIT'), new PopoverOption(2, 'GENERAL.DELETE')];
 * const chosen = await this.navigator.choose(event, { actionOptions });
 */
@Component({
  selector: 'popover-component',
  template: `
    @if (header()) {
      <h2>{{ header() }}</h2>
    }
    @for (option of actionOptions(); track $index) {
      @let selected = !orderBy() && itemSelected()?.id === option.id;
      <button type="button" [class.selected]="selected" [attr.aria-current]="selected || null" (click)="callbackOption(option)">
        @if (orderBy(); as sort) {
          @let order = sort.key === option.id ? sort.order : undefined;
          <span class="arrows" [class]="order">
            @if (order) {
              <span class="for-readers">{{ order === 'asc' ? 'Crescente:' : 'Decrescente:' }}</span>
            }
          </span>
        }
        <span>
          <span class="title" [innerHTML]="option.title | markup"></span>
          @if (option.subtitle) {
            <small [innerHTML]="option.subtitle | markup"></small>
          }
        </span>
      </button>
    }
  `,
  styleUrls: ['./menu.css', './popover.css'],
  imports: [MarkupPipe],
  host: {
    '(keydown.arrowdown)': '$event.preventDefault(); moveFocus(1)',
    '(keydown.arrowup)': '$event.preventDefault(); moveFocus(-1)',
  },
})
export class Popover {
  declare readonly handsBack?: PopoverOption;
  private readonly navigator = inject(Navigator);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef);
  readonly actionOptions = input<readonly PopoverOption[]>();
  /** Marked by its `id`; a sort menu marks none. */
  readonly itemSelected = input<Pick<PopoverOption, 'id'>>();
  /** Shown as it is. */
  readonly header = input<string>();
  /** Makes it a sort menu. */
  readonly orderBy = input<SortOrder>();
  /** Called at the press, while the menu still has to fade. */
  readonly picked = input<(option: PopoverOption) => void>();

  /** The current option, else the first, so that the keyboard can choose at once. */
  ionViewDidEnter(): void {
    const current = this.host.nativeElement.querySelector<HTMLButtonElement>('[aria-current]');
    (current ?? this.rows()[0])?.focus();
  }

  protected moveFocus(step: 1 | -1): void {
    const rows = this.rows();
    rows[rows.indexOf(document.activeElement as HTMLButtonElement) + step]?.focus();
  }

  private rows(): HTMLButtonElement[] {
    return [...this.host.nativeElement.querySelectorAll('button')];
  }

  protected callbackOption(option: PopoverOption): void {
    this.picked()?.(option);
    void this.navigator.close(this.host.nativeElement, option);
  }
}
