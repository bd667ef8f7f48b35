/*
 * Edits whether customers may pay online or later, and with which methods and brands. The values
 * as stored are kept beside the edited ones, so that a save can tell what was changed here. Online
 * payment also needs an active payment account, which is checked when the segment comes on screen
 * and when the option is switched on. A save validates the edit, puts its changes onto freshly
 * read data, validates the result and then sends it.
 */
import { Component, computed, effect, inject, input, linkedSignal, signal, untracked } from '@angular/core';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonToggle } from '@ionic/angular/ion-toggle';
import { Attempts } from '../../../core/attempts';
import { Navigator } from '../../../core/navigation/navigator';
import { Notices } from '../../../core/notices/notices';
import { pageList } from '../../../core/page-list';
import { ApiError } from '../../../core/rest/api-error';
import { FormChanges } from '../../../core/saving';
import { Establishment } from '../../../core/session/establishment';
import { UserService } from '../../../core/session/user.service';
import { MarkupPipe, Texts, TranslatePipe } from '../../../core/text/texts';
import { OrderService } from '../../../services/order/order.service';
import { PaymentAccountMigrateHelper } from '../../../services/payment-account/payment-account-migrate-helper';
import { findManagingPlace } from '../../../services/place/managing-place';
import { AcceptedPaymentMethod, StorePaymentMethods } from '../../../services/store/payment-methods';
import { StoreService } from '../../../services/store/store.service';
import { HintBox } from '../../../shared/hint-box/hint-box';
import { RetryHint } from '../../../shared/hint-box/retry-hint';
import { CardSection } from '../../../shared/page-sheet/card-section';
import { BrandPicker } from './brand-picker';
import { findMethodsFault, PaymentChoice, PaymentMethods } from './methods-fault';

const readChoice = ({ allowOnlinePayment, allowPayLater }: Establishment): PaymentChoice => ({
  allowOnlinePayment: !!allowOnlinePayment,
  allowPayLater: !!allowPayLater,
});

/** The settings as their changes are told: each method is one value, with its brands. */
const toValues = (choice: PaymentChoice, { online, local }: PaymentMethods): Record<string, unknown> => ({
  ...choice,
  ...Object.fromEntries([...online, ...local].map(({ type, accepted, brands }) => [type?.code, [accepted, brands]])),
});

/** How customers pay: in the app, which needs a working payment account, and at the store. */
@Component({
  selector: 'payment-view',
  templateUrl: './payment-view.html',
  styleUrl: './payment-view.css',
  imports: [BrandPicker, CardSection, HintBox, IonCheckbox, IonToggle, MarkupPipe, RetryHint, TranslatePipe],
})
export class PaymentView {
  private readonly attempts = inject(Attempts);
  private readonly notices = inject(Notices);
  private readonly navigator = inject(Navigator);
  private readonly texts = inject(Texts);
  private readonly users = inject(UserService);
  private readonly orderService = inject(OrderService);
  private readonly storeService = inject(StoreService);
  private readonly migrateHelper = new PaymentAccountMigrateHelper(() => undefined);
  readonly store = input.required<Establishment>();
  /** Whether its segment is on screen. */
  readonly shown = input.required<boolean>();

  /** As the server has it. */
  private readonly stored = linkedSignal(() => readChoice(this.store()));
  /**
   * The base that the edited methods are compared with. Replaced by each load of the methods and
   * in the course of a save.
   */
  private storedMethods: PaymentMethods = { online: [], local: [] };
  private readonly changes = new FormChanges<Record<string, unknown>>();
  /**
   * This and the next signal are the edited choice; both start over when another store comes in.
   */
  protected readonly allowOnlinePayment = linkedSignal(() => !!this.store().allowOnlinePayment);
  protected readonly allowPayLater = linkedSignal(() => !!this.store().allowPayLater);
  /** Online payment is on, and not known to work: it can't be saved. */
  readonly onlinePaymentPreConfigRequired = signal(false);
  /**
   * The number of the latest account check. A check that finds a higher number when its answer
   * comes has been overtaken and leaves the signals alone.
   */
  private checks = 0;

  protected readonly paymentMethods = pageList(
    async (): Promise<PaymentMethods> => {
      const id = this.store().id as number;
      const methods = await this.storeService.getPaymentMethods(id);
      this.storeService.savePaymentMethodsInCache(id, methods);
      // The base changes along with the list shown, so freshly loaded methods don't count as
      // edited.
      this.storedMethods = methods;
      return methods;
    },
    (error) => this.attempts.treatError(error, 'OrdersConfig'),
  );

