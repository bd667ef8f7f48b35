/*
 * Loads a store's payment account and leads to the dialogs that act on it. Entering the page first
 * asks whether the account is active; only then are the withdrawal settings, the balance and the
 * statement read, each by a loader with a state of its own. The statement depends on the chosen
 * segment and on the period kept for that segment, so changing either reads it again. Before a
 * dialog for withdrawing or for settings opens, its figures are read afresh, and its result
 * decides what is updated afterwards.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { settingsOutline } from 'ionicons/icons';
import { BasePage } from '../../../core/base-page';
import { latest } from '../../../core/latest';
import { onReturn } from '../../../core/on-return';
import { pagedList } from '../../../core/paged-list';
import { formatMoney } from '../../../core/text/plain';
import { HelpQuestionId } from '../../../services/help/help-question-id';
import { PaymentAccountMigrateHelper } from '../../../services/payment-account/payment-account-migrate-helper';
import { PaymentAccountService } from '../../../services/payment-account/payment-account.service';
import { ChartCard } from '../../../shared/chart-card/chart-card';
import { HintBox } from '../../../shared/hint-box/hint-box';
import { RetryHint } from '../../../shared/hint-box/retry-hint';
import { ListFaces } from '../../../shared/list-faces/list-faces';
import { ListPager } from '../../../shared/list-faces/list-pager';
import { PageHeader } from '../../../shared/page-header/page-header';
import { CardSection } from '../../../shared/page-sheet/card-section';
import { PageSheet } from '../../../shared/page-sheet/page-sheet';
import { lastDays, nextDays, Period } from '../../../shared/period-filter/period';
import { PeriodFilter } from '../../../shared/period-filter/period-filter';
import { Tab, TabBar } from '../../../shared/tab-bar/tab-bar';
import { StatementLines } from './statement-lines/statement-lines';

/** What was paid, or what is still to be released. */
type Segment = 'previous' | 'waitingFunds';

/** How many days the first period reaches; what it is called says one less. */
const FIRST_PERIOD = 8;

/** The money that customers paid a store online: its balance, its statement and the way to the bank. */
@Component({
  selector: 'page-payment-account',
  templateUrl: './payment-account.html',
  styleUrl: './payment-account.css',
  imports: [
    CardSection,
    ChartCard,
    HintBox,
    IonButton,
    IonContent,
    IonIcon,
    ListFaces,
    ListPager,
    PageHeader,
    PageSheet,
    PeriodFilter,
    RetryHint,
    StatementLines,
    TabBar,
  ],
})
export class PaymentAccount extends BasePage {
  private readonly accounts = inject(PaymentAccountService);
  /**
   * The arrow function puts off the call to loadAccount, which uses loaders that are only
   * initialised further down in this class.
   */
  private readonly migrateHelper = new PaymentAccountMigrateHelper(undefined, () => this.loadAccount());
  protected readonly store = this.userService.estabSelected;

  protected readonly tabs: readonly Tab<Segment>[] = [
    { value: 'previous', title: 'Processado' },
    { value: 'waitingFunds', title: 'A receber' },
  ];
  protected readonly segment = signal<Segment>('previous');
  /**
   * Each segment has a period of its own, one reaching back and the other ahead, so switching tabs
   * and returning keeps what was searched.
   */
  private readonly periods = signal<Record<Segment, Period>>({
    previous: lastDays(FIRST_PERIOD),
    waitingFunds: nextDays(FIRST_PERIOD),
  });

  protected readonly isActive = latest(
    () => this.migrateHelper.isPaymentAccountActive(),
    (error) => this.treatError(error, 'PaymentAccount'),
  );
  protected readonly paymentAccount = latest(
    (storeId: number) => this.accounts.getPaymentAccount(storeId),
    (error) => this.treatError(error, 'PaymentAccount'),
  );
  protected readonly withdrawalConfig = latest(
    (storeId: number) => this.accounts.getWithdrawalConfig(storeId),
    (error) => this.treatError(error, 'PaymentAccount'),
  );
  /**
   * The three arguments after page and size are the ones that loadStatement hands to load.
   */
  protected readonly statement = pagedList({
    read: async (page, size, entityId: number, segment: Segment, period: Period) => {
      // A period that can renew itself is asked for its dates at every read; one that cannot, or
      // that gives nothing, supplies the dates it holds.
      const { startDate, endDate } = period.renew?.() ?? period;
      const filter = { entity: 'STORE', entityId, startDate, endDate, size, page } as const;
      // The flag is true only for money still to be released; the filter is built the same way for
      // both segments.
      return (await this.accounts.getStatements(filter, segment === 'waitingFunds')).data;
    },
    onError: (error) => this.treatError(error, 'PaymentAccount'),
    quiet: true,
  });

