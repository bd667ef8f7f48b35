/*
 * Displays the special dates it is given and reports which of them is to be edited, removed or
 * given a menu. It changes nothing itself, so the parent acts on the outputs and supplies the new
 * list.
 */
import { Component, inject, input, output } from '@angular/core';
import { addIcons } from 'ionicons';
import { createOutline, ellipsisVertical, trashOutline } from 'ionicons/icons';
import { formatDay } from '../../../../core/local-date';
import { ScreenWidth } from '../../../../core/screen-width';
import { TranslatePipe } from '../../../../core/text/texts';
import type { ReservationSettings } from '../../../../services/reservation/reservation-settings';
import { IconButton } from '../../../../shared/icon-button/icon-button';
import { Tooltip } from '../../../../shared/tooltip/tooltip';

/** Special dates as a table, on narrow screens as cards. */
@Component({
  selector: 'special-date-list',
  templateUrl: './special-date-list.html',
  styleUrl: './special-date-list.css',
  imports: [IconButton, Tooltip, TranslatePipe],
})
export class SpecialDateList {
  readonly dates = input.required<readonly ReservationSettings[]>();
  readonly edited = output<ReservationSettings>();
  /**
   * Only a request: `SpecialDates` asks for confirmation before it deletes.
   */
  readonly removed = output<ReservationSettings>();
  /** The menu of narrow screens. */
  readonly options = output<{ event: Event; date: ReservationSettings }>();
  /**
   * Kept uncalled, so that the template reads the current state.
   */
  protected readonly narrow = inject(ScreenWidth).narrow;
  protected readonly formatDay = formatDay;

  constructor() {
    // Ionicons finds icons by name only once they are registered, hence before the template is
    // drawn.
    addIcons({ createOutline, ellipsisVertical, trashOutline });
  }
}
