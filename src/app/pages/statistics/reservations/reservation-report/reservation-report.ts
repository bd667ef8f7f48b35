/*
 * Lists the reservations of a store page by page and exports the same selection as a file. Both
 * ways build their request with filter(), so they agree on store and period. The list reloads by
 * itself when the period input changes, while the export reads the period at the moment it is
 * called. Failures of both go to Attempts under the same name.
 */
import { Component, DestroyRef, effect, inject, input, untracked } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { downloadOutline } from 'ionicons/icons';
import { Attempts } from '../../../../core/attempts';
import { pagedList } from '../../../../core/paged-list';
import { Device } from '../../../../core/platform/device';
import { ScreenWidth } from '../../../../core/screen-width';
import { TranslatePipe } from '../../../../core/text/texts';
import type { DayRange } from '../../../../services/chart/chart.service';
import { ReservationReportFilter } from '../../../../services/statistics/reservation-report';
import { StatisticsService } from '../../../../services/statistics/statistics.service';
import { ListFaces } from '../../../../shared/list-faces/list-faces';
import { ListPager } from '../../../../shared/list-faces/list-pager';
import { CardSection } from '../../../../shared/page-sheet/card-section';

/** Every reservation of a period, to read here or to take along as a file. */
@Component({
  selector: 'reservation-report',
  templateUrl: './reservation-report.html',
  styleUrl: './reservation-report.css',
  imports: [CardSection, IonButton, IonIcon, ListFaces, ListPager, TranslatePipe],
})
export class ReservationReport {
  private readonly statistics = inject(StatisticsService);
  private readonly attempts = inject(Attempts);
  protected readonly isNative = inject(Device).isNative;
  private readonly destroyRef = inject(DestroyRef);
  /** Narrower screens have no room for seven columns. */
  protected readonly stacked = inject(ScreenWidth).below(1201);
  readonly storeId = input.required<number>();
  readonly period = input.required<DayRange>();

  /**
   * The period given to load() reaches read as its third argument, after the page and size that
   * the list supplies itself.
   */
  protected readonly reservations = pagedList({
    read: async (page, size, period: DayRange) => {
      // An answer without data counts as an empty page, so rows is a list in either case.
      const { data = [], totalRecords } = await this.statistics.getReservationReport({ ...this.filter(period), page, size });
      return { rows: data, total: totalRecords };
    },
    onError: (error) => this.attempts.treatError(error, 'ReservationStatistics'),
    quiet: true,
  });

  constructor() {
    addIcons({ downloadOutline });
    // Required inputs have no value yet while the constructor runs; the effect runs later, when
    // they are set.
    effect(() => {
      const period = this.period();
      // Loading calls filter(), which reads storeId. Untracked keeps that and other signals read
      // on the way from becoming triggers, so the period alone causes a reload.
      untracked(() => void this.reservations.load(period));
    });
  }

  /**
   * Carries no page or size: the list adds them for itself, and the export goes without them.
   */
  private filter({ startDate, endDate }: DayRange): ReservationReportFilter {
    return Object.assign(new ReservationReportFilter(this.storeId()), { startDate, endDate });
  }

  protected export(): void {
    void this.attempts.read(
      () => this.statistics.exportReport(this.filter(this.period())),
      this.destroyRef,
      'ReservationStatistics',
    );
  }
}