  /**
   * Gives the status only while the identity check is waiting or being analysed, and undefined for
   * any other. The return handler in the constructor relies on this to reload the user only as
   * long as an outcome is pending.
   */
  protected readonly identityStatus = computed(() => {
    const status = this.store()?.paymentProviderStatus ?? '';
    return ['WAITING_KYC', 'KYC_IN_ANALYSIS'].includes(status) ? status : undefined;
  });
  /** Only a balance that was just read counts: an older one may have been withdrawn already. */
  protected readonly canWithdraw = computed(() => {
    const { face, value } = this.paymentAccount.state();
    // A failed read rules a withdrawal out even if an earlier value is still held. A missing
    // balance counts as 0, and 0 is not enough.
    return face !== 'failed' && (value?.balance ?? 0) > 0 && this.store()?.paymentProviderStatus === 'ACTIVE';
  });

  protected readonly formatMoney = formatMoney;

  constructor() {
    super();
    addIcons({ settingsOutline });
    // identities are checked elsewhere
    onReturn(() => this.identityStatus() && this.userService.loadUser(true));
  }

  async ionViewDidEnter(): Promise<void> {
    // Without a store, or with incomplete store data, nothing is requested.
    if (this.store() && this.isStoreDataComplete()) {
      await this.checkAccount();
    }
  }

  protected async checkAccount(): Promise<void> {
    // A falsy answer ends here, so neither settings, balance nor statement are asked for.
    if (await this.isActive.load()) {
      await this.loadAccount();
    }
  }

  private async loadAccount(): Promise<void> {
    const storeId = this.store()?.id;
    if (storeId) {
      // Settings and balance are not awaited: they load beside the statement, and a slow one does
      // not hold up the others. The returned promise therefore follows the statement alone.
      void this.withdrawalConfig.load(storeId);
      void this.paymentAccount.load(storeId);
      // A reload takes no arguments, so the first read has to go through loadStatement, which
      // supplies store, segment and period.
      await (this.statement.rows() ? this.statement.reload() : this.loadStatement());
    }
  }

  protected async loadStatement(): Promise<void> {
    const storeId = this.store()?.id;
    if (storeId) {
      await this.statement.load(storeId, this.segment(), this.periods()[this.segment()]);
    }
  }

  protected search(period: Period): void {
    // Replaces the period of the shown segment only. A new object is needed, since a signal does
    // not notice a change made inside the old one.
    this.periods.update((periods) => ({ ...periods, [this.segment()]: period }));
    void this.loadStatement();
  }

  protected selectSegment(segment: Segment): void {
    // Has to come before loadStatement, which reads the segment to choose both the list and its
    // period.
    this.segment.set(segment);
    void this.loadStatement();
  }

  /** A colleague may have moved money since the balance was read. */
  protected async showModalWithdraw(): Promise<void> {
    const account = await this.busy.read(() => this.paymentAccount.reload(), this.destroyRef);
    // Runs whether or not the balance could be read, and does not delay the dialog.
    void this.statement.reload();
    // The dialog opens only with a balance just read. Its result is tested as an object, so {
    // success: false } counts as well: the account is loaded again after a lost answer just as
    // after a success. Closing without a result skips this.
    if (account && (await this.navigator.openModal('ModalWithdraw', { amountAvailable: account.balance }))) {
      await this.loadAccount();
    }
  }

  /** Saving settings that were never read would switch off what is on; older ones, what a colleague has set. */
  protected async showModalConfigWithdrawal(): Promise<void> {
    const storeId = this.store()?.id as number;
    const config = await this.busy.read(() => this.withdrawalConfig.load(storeId), this.destroyRef);
    // A failed or empty read leaves config falsy, and the dialog is not opened.
    const result = config && (await this.navigator.openModal('ModalConfigWithdrawal', { config }));
    if (result) {
      // The saved settings replace the loaded ones directly, without another request.
      this.withdrawalConfig.set(result.config);
    }
  }

  protected openKYC(): void {
    // No result is awaited; the dialog itself has the user reloaded when it is destroyed.
    void this.navigator.openModal('ModalKYCProcess');
  }

  protected openTerms(): void {
    void this.navigator.openModal('ReceivableNews');
  }

  protected seeFaq(): void {
    void this.navigator.push('Help', { question: { id: HelpQuestionId.WHAT_ARE_ONLINE_FEE_ONLINE } });
  }
}
