/*
 * Sums up a store's table reservations for the current day and leads on to the list of them.
 * load() asks for the summary with the visit's store and today's date, at each new visit and at
 * the refresh button. The template reads the result from the summary signals: today's line stays
 * in place even before there is an answer, while the line for waiting reservations appears only if
 * the answer has one. The ways to the list go through goToReservations(), which publishes an event
 * instead of navigating.
 */
import { Component, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { chevronForward, informationCircle } from 'ionicons/icons';
import { Attempts } from '../../core/attempts';
import { EventBus } from '../../core/event-bus';
import { latest } from '../../core/latest';
import { toDay } from '../../core/local-date';
import { MarkupPipe } from '../../core/text/texts';
import { ReservationService } from '../../services/reservation/reservation.service';
import { CardSection } from '../../shared/page-sheet/card-section';
import { RunningBar } from '../../shared/running-bar/running-bar';
import { CardEnd } from '../../shared/chart-card/card-end';
import { RefreshButton } from '../../shared/chart-card/refresh-button';
import { onVisit, Visit } from './visit';

/** How many tables are reserved today, and how many reservations wait for an answer. */
@Component({
  selector: 'reservations-card',
  template: `
    @let found = summary.value();
    <card-section heading="Reservas de mesa">
      <refresh-button end what="reservas" (click)="load()" />
      @if (summary.state().face === 'loading') {
        <running-bar />
      }
      <div class="lines">
        <button type="button" (click)="goToReservations()">
          <b>HOJE</b>
          <span [innerHTML]="found?.approved?.description | markup: { amount: found?.approved?.amount }"></span>
          <ion-icon name="chevron-forward" aria-hidden="true" />
        </button>
        @if (found?.waitingApproval; as waiting) {
          <button type="button" (click)="goToReservations('WAITING_APPROVAL')">
            <ion-icon name="information-circle" aria-hidden="true" />
            <span [innerHTML]="waiting.description | markup: { amount: waiting.amount }"></span>
            <ion-icon name="chevron-forward" aria-hidden="true" />
          </button>
        }
      </div>
      <card-end button="Ver reservas" [state]="summary.state()" (pressed)="goToReservations()" />
    </card-section>
  `,
  styles: `
    .lines {
      margin-inline: calc(-1 * var(--space-s));
    }
    button {
      display: flex;
      align-items: center;
      gap: var(--space-m);
      width: 100%;
      min-height: 48px;
      padding: var(--space-s);
      border-radius: var(--radius-m);
      text-align: start;
    }
    button:hover {
      background: var(--hover);
    }
    span {
      flex: 1;
    }
    /* both texts begin at the same place */
    button > :first-child {
      min-width: 48px;
    }
    ion-icon {
      flex: none;
      font-size: 20px;
      color: var(--text-soft);
    }
    ion-icon:first-child {
      color: var(--ion-color-primary);
    }
  `,
  imports: [CardEnd, CardSection, IonIcon, MarkupPipe, RefreshButton, RunningBar],
})
export class ReservationsCard {
  private readonly bus = inject(EventBus);
  private readonly service = inject(ReservationService);
  private readonly attempts = inject(Attempts);
  readonly visit = input.required<Visit>();
  /**
   * Takes the day as an argument, so the loader holds no date of its own.
   */
  protected readonly summary = latest(
    (storeId: number, day: string) => this.service.getReservationSummary(storeId, day),
    (error) => this.attempts.treatError(error, 'Home'),
  );

  constructor() {
    // The template asks for 'chevron-forward' and 'information-circle'; addIcons registers the
    // camel-case names in that form, too.
    addIcons({ chevronForward, informationCircle });
    onVisit(this.visit, () => this.load());
  }

  protected load(): void {
    // The date is taken at each load, so a page left open past midnight asks for the new day the
    // next time. The cast tells the compiler that a real date yields a string.
    void this.summary.load(this.visit().storeId, toDay(new Date()) as string);
  }

  /**
   * Without a segment the options stay undefined; the line for waiting reservations passes
   * 'WAITING_APPROVAL', which travels as options.segment.
   */
  protected goToReservations(segment?: string): void {
    this.bus.publish('reservation:goTo', { page: 'ReservationList', options: segment ? { segment } : undefined });
  }
}
