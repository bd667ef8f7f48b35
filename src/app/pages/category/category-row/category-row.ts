/*
 * Shows one category and reports what was pressed, changing nothing itself. The outputs don't say
 * which category is meant, so the parent has to bind them row by row; `options` passes on the
 * event, which the small menu needs for its position.
 */
import { Component, inject, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { chevronForward, createOutline, ellipsisVertical, star, trashOutline } from 'ionicons/icons';
import { ScreenWidth } from '../../../core/screen-width';
import { MenuCategory } from '../../../services/menu/menu-category';
import { IconButton } from '../../../shared/icon-button/icon-button';
import { ItemStatus } from '../item-status/item-status';
import { ReorderHandle } from '../reorder/reorder-list';
import { Tooltip } from '../../../shared/tooltip/tooltip';

/** A category in the list. */
@Component({
  selector: 'category-row',
  templateUrl: './category-row.html',
  styleUrls: ['../rows.css', './category-row.css'],
  imports: [IconButton, IonIcon, ItemStatus, ReorderHandle, Tooltip],
})
export class CategoryRow {
  readonly category = input.required<MenuCategory>();
  readonly reorder = input(false);
  readonly selected = output();
  readonly edit = output();
  readonly remove = output();
  readonly changeStatus = output();
  /** The menu of narrow screens. */
  readonly options = output<Event>();
  /**
   * Kept as the signal and not read here, so that the template follows when the width changes.
   */
  protected readonly narrow = inject(ScreenWidth).narrow;

  constructor() {
    // Ionicons finds these icons by name only after they are registered.
    addIcons({ chevronForward, createOutline, ellipsisVertical, star, trashOutline });
  }
}
