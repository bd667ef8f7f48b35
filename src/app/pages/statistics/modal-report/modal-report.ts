/*
 * Lists the figures of a chart in a dialog, all of it derived from the inputs. Single figures and
 * series are brought into one shape of named or unnamed groups, so that both can be shown the same
 * way.
 */
import { Component, computed, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { BasePage } from '../../../core/base-page';
import { type DialogLook, requires } from '../../../core/navigation/page-contracts';
import { formatMoney } from '../../../core/text/plain';
import type { DayRange } from '../../../services/chart/chart.service';
import type { Figures } from '../../../shared/chart-card/figures';
import { PageHeader } from '../../../shared/page-header/page-header';
import { fromTo } from '../../../shared/period-filter/period';

/** The figures of a chart as a list: single ones, or a group for each of its series. */
@Component({
  selector: 'modal-report',
  templateUrl: './modal-report.html',
  styleUrl: './modal-report.css',
  imports: [IonContent, PageHeader],
})
export class ModalReport extends BasePage {
  static readonly dialog: DialogLook = { size: 'tall' };
  static readonly accepts = requires('data');
  readonly data = input<Figures>([]);
  readonly title = input('');
  readonly dates = input<DayRange>();
  readonly isMoney = input(false);
  /** Leaves out the zeros of groups. */
  readonly hideIfZero = input(false);
  /** Shown unless it is 0. */
  readonly total = input(0);

  protected readonly period = computed(() => {
    const dates = this.dates();
    // Stays undefined without dates.
    return dates && fromTo(dates);
  });
  /**
   * A series becomes one named group; a single figure becomes an unnamed group with one row. With
   * zeros hidden, a series of 3, 0 and 5 keeps 3 and 5, while a single figure of 0 stays.
   */
  protected readonly groups = computed(() =>
    this.data().map((item) =>
      'series' in item
        ? { name: item.name, rows: item.series.filter(({ value }) => value || !this.hideIfZero()) }
        : { name: undefined, rows: [item] },
    ),
  );

  /**
   * The same number reads as money or as a plain count, depending on the input.
   */
  protected show(value: number): string {
    return this.isMoney() ? formatMoney(value) : String(value);
  }

  protected dismiss(): void {
    void this.close();
  }
}
