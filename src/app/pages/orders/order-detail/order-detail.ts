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
import { AnalyticsEvent } from '../../../core/analytics';
import { BasePage } from '../../../core/base-page';
import { DateLike, formatDate, formatTime, toDay } from '../../../core/local-date';
import { PopoverOption } from '../../../core/model/popover-option';
import { RouteGuide } from '../../../core/platform/route-guide';
import { html } from '../../../core/text/markup';
import { MaskType, maskWith } from '../../../core/text/masks';
import { MarkupPipe, TranslatePipe } from '../../../core/text/texts';
import { Order } from '../../../services/order/order';
import { HintBox } from '../../../shared/hint-box/hint-box';
import { PickupLine } from '../../../shared/order/pickup-line';
import { TableLabel } from '../../../shared/order/table-label';
import { contactNumber, countryCode, phoneLink } from './customer-contact';
import { OrderItems } from './order-items';
import { OrderPayment } from './order-payment';
import { PrinterHelper } from './printer-helper';

const PRE_SALE_HINT = html`Esse pedido é uma <b>pré-venda</b>. Para pré-venda, o pedido não possui um horário definido. No dia do agendamento, o cliente precisará <b>iniciar o pedido</b> e o mesmo chegará para você aceitar como um novo pedido.`;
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
export class OrderDetailComponent extends BasePage {
  private readonly printerHelper = inject(PrinterHelper);
  private readonly routeGuide = inject(RouteGuide);
  readonly order = input.required<Order>();
  /** Offers the customer's ratings of a rated order. */
  readonly showRateButton = input(false);

  protected readonly preSaleOrderHint = computed(() => {
    const { isPreSale, status, orderReservation } = this.order();
    if (!isPreSale || status?.code !== 'RESERVED') {
      return undefined;
    }
    const day = toDay(orderReservation?.reservationDate);
    return day && day < (toDay(new Date()) as string) ? LATE_PRE_SALE_HINT : PRE_SALE_HINT;
  });
  protected readonly day = computed(() => {
    const { orderDate } = this.order();
    return toDay(orderDate) === toDay(new Date()) ? 'Hoje' : formatDate(orderDate, 'DD/MM/YY');
  });
  protected readonly userDocument = computed(() => maskWith({ type: MaskType.CPF_CNPJ }, this.order().userDocument));
  protected readonly isOfLargerPurchase = computed(
    () => !!this.userService.estabSelected() && (this.order().ordersGroupCounter ?? 0) > 1,
  );

  private printing?: Promise<void>;

  constructor() {
    super();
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

  /** @param useSchedule a scheduled order counts from the time it is scheduled for */
  protected formatTime(date: DateLike, useSchedule: boolean): string {
    const { orderReservation: schedule } = this.order();
    if (!useSchedule || !schedule) {
      return formatTime(date);
    }
    return schedule.type === 'PRE_SALE' && schedule.startedAt ? formatTime(schedule.startedAt) : schedule.reservationTime || '-';
  }

  protected async showCallPopover(event: Event): Promise<void> {
    const order = this.order();
    const header = `+${countryCode(order)} ${order.customerPhone}`;
    const actionOptions = [new PopoverOption(1, 'Tentar contato pelo WhatsApp'), new PopoverOption(2, 'Ligar para o telefone')];
    const chosen = await this.navigator.choose(event, { header, actionOptions });
    if (chosen?.id === 1) {
      this.openWhatsApp(contactNumber(order), 'Olá!');
    } else if (chosen?.id === 2) {
      location.href = phoneLink(order);
    }
  }

  protected callWhatsApp(): void {
    const { tradeName } = this.userService.estabSelected() ?? this.userService.placeSelected() ?? {};
    this.openWhatsApp(contactNumber(this.order()), `[${tradeName}]: Olá!`);
  }

  protected async seeOnMaps(): Promise<void> {
    const { lat, lon } = this.order().deliveryAddress ?? {};
    try {
      await this.routeGuide.guideTo(lat as number, lon as number);
    } catch {
      this.showToast('Falha ao abrir o aplicativo para navegação.');
    }
  }

  protected seeRate(): void {
    void this.navigator.openModal('OrderRating', { order: this.order() });
  }

  /** A second tap prints no second receipt. */
  protected async printOrder(): Promise<void> {
    this.printing ??= this.print().finally(() => (this.printing = undefined));
    await this.printing;
  }

  private async print(): Promise<void> {
    const place = this.userService.placeSelected();
    const issuer = this.userService.estabSelected() ?? place;
    const { localConfig } = this.userService;
    try {
      this.analyticsService.event(AnalyticsEvent.PRINT_ORDER, issuer?.tradeName);
      if (!this.device.isNative && !localConfig.alreadySeePrintHint) {
        await this.navigator.openModal('ModalPrintHint');
        localConfig.alreadySeePrintHint = true;
        this.userService.updateLocalConfig();
      }
      await this.printerHelper.printOrder(this.order(), !!place, issuer);
    } catch {
      this.showToast('Falha ao realizar a impressão');
    }
  }
}
