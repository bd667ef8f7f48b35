/*
 * Collects the orders that one customer still has to pay, adds them up and registers a payment
 * made at the store. The orders come either with the input or, for a table, from a fresh read;
 * both ways pass through `show`, which fills the `orders` signal. Total and payment are both taken
 * from that signal, so the sum on screen and the ids sent agree. Events about cancelled or
 * refreshed orders trigger another read, and a successful payment closes the dialog with `paid`.
 */
import { Component, computed, inject, input, OnInit, signal } from '@angular/core';
import { form } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { BasePage } from '../../../core/base-page';
import { type DialogLook, requires } from '../../../core/navigation/page-contracts';
import { MaskType, unmask } from '../../../core/text/masks';
import { formatMoney } from '../../../core/text/plain';
import { MarkupPipe, TranslatePipe } from '../../../core/text/texts';
import { Order } from '../../../services/order/order';
import '../../../services/order/order-topics';
import { PaymentMethod } from '../../../services/order/payment-method';
import { StoreTable } from '../../../services/store/store-table';
import { CustomerPendingPayment, ManualPayment, TablePendingPayment } from '../../../services/table/table-payment';
import { TableService } from '../../../services/table/table.service';
import { FaultText, faultScroller } from '../../../shared/fields/fault-text';
import { RetryHint } from '../../../shared/hint-box/retry-hint';
import { PageFooter } from '../../../shared/page-footer/page-footer';
import { PageHeader } from '../../../shared/page-header/page-header';
import { TextField } from '../../../shared/fields/text-field/text-field';
import { sumOrders } from '../pending-payments';

const CONTEXT = 'ModalCustomerOrders';

/** Settles a customer's bill at the store: everything, or what was ordered at one table. Hands back `paid`. */
@Component({
  selector: 'page-modal-customer-orders',
  templateUrl: './modal-customer-orders.html',
  styleUrl: './modal-customer-orders.css',
  imports: [FaultText, IonButton, IonContent, MarkupPipe, PageFooter, PageHeader, RetryHint, TextField, TranslatePipe],
})
export class ModalCustomerOrders extends BasePage<{ paid: true }> implements OnInit {
  static readonly dialog: DialogLook = { size: 'tall' };
  static readonly accepts = requires('orderCustomer');
  private readonly tableService = inject(TableService);
  private readonly scrollToFault = faultScroller();
  /**
   * Either a customer's entry or a table's entry may arrive, so a field found in just one of them
   * can be missing.
   */
  readonly orderCustomer = input<Partial<CustomerPendingPayment & TablePendingPayment>>();
  readonly table = input<StoreTable>();

  /** Exactly what gets paid; nothing while it is not known what the customer still owes. */
  protected readonly orders = signal<readonly Order[] | undefined>(undefined);
  /**
   * Set anew by each read, so a later success clears an earlier failure.
   */
  protected readonly failed = signal(false);
  /** Of the orders in the list: the table's own sum may be a minute old. */
  protected readonly total = computed(() => {
    // An empty list is still a known list and gives 0; the sum that came with the input stands in
    // only while `orders` is undefined.
    const orders = this.orders();
    return orders ? sumOrders(orders) : this.orderCustomer()?.totalPayment;
  });

  protected readonly paymentMethods = [
    PaymentMethod.LOCAL_CREDIT_CARD,
    PaymentMethod.LOCAL_DEBIT_CARD,
    PaymentMethod.LOCAL_MONEY,
    PaymentMethod.LOCAL_PIX,
    PaymentMethod.LOCAL_MEAL_TICKET,
  ];
  protected readonly methodSelected = signal<PaymentMethod | undefined>(undefined);
  protected readonly formSubmit = signal(false);
  /**
   * The field holds the text as typed; `buildPayment` unmasks it on the way out.
   */
  protected readonly customerDocument = form(signal(''));
  protected readonly documentMask = { type: MaskType.CPF_CNPJ };
  protected readonly money = formatMoney;

  constructor() {
    super();
    // the order in the detail dialog was cancelled, or paid on delivery
    this.bus.on('orders:cancel', () => void this.readOrders(), this.destroyRef);
    this.bus.on('orders:refreshOrders', () => void this.readOrders(), this.destroyRef);
  }

