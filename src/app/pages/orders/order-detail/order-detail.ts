/*
 * Prepares what the template shows of an order and handles its buttons for maps, ratings and
 * printing. The shown values are computed from the order input, the session and today's date, so
 * they follow a change of the order. The actions reach outside services, and failures in
 * navigation or printing end in a toast. Printing runs one at a time and may first stop at a hint
 * dialog. The same component serves both ModalOrderDetail and ModalRejectOrder.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import {
  callOutline,
  checkmarkDoneOutline,
  closeOutline,
  logoWhatsapp,
  navigateOutline,
  printOutline,
  starOutline,
  timeOutline,
} from 'ionicons/icons';
import { AnalyticsEvent, AnalyticsService } from '../../../core/analytics';
import { formatTime, toDay } from '../../../core/local-date';
import { Navigator } from '../../../core/navigation/navigator';
import { Notices } from '../../../core/notices/notices';
import { Device } from '../../../core/platform/device';
import { RouteGuide } from '../../../core/platform/route-guide';
import { UserService } from '../../../core/session/user.service';
import { html } from '../../../core/text/markup';
import { MaskType, maskWith } from '../../../core/text/masks';
import { MarkupPipe, TranslatePipe } from '../../../core/text/texts';
import { Today } from '../../../core/today';
import { CustomerContact } from '../../../services/customer/customer-contact';
import { Order } from '../../../services/order/order';
import { customIcons } from '../../../shared/custom-icons/custom-icons';
import { HintBox } from '../../../shared/hint-box/hint-box';
import { PickupLine } from '../labels/pickup-line';
import { TableLabel } from '../labels/table-label';
import { formatDueDay, formatDueTime } from '../order-dates';
import { OrderItems } from './order-items';
import { OrderPayment } from './order-payment';
import { PrinterHelper } from './printer-helper';

/**
 * For a reserved pre-sale up to and including its day, and for one without a day.
 */
const PRE_SALE_HINT = html`Esse pedido é uma <b>pré-venda</b>. Para pré-venda, o pedido não possui um horário definido. No dia do agendamento, o cliente precisará <b>iniciar o pedido</b> e o mesmo chegará para você aceitar como um novo pedido.`;
/**
 * For a reserved pre-sale whose day is over, matching the moment ModalOrderDetail lets the store
 * start it.
 */
const LATE_PRE_SALE_HINT = html`Esse pedido é uma <b>pré-venda</b>, mas passou da data do agendamento. Converse com o seu cliente, você pode <b>Iniciar a produção</b> ou rejeitar pedido.`;

/**
 * One order in full, with the ways to reach its customer and its receipt.
 * @example <order-detail [order]="order" />
 */
@Component({
  selector: 'order-detail',
  templateUrl: './order-detail.html',
  styleUrls: ['./section.css', './order-detail.css'],
  imports: [HintBox, IonButton, IonIcon, MarkupPipe, OrderItems, OrderPayment, PickupLine, TableLabel, TranslatePipe],
})
export class OrderDetailComponent {
  private readonly users = inject(UserService);
  private readonly navigator = inject(Navigator);
  private readonly notices = inject(Notices);
  private readonly analytics = inject(AnalyticsService);
  private readonly device = inject(Device);
  private readonly printerHelper = inject(PrinterHelper);
  private readonly routeGuide = inject(RouteGuide);
  private readonly today = inject(Today).start;
  protected readonly contact = inject(CustomerContact);
  readonly order = input.required<Order>();
  /** Offers the customer's ratings of a rated order. */
  readonly showRateButton = input(false);

  /**
   * Brings the order's two phone fields together under shorter names.
   */
  protected readonly customer = computed(() => {
    const { customerCountryPhoneCode: countryPhoneCode, customerPhone: phone } = this.order();
    return { countryPhoneCode, phone };
  });
  protected readonly preSaleOrderHint = computed(() => {
    const { isPreSale, status, orderReservation } = this.order();
    // Once the status is no longer RESERVED, the hint goes away even for a pre-sale.
    if (!isPreSale || status?.code !== 'RESERVED') {
      return undefined;
    }
    const day = toDay(orderReservation?.reservationDate);
    // With today at 2026-03-06, a reservation for 2026-03-05 is late, while one for 2026-03-06
    // still gets the normal hint.
    return day && day < (toDay(this.today()) as string) ? LATE_PRE_SALE_HINT : PRE_SALE_HINT;
  });
  /**
   * Today is passed in, so "Hoje" is judged by the same day as the pre-sale hint.
   */
  protected readonly day = computed(() => formatDueDay(this.order(), this.today()));
  protected readonly time = computed(() => formatDueTime(this.order()));
  protected readonly userDocument = computed(() => maskWith({ type: MaskType.CPF_CNPJ }, this.order().userDocument));
  /**
   * Shown to a store alone. A missing counter counts as 0, so 2 orders in the group give true, and
   * 1 or none give false.
   */
  protected readonly isOfLargerPurchase = computed(
    () => !!this.users.estabSelected() && (this.order().ordersGroupCounter ?? 0) > 1,
  );

  /**
   * A template sees only members of its class, so the imported function is held as a field.
   */
  protected readonly formatTime = formatTime;
  protected readonly tableIcon = customIcons['custom-table'];
  /**
   * The print in progress, or undefined when none runs.
   */
  private printing?: Promise<void>;

  constructor() {
    addIcons({
      callOutline,
      checkmarkDoneOutline,
      closeOutline,
      logoWhatsapp,
      navigateOutline,
      printOutline,
      starOutline,
      timeOutline,
    });
  }

  protected async seeOnMaps(): Promise<void> {
    const { lat, lon } = this.order().deliveryAddress ?? {};
    try {
      // A rejected promise is caught because of the await; without it the failure would pass by
      // the toast.
      await this.routeGuide.guideTo(lat as number, lon as number);
    } catch {
      this.notices.showToast('Falha ao abrir o aplicativo para navegação.');
    }
  }

  protected seeRate(): void {
    void this.navigator.openModal('OrderRating', { order: this.order() });
  }

  /** A second tap prints no second receipt. */
  protected async printOrder(): Promise<void> {
    // While a print runs, a further tap joins its promise instead of starting another. The field
    // is cleared when that print ends, with or without an error, so a later tap prints again.
    this.printing ??= this.print().finally(() => (this.printing = undefined));
    await this.printing;
  }

  private async print(): Promise<void> {
    const place = this.users.placeSelected();
    // The store comes first, and the place is the issuer only when no store is selected.
    const issuer = this.users.estabSelected() ?? place;
    try {
      this.analytics.event(AnalyticsEvent.PRINT_ORDER, issuer?.tradeName);
      // The hint is for browsers, not the native app, and shows until the flag is in the local
      // config.
      if (!this.device.isNative && !this.users.localConfig.alreadySeePrintHint) {
        await this.navigator.openModal('ModalPrintHint');
        // Set after the dialog has closed, so a hint that failed to open is offered again next
        // time.
        this.users.updateLocalConfig({ alreadySeePrintHint: true });
      }
      // The flag tells the printer whether a place is selected, apart from who the issuer is.
      await this.printerHelper.printOrder(this.order(), !!place, issuer);
    } catch {
      // Covers the steps before the printer as well, so print() itself does not reject for them.
      this.notices.showToast('Falha ao realizar a impressão');
    }
  }
}
