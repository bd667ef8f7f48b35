/*
 * Lists the movements of the store's prepaid balance page by page for a chosen period. The paged
 * list holds the state and calls back for each page with its number, its size and the period; the
 * callback builds a filter from them and returns the rows with the total. The first load starts at
 * once with a period of seven days.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { BasePage } from '../../../core/base-page';
import { formatDay } from '../../../core/local-date';
import { pagedList } from '../../../core/paged-list';
import { formatMoney } from '../../../core/text/plain';
import { TranslatePipe } from '../../../core/text/texts';
import { WalletStatementFilter, WalletStatementList } from '../../../services/wallet/wallet-statement';
import { WalletService } from '../../../services/wallet/wallet.service';
import { ListFaces } from '../../../shared/list-faces/list-faces';
import { ListPager } from '../../../shared/list-faces/list-pager';
import { PageHeader } from '../../../shared/page-header/page-header';
import { CardSection } from '../../../shared/page-sheet/card-section';
import { PageSheet } from '../../../shared/page-sheet/page-sheet';
import { lastDays, Period } from '../../../shared/period-filter/period';
import { PeriodFilter } from '../../../shared/period-filter/period-filter';

/** What went into and out of the prepaid balance. */
@Component({
  selector: 'page-wallet-statement',
  templateUrl: './wallet-statement.html',
  styleUrls: ['../../../shared/figures-table.css', './wallet-statement.css'],
  imports: [CardSection, IonContent, ListFaces, ListPager, PageHeader, PageSheet, PeriodFilter, TranslatePipe],
})
export class WalletStatement extends BasePage {
  private readonly wallets = inject(WalletService);

  protected readonly lines = pagedList({
    read: async (page, size, { startDate, endDate }: Period) => {
      // Read anew on each call, so a page is asked for the store that is selected at that moment.
      const storeId = this.userService.estabSelected()?.id;
      const filter = new WalletStatementFilter({ startDate, endDate, size, page });
      // Without a store no request is sent, and the values of a fresh list object are used
      // instead.
      const { statements, totalRecords } = storeId
        ? await this.wallets.getWalletStatement(storeId, filter)
        : new WalletStatementList();
      // Renames the answer to what the paged list expects. The total goes along because the rows
      // are a single page of the period.
      return { rows: statements, total: totalRecords };
    },
    // Failures of the read arrive here, so the load in the constructor needs no handling of its
    // own.
    onError: (error) => this.treatError(error, 'WalletStatement'),
  });
  protected readonly formatDay = formatDay;
  protected readonly formatMoney = formatMoney;

  constructor() {
    super();
    // Has to follow the fields, which are set up right after the super call, as the list is one of
    // them. It isn't awaited, since a constructor can't wait; the page appears while the rows are
    // loading.
    void this.lines.load(lastDays(7));
  }
}
