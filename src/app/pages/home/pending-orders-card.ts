/*
 * Shows the store's waiting orders as a pie and calls attention to those in the queue. A new
 * visit, the refresh button and the chart's own retry all end in load(), which fetches the totals
 * through one shared loader. The template reads that loader's signals, so slices and card end
 * follow each load by themselves. The queue check works on the awaited result inside load().
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { Attempts } from '../../core/attempts';
import { latest } from '../../core/latest';
import { Notices } from '../../core/notices/notices';
import { ringBell } from '../../core/platform/bell';
import { Texts } from '../../core/text/texts';
import { ChartService, StatusTotal } from '../../services/chart/chart.service';
import { OrderLocalConfig } from '../../services/order/order-local-config';
import { ChartCard } from '../../shared/chart-card/chart-card';
import { CardEnd } from '../../shared/chart-card/card-end';
import { RefreshButton } from '../../shared/chart-card/refresh-button';
import { onVisit, Visit } from './visit';

/**
 * Slices come in this order, and a status not listed here doesn't reach the chart.
 */
const STAGES = [
  { status: 'RESERVED', text: 'DASHBOARD.RESERVED', color: '#F44336' },
  { status: 'IN_QUEUE', text: 'DASHBOARD.QUEUE', color: '#EE8471' },
  { status: 'IN_PRODUCTION', text: 'DASHBOARD.IN_PROGRESS', color: '#F5BE31' },
  { status: 'FINISHED', text: 'DASHBOARD.PENDING_DELIVERY', color: '#039BE5' },
] as const;

/**
 * The last entry of a status wins: IN_QUEUE 2 followed by IN_QUEUE 5 gives 5, not 7. A status
 * without an entry counts 0.
 */
const countAt = (totals: readonly StatusTotal[], stage: StatusTotal['status']): number =>
  totals.findLast(({ status }) => status === stage)?.total ?? 0;

/** How many orders wait at each stage. The bell rings each time it finds new ones. */
@Component({
  selector: 'pending-orders-card',
  template: `
    <chart-card
      heading="Pedidos pendentes"
      kind="pie"
      empty="Nenhum pedido pendente"
      [source]="source"
      [figures]="stages()"
    >
      <refresh-button end what="pedidos pendentes" (click)="load()" />
      <card-end below button="Ver pedidos" [state]="totals.state()" (pressed)="details.emit()" />
    </chart-card>
  `,
  imports: [CardEnd, ChartCard, RefreshButton],
})
export class PendingOrdersCard {
  private readonly charts = inject(ChartService);
  private readonly texts = inject(Texts);
  private readonly notices = inject(Notices);
  private readonly attempts = inject(Attempts);
  readonly visit = input.required<Visit>();
  readonly details = output();

  protected readonly totals = latest(
    (storeId: number) => this.charts.getOrderSummay(storeId),
    (error) => this.attempts.treatError(error, 'Home'),
  );
  protected readonly stages = computed(() =>
    STAGES.map(({ status, text, color }) => ({
      name: this.texts.translate(text),
      value: countAt(this.totals.value() ?? [], status),
      color,
    })),
  );

  /** Another try rings, too. */
  protected readonly source = { state: this.totals.state, reload: () => this.load() };

  constructor() {
    // visit is a required input and can't be read yet in a constructor; the effect in onVisit
    // reads it once it is bound.
    onVisit(this.visit, () => this.load());
  }

  protected async load(): Promise<void> {
    const found = await this.totals.load(this.visit().storeId);
    // No earlier count is kept, so three orders still in the queue ring again at the next load.
    if (found && countAt(found, 'IN_QUEUE') > 0) {
      // A volume of 50 reaches the bell as 0.5.
      ringBell(OrderLocalConfig.get().orderAudioVolume / 100);
      this.notices.showToast('Existem novos pedidos na fila');
    }
  }
}