  /**
   * Both values are needed. While one is missing, the account isn't even asked for, and online
   * payment stays marked as not ready.
   */
  protected readonly isStoreDataMissing = computed(() => !(this.store().cnpj && this.store().zipCode));
  protected readonly managingPlace = computed(() => {
    const place = findManagingPlace(this.store());
    return place && { local: place.tradeName };
  });

  constructor() {
    // Both signals are read on each run, so a new store as well as coming on screen leads to
    // enter. That call is untracked because it reads the edited choice: tracked, every switch of
    // online payment would run the effect again.
    effect(() => {
      this.store();
      if (this.shown()) {
        untracked(() => this.enter());
      }
    });
  }

  /** On every visit, as the payment account may have changed meanwhile. */
  enter(): void {
    // The page calls this on each return, whichever segment is on screen; a hidden one does
    // nothing.
    if (!this.shown()) {
      return;
    }
    if (this.allowOnlinePayment()) {
      void this.checkPreConfigOnlinePayment();
    }
    // Loaded methods are kept on a further visit, and unsaved edits with them.
    if (!this.paymentMethods.value()) {
      void this.paymentMethods.load();
    }
  }

  protected changeOnlinePayment(on: boolean): void {
    // An event that just repeats the present value starts no new check.
    if (on !== this.allowOnlinePayment()) {
      this.allowOnlinePayment.set(on);
      void this.checkPreConfigOnlinePayment();
    }
  }

  private async checkPreConfigOnlinePayment(): Promise<void> {
    // Counted even when the option was switched off. Switching on starts check 1; switching off
    // makes it 2, and a late answer to check 1 then changes nothing.
    const check = ++this.checks;
    // Marks online payment as not ready before asking, so it counts as such while the check runs.
    // Only an active account, or going back to the stored choice after a failure, lifts the mark
    // while the option is on.
    this.onlinePaymentPreConfigRequired.set(this.allowOnlinePayment());
    if (!this.allowOnlinePayment() || this.isStoreDataMissing()) {
      return;
    }
    let isActive: boolean;
    try {
      isActive = await this.migrateHelper.isPaymentAccountActive();
    } catch (error) {
      this.attempts.treatError(error, 'OrdersConfig');
      if (check === this.checks) {
        // nothing is known of the account: a later save must not change what is stored
        this.allowOnlinePayment.set(this.stored().allowOnlinePayment);
        this.onlinePaymentPreConfigRequired.set(false);
      }
      return;
    }
    if (isActive && check === this.checks) {
      this.onlinePaymentPreConfigRequired.set(false);
    } else if (!isActive) {
      // one sees the tick go
      setTimeout(() => check === this.checks && this.changeOnlinePayment(false), 300);
    }
  }

  /**
   * Puts the changed method in place of the one with the same type. List and object are new, so
   * the signal tells of the change; before the methods are loaded there is nothing to change.
   */
  protected change(kind: 'online' | 'local', changed: AcceptedPaymentMethod): void {
    const methods = this.paymentMethods.value();
    if (methods) {
      const list = methods[kind].map((method) => (method.type === changed.type ? changed : method));
      this.paymentMethods.set({ ...methods, [kind]: list });
    }
  }

  protected accept(kind: 'online' | 'local', method: AcceptedPaymentMethod, accepted: boolean): void {
    this.change(kind, { ...method, accepted });
  }

  /**
   * Yields the key of the text, not the text, and only where there is one for this method's code.
   */
  protected taxText(method: AcceptedPaymentMethod): string | undefined {
    const key = `PAYMENT.${method.type?.code}_TAX_DESCRIPTION`;
    return this.texts.has(key) ? key : undefined;
  }

  async updatePaymentsConfig(): Promise<void> {
    // The methods may be unread if the segment was never on screen, so they are loaded first. If
    // that yields nothing, no save is tried.
    const methods = this.paymentMethods.value() ?? (await this.paymentMethods.load());
    if (methods && this.isValid(methods) && (await this.attempts.run(() => this.save(methods), 'OrdersConfig'))) {
      this.notices.showToast('Dados atualizados com sucesso!');
    }
  }

