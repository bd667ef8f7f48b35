/*
 * Lists what came in over a chosen range of days, page by page, for the selected store or place.
 * The form writes into the period signal; search checks it and hands the two days to the paged
 * list, whose read callback adds the ids and calls the service. The first search runs on
 * construction with the default period.
 */
import { Component, inject, signal } from '@angular/core';
import { form } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { listOutline, search } from 'ionicons/icons';
import { BasePage } from '../../../core/base-page';
import { formatDay } from '../../../core/local-date';
import { pagedList } from '../../../core/paged-list';
import { ScreenWidth } from '../../../core/screen-width';
import { html } from '../../../core/text/markup';
import { formatKnownAmount } from '../../../core/text/plain';
import { TranslatePipe } from '../../../core/text/texts';
import type { DayRange } from '../../../services/chart/chart.service';
import { ReceivableService } from '../../../services/receivable/receivable.service';
import { DateField } from '../../../shared/fields/date-field/date-field';
import { HintBox } from '../../../shared/hint-box/hint-box';
import { IconButton } from '../../../shared/icon-button/icon-button';
import { ListFaces } from '../../../shared/list-faces/list-faces';
import { ListPager } from '../../../shared/list-faces/list-pager';
import { orderOpener } from '../../../shared/order/order-opener';
import { PageHeader } from '../../../shared/page-header/page-header';
import { CardSection } from '../../../shared/page-sheet/card-section';
import { PageSheet } from '../../../shared/page-sheet/page-sheet';
import { Tooltip } from '../../../shared/tooltip/tooltip';

/** Sales from then on are in the payment account. */
const CUT_OFF = '2024-02-06';
/**
 * Runs from 7 January to 6 February, 31 days counting both ends, the last being the cut-off day
 * itself.
 */
const LAST_PERIOD: DayRange = { startDate: '2024-01-07', endDate: CUT_OFF };

/** What orders brought in during the last month before there were payment accounts. */
@Component({
  selector: 'page-legacy-receivables',
  templateUrl: './legacy-receivables.html',
  styleUrls: ['../../../shared/figures-table.css', './legacy-receivables.css'],
  imports: [
    CardSection,
    DateField,
    HintBox,
    IconButton,
    IonButton,
    IonContent,
    IonIcon,
    ListFaces,
    ListPager,
    PageHeader,
    PageSheet,
    Tooltip,
    TranslatePipe,
  ],
})
export class LegacyReceivables extends BasePage {
  private readonly receivableService = inject(ReceivableService);
  protected readonly openOrder = orderOpener('LegacyReceivables');
  protected readonly narrow = inject(ScreenWidth).narrow;

  protected readonly maxDate = CUT_OFF;
  protected readonly notice = html`Utilize a opção <b>Conta de Pagamentos</b> para visualizar seus recebimentos e saques de vendas realizadas à partir de <b>${formatDay(CUT_OFF)}</b>.`;
  /**
   * The form uses this signal as its model, so an edited date shows up here without any copying.
   */
  private readonly period = signal<DayRange>(LAST_PERIOD);
  protected readonly form = form(this.period);

  protected readonly receivables = pagedList({
    // The days come as an argument and not from period, so dates edited since the search aren't
    // picked up here. Store and place are looked up on each call, and either id may be undefined.
    read: (page, size, { startDate, endDate }: DayRange) => {
      const storeId = this.userService.estabSelected()?.id;
      const placeId = this.userService.placeSelected()?.id;
      return this.receivableService.getReceivables({ startDate, endDate, storeId, placeId }, page, size);
    },
    onError: (error) => this.treatError(error, 'LegacyReceivables'),
    quiet: true,
  });

  protected readonly formatAmount = formatKnownAmount;
  protected readonly formatDay = formatDay;

  constructor() {
    super();
    addIcons({ listOutline, search });
    // The field initialisers have run by now, so period and receivables are ready for the search.
    this.search();
  }

  protected search(): void {
    const { startDate, endDate } = this.period();
    // Compared as text, which works because year, month and day stand in that order with a fixed
    // width: '2024-01-07' sorts before '2024-02-06'. A range of a single day passes.
    if (startDate > endDate) {
      this.showToast('ERRORS.STARTDATE_IS_AFTER_THAN_ENDDATE');
    } else if (this.userService.estabSelected() || this.userService.placeSelected()) {
      // Reached with a store or a place selected; with neither, no request goes out and no message
      // appears.
      void this.receivables.load({ startDate, endDate });
    }
  }
}
