import { Component, computed, ElementRef, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { formatDay } from '../../../core/local-date';
import { Navigator } from '../../../core/navigation/navigator';
import { requires } from '../../../core/navigation/page-contracts';
import { ReservationDayReport } from '../../../services/reservation/reservation-day-report';
import { EmptyState } from '../../../shared/empty-state/empty-state';
import { PageHeader } from '../../../shared/page-header/page-header';

/** How many come at which time of a day, so that the tables can be laid. */
@Component({
  selector: 'page-modal-report-reservation',
  template: `
    <page-header heading="" [dialog]="true" (closed)="dismiss()">
      <b title>{{ heading() }}</b>
      <p below>{{ subtitle() }}</p>
    </page-header>
    <ion-content>
      @for (entry of data()?.hours; track entry.hour) {
        <section>
          <h3>
            {{ entry.hour }}
            <small>({{ entry.count }} {{ entry.count > 1 ? 'reservas' : 'reserva' }}, total de {{ entry.quota }} lugares)</small>
          </h3>
          <ul>
            @for (group of entry.shortReservations; track $index) {
              <li>{{ group.description }}</li>
            }
          </ul>
        </section>
      } @empty {
        <empty-state text="Nenhuma reserva para este dia" />
      }
    </ion-content>
  `,
  styleUrl: './modal-report-reservation.css',
  imports: [EmptyState, IonContent, PageHeader],
})
export class ModalReportReservation {
  static readonly accepts = requires('data');
  private readonly navigator = inject(Navigator);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef);
  readonly title = input<string>();
  readonly subtitle = input<string>();
  readonly data = input<ReservationDayReport>();
  protected readonly heading = computed(() => `${this.title()} ${formatDay(this.data()?.date)}`);

  protected dismiss(): void {
    void this.navigator.close(this.host.nativeElement);
  }
}