  private choice(): PaymentChoice {
    return { allowOnlinePayment: this.allowOnlinePayment(), allowPayLater: this.allowPayLater() };
  }

  private isValid(methods: PaymentMethods): boolean {
    const fault = findMethodsFault(this.choice(), methods, this.texts);
    if (fault) {
      void this.notices.showOKAlert(fault.title, fault.message);
    }
    return !fault;
  }

  /** Yields false where the failure was told already. */
  private async save(methods: PaymentMethods): Promise<boolean> {
    try {
      // Base and edit are flattened in the same way, so they can be compared key by key: a brand
      // dropped from one method makes that method's key the only difference.
      const read = toValues(this.stored(), this.storedMethods);
      return await this.changes.save(read, toValues(this.choice(), methods), (changes) => this.send(methods, changes));
    } catch (error) {
      // A missing bank account isn't treated as a failed attempt: online payment is switched off
      // and the registration offered. Other errors go on to the caller's attempt.
      if (error instanceof ApiError && error.message === 'ESTABLISHMENT_REGISTRATION.BANK_ACCOUNT_REQUIRED') {
        this.changeOnlinePayment(false);
        void this.showAlertBankAccountRequired();
        return false;
      }
      throw error;
    }
  }

  /** What wasn't changed here stays as a colleague has set it meanwhile; it may not go with what was. */
  private async send(edited: PaymentMethods, changes: Partial<Record<string, unknown>>): Promise<boolean> {
    const id = this.store().id as number;
    // Read at the time of saving, since the values on screen may be old by now.
    const [store, stored] = await Promise.all([this.storeService.getData(id), this.storeService.getPaymentMethods(id)]);
    // Goes through the stored methods and takes the edited one, brands included, where its code is
    // among the changes. If method A was edited here and a colleague switched B off meanwhile, the
    // result has the edited A and B switched off.
    const merge = (kind: 'online' | 'local') =>
      stored[kind].map((method) =>
        method.type && method.type.code in changes ? (edited[kind].find(({ type }) => type === method.type) ?? method) : method,
      );
    // The changes go over the fresh values. They hold method codes as well, so just the two flags
    // are picked out.
    const { allowOnlinePayment, allowPayLater } = { ...readChoice(store), ...changes } as PaymentChoice;
    // The fresh data becomes the base and the merged data the edit before anything is sent. If the
    // save stops further on, the screen shows what would have been saved, and the next try
    // compares with the right base.
    this.stored.set(readChoice(store));
    this.storedMethods = stored;
    this.allowOnlinePayment.set(allowOnlinePayment);
    this.allowPayLater.set(allowPayLater);
    const methods = { online: merge('online'), local: merge('local') };
    this.paymentMethods.set(methods);
    // Two valid edits can make a faulty whole: with A and B accepted for paying later, dropping A
    // here while a colleague drops B leaves no method.
    if (!this.isValid(methods)) {
      return false;
    }
    await this.orderService.updateOrdersPayments(new Establishment({ ...store, ...this.choice() }));
    // Set right after its own request rather than at the end. If the request for the methods
    // fails, the next save no longer counts the two flags as changed, but still the methods.
    this.stored.set(this.choice());
    await this.storeService.updatePaymentMethods(id, new StorePaymentMethods(methods));
    this.storedMethods = methods;
    // The cache follows only once the server has taken the methods, so a failed request leaves it
    // as it was.
    this.storeService.savePaymentMethodsInCache(id, new StorePaymentMethods(methods));
    await this.users.loadUser(true);
    return true;
  }

  /**
   * Declining changes nothing more, as online payment was switched off before; accepting leads to
   * the bank account page.
   */
  private showAlertBankAccountRequired(): Promise<void> {
    const message =
      'Para oferecer opção de pagamento online, é necessário primeiro cadastrar os dados bancários por onde receberá seus pagamentos. Deseja cadastrar agora?';
    return this.notices.openAlert('Dados bancários requeridos', message, [
      { text: 'Não, obrigado', role: 'cancel' },
      { text: 'GENERAL.REGISTER', handler: () => void this.navigator.push('BankAccount') },
    ]);
  }

  protected resolvePendencyStoreData(): Promise<void> {
    return this.navigator.goTo('StoreDetails', { segment: 'general', scrollToElement: 'card-store-data' });
  }
}
