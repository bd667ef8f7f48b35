import { Component, computed, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import type { Latest } from '../../core/latest';
import { sumOf } from '../../services/chart/chart-data';
import { CardSection } from '../page-sheet/card-section';
import { RunningBar } from '../running-bar/running-bar';
import { BarList } from './bar-list';
import { ChartDrawing } from './chart-drawing';
import { Figures, hasFigures, hasPoints, toSeries } from './figures';
import { FiguresTable } from './figures-table';

/**
 * A chart in a card, with how its load stands: running, failed (with another try) or nothing to show. What lies in the
 * card stands above the chart and only when there are figures to tell; without a `kind` it is all that the card holds.
 * Elements marked `end` stand beside the title, those marked `above` and `below` over and under all that, always.
 * Screen readers are told every figure that is drawn.
 * @example
 * readonly sales = latest((range: DayRange) => this.charts.getChartsData(…), (error) => this.treatError(error, 'Home'));
 *
 * <chart-card heading="Pedidos" kind="line" yLabel="Pedidos" [source]="sales" [figure]="total()" [figures]="days()">
 *   <ion-button end fill="clear" (click)="sales.reload()">Atualizar</ion-button>
 * </chart-card>
 */
@Component({
  selector: 'chart-card',
  templateUrl: './chart-card.html',
  styleUrl: './chart-card.css',
  imports: [BarList, CardSection, ChartDrawing, FiguresTable, IonButton, RunningBar],
})
export class ChartCard {
  readonly heading = input.required<string>();
  /** The load behind the figures, which the card can repeat. */
  readonly source = input.required<Pick<Latest<never, unknown>, 'state' | 'reload'>>();
  /** One number to be read at a glance, and what there is to say of it. */
  readonly figure = input<string>();
  readonly note = input<string>();
  /** `bars` lie and carry their names and values; `columns` stand. */
  readonly kind = input<'line' | 'pie' | 'columns' | 'bars'>();
  readonly figures = input<Figures>([]);
  /** One colour for all; without it each has its own or takes the next of the scheme. */
  readonly color = input<string>();
  readonly format = input<(value: number) => string>(String);
  readonly xLabel = input<string>();
  readonly yLabel = input<string>();
  /** Whether the middle of a pie tells its sum. */
  readonly showSum = input(true);
  readonly empty = input('Nenhum dado para o período informado');

  /** Bars tell a 0 by its name, as that of a quiet weekday; no other chart is worth drawing for nothing but zeros. */
  protected readonly isEmpty = computed(() => !(this.kind() === 'bars' ? hasPoints : hasFigures)(this.figures()));
  protected readonly series = computed(() => toSeries(this.figures(), this.color()));
  protected readonly total = computed(() => sumOf(this.series()[0].series));
}