  /**
   * Inputs are not set yet in the constructor, so the choice between reading and showing is made
   * here.
   */
  ngOnInit(): void {
    if (this.table()) {
      void this.readOrders();
    } else {
      this.show(this.orderCustomer()?.orders);
    }
  }

  /**
   * Fetching and showing run inside the same attempt, so `failed` covers both. After a failure the
   * old list is dropped, which makes `confirmPayment` refuse to pay until a read succeeds.
   */
  protected async readOrders(): Promise<void> {
    const done = await this.attemptRead(async () => this.show(await this.getOrders()), CONTEXT);
    this.failed.set(!done);
    if (!done) {
      // what is still owed is not known
      this.orders.set(undefined);
    }
  }

  /**
   * Cancelled orders are removed before anything is stored, so they reach neither the total nor
   * the payment. An undefined list stays undefined, which is not the same as owing nothing.
   */
  private show(orders: readonly Order[] | undefined): void {
    this.orders.set(orders?.filter((order) => !order.isCancelled()));
  }

  /**
   * The casts rely on a selected store and on a customer that has an id.
   */
  private async getOrders(): Promise<readonly Order[]> {
    const storeId = this.userService.estabSelected()?.id as number;
    const customerId = this.orderCustomer()?.customerId as number;
    const tableId = this.table()?.id;
    // Compared with undefined rather than tested for truth, so that a table id of 0 would still
    // count as a table.
    if (tableId !== undefined) {
      return this.tableService.getCustomerOrdersPendingPayment(storeId, customerId, tableId);
    }
    const customers = await this.tableService.getCustomerOrdersPaymentPending(storeId);
    // A customer who is absent from the answer owes nothing any more: the list becomes empty, not
    // unknown, and the total turns 0.
    return customers.find((customer) => customer.customerId === customerId)?.orders ?? [];
  }

  protected async showDetails(order: Order): Promise<void> {
    await this.navigator.openModal('ModalOrderDetail', { order });
  }

  /**
   * Checks run in order: a method, then at least one order, then the ids that `buildPayment`
   * needs. Each refusal shows its own toast and sends nothing.
   */
  protected async confirmPayment(): Promise<void> {
    const method = this.methodSelected();
    const orders = this.orders();
    // Raised before the checks, so a refused attempt counts as submitted too.
    this.formSubmit.set(true);
    if (!method) {
      this.showToast('Selecione um método de pagamento');
      this.scrollToFault();
    } else if (!orders?.length) {
      this.showToast('Nenhum pedido pendente encontrado');
    } else {
      const payment = this.buildPayment(method, orders);
      if (payment) {
        await this.pay(payment);
      } else {
        this.showToast('Falha ao confirmar o pagamento');
      }
    }
  }

  /**
   * Gives undefined when the store or the employee is not known, since a payment needs both.
   */
  private buildPayment({ code }: PaymentMethod, orders: readonly Order[]): ManualPayment | undefined {
    const establishmentId = this.userService.estabSelected()?.id;
    const employeeId = this.userService.user()?.userId;
    // `flatMap` drops orders without an id: ids 7, undefined and 9 become [7, 9].
    const ordersId = orders.flatMap(({ id }) => id ?? []);
    if (establishmentId === undefined || employeeId === undefined) {
      return undefined;
    }
    return { establishmentId, paymentMethod: code, ordersId, userDocument: unmask(this.customerDocument().value()), employeeId };
  }

  private async pay(payment: ManualPayment): Promise<void> {
    try {
      await this.busy.run(() => this.tableService.confirmPayment(payment));
    } catch (error) {
      // the bill is read again: some of it was settled elsewhere, or it is paid though no good answer came
      this.treatError(error, CONTEXT);
      // Leaves the dialog open, so the success toast and the `paid` result are reached only after
      // the service has accepted the payment.
      return;
    }
    // `TablesPayment` reads its lists again on this result.
    await this.close({ paid: true });
    this.showToast('Pagamento realizado com sucesso');
  }
}
