/*
 * Shows the options it is given and narrows them by a search text, but changes none of them
 * itself. Every action leaves as an output, and the parent does the work and passes in a new list.
 * That new list also clears the search, because the search text is linked to the input. The status
 * choice and the item menu first wait for an answer from a popover and emit only afterwards.
 */
import { Component, computed, inject, input, linkedSignal, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { caretDown, createOutline, ellipsisVertical, trashOutline } from 'ionicons/icons';
import { PopoverOption } from '../../../../../../core/model/popover-option';
import { Status } from '../../../../../../core/model/status';
import { Navigator } from '../../../../../../core/navigation/navigator';
import { ScreenWidth } from '../../../../../../core/screen-width';
import { formatAmount, formatMoney, simplify } from '../../../../../../core/text/plain';
import { TranslatePipe } from '../../../../../../core/text/texts';
import { ComplementOption } from '../../../../../../services/menu/complement-option';
import { CountLine } from '../../../../count-line/count-line';
import { EmptyState } from '../../../../../../shared/empty-state/empty-state';
import { AddButton } from '../../../../../../shared/floating-add/add-button';
import { IconButton } from '../../../../../../shared/icon-button/icon-button';
import { chooseItemAction, ItemAction } from '../../../../item-status/item-action';
import { ItemStatus } from '../../../../item-status/item-status';
import { SearchBar } from '../../../../../../shared/search-bar/search-bar';
import { Tooltip } from '../../../../../../shared/tooltip/tooltip';

/** The options of a complement group, with a search among them. */
@Component({
  selector: 'option-list',
  templateUrl: './option-list.html',
  styleUrls: ['../../../../rows.css', './option-list.css'],
  imports: [AddButton, CountLine, EmptyState, IconButton, IonIcon, ItemStatus, SearchBar, Tooltip, TranslatePipe],
})
export class OptionList {
  private readonly navigator = inject(Navigator);
  readonly options = input.required<readonly ComplementOption[]>();
  readonly add = output();
  readonly edit = output<ComplementOption>();
  readonly changeStatus = output<ComplementOption>();
  readonly remove = output<ComplementOption>();

  protected readonly narrow = inject(ScreenWidth).narrow;
  protected readonly formatAmount = formatAmount;
  protected readonly formatMoney = formatMoney;
  /** Options that are loaded anew show whole. */
  protected readonly searchText = linkedSignal({ source: this.options, computation: () => '' });
  /**
   * Looks for the query in name or description, with both sides simplified alike. Searching starts
   * at two characters after trimming: "a " has a trimmed length of 1 and leaves the list whole,
   * "ab" filters it. A missing description counts as empty text instead of failing.
   */
  protected readonly found = computed(() => {
    const text = this.searchText();
    const query = simplify(text);
    return text.trim().length < 2
      ? this.options()
      : this.options().filter(({ name, description }) =>
          [name, description].some((part) => simplify(part ?? '').includes(query)),
        );
  });

  constructor() {
    // Icons used by name must be registered before they can be drawn.
    addIcons({ caretDown, createOutline, ellipsisVertical, trashOutline });
  }

  /**
   * Emits only when the choice differs from the present status: for an ACTIVE option, picking
   * ACTIVE or closing without a choice does nothing, and picking INACTIVE emits. The event carries
   * the option as it was, still with its old status, so the listener can't read the chosen one
   * from it.
   */
  protected async showOptionsStatus(option: ComplementOption, event: Event): Promise<void> {
    const actionOptions = [Status.ACTIVE, Status.INACTIVE].map(({ code, description }) => new PopoverOption(code, description));
    // The status codes serve as ids in the popover, which is why the choice can be compared with
    // the option's own code below.
    const params = { actionOptions, itemSelected: { id: option.status?.code } };
    const chosen = await this.navigator.choose(event, params);
    if (chosen && chosen.id !== option.status?.code) {
      this.changeStatus.emit(option);
    }
  }

  /**
   * Turns the menu's answer into the matching output; an answer other than these three emits
   * nothing.
   */
  protected async showOptionsMobile(option: ComplementOption, event: Event): Promise<void> {
    switch (await chooseItemAction(this.navigator, option, event)) {
      case ItemAction.EDIT:
        return this.edit.emit(option);
      case ItemAction.CHANGE_STATUS:
        return this.changeStatus.emit(option);
      case ItemAction.DELETE:
        return this.remove.emit(option);
    }
  }
}
