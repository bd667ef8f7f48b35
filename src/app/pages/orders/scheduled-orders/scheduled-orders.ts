/*
 * Presents the scheduled orders it is given and reports back through outputs: it reads no orders
 * or settings itself. The hint and the texts for day, time and amount are worked out here from the
 * inputs, and the screen width decides between table and list.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { chevronForward, settingsOutline } from 'ionicons/icons';
import { ScreenWidth } from '../../../core/screen-width';
import { html } from '../../../core/text/markup';
import { formatMoney } from '../../../core/text/plain';
import { TranslatePipe } from '../../../core/text/texts';
import { Today } from '../../../core/today';
import { Order } from '../../../services/order/order';
import { HintBox } from '../../../shared/hint-box/hint-box';
import { formatDueDay, formatDueWindow } from '../order-dates';
import { RunningBar } from '../../../shared/running-bar/running-bar';
import type { ReservationConfigs } from './scheduling-settings';

/** The orders for later: a table, or a list where that would not fit. */
@Component({
  selector: 'scheduled-orders',
  templateUrl: './scheduled-orders.html',
  styleUrl: './scheduled-orders.css',
  imports: [HintBox, IonIcon, RunningBar, TranslatePipe],
})
export class ScheduledOrders {
  /**
   * This keeps the signal and not its value: `date` calls it for each text, so the day labels can
   * follow when the day changes.
   */
  private readonly today = inject(Today).start;
  readonly orders = input<readonly Order[]>();
  readonly configs = input<ReservationConfigs>();
  readonly loadingConfigs = input(false);
  readonly configurable = input(false);
  readonly chosen = output<Order>();
  readonly configure = output<Event>();

  protected readonly asList = inject(ScreenWidth).narrow;
  /**
   * The minutes are named only when both settings are known. With delivery at 40 and no takeaway,
   * the general wording is used, as it is while nothing has been read yet.
   */
  protected readonly hint = computed(() => {
    const { delivery, takeaway } = this.configs() ?? {};
    const start = html`O pedido agendado mudará para a aba <b>"Para agora"</b> e irá para a fila quando estiver faltando`;
    return delivery && takeaway
      ? html`${start} <b>${delivery.timeToStartOrder} minutos</b> se for para <b>delivery</b>, e <b>${takeaway.timeToStartOrder} minutos</b> quando for para <b>retirar no local</b>, conforme configuração realizada.`
      : html`${start} o tempo configurado pela loja.`;
  });
  protected readonly date = (order: Order): string => formatDueDay(order, this.today(), 'ddd DD/MM');
  protected readonly time = formatDueWindow;

  constructor() {
    addIcons({ chevronForward, settingsOutline });
  }

  /** Without the currency, which the heading names. */
  protected amount({ total }: Order): string {
    // A total of 0 is still formatted; only a missing one gives an empty text. The cut relies on a
    // currency prefix of exactly three characters.
    return total === undefined || total === null ? '' : formatMoney(total).slice(3);
  }
}
