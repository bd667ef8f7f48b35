/*
 * Edits the week of times at which scheduled orders are taken, with an optional limit on their
 * number, and saves it as a whole. prepareView reads the business hours and the saved hours, fills
 * the week and keeps a baseline of it in read. On saving, toValues brings baseline and edits into
 * comparable form, and store lays the changed days over freshly read ones before sending the week.
 * Since store refills the very week the user edits, the edits have to be captured first. A week
 * chosen in the modal has no baseline and is compared with an empty one.
 */
import { Component, inject, input, signal } from '@angular/core';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonContent } from '@ionic/angular/ion-content';
import { BasePage } from '../../../../core/base-page';
import { FormChanges } from '../../../../core/saving';
import type { OrderReservationHour, OrderReservationWeek } from '../../../../services/order-reservation/order-reservation-config';
import { OrderReservationService } from '../../../../services/order-reservation/order-reservation.service';
import { StoreService } from '../../../../services/store/store.service';
import { RowFields } from '../../../../shared/fields/field-rows/field-rows';
import { HelpButton } from '../../../../shared/help-button/help-button';
import { RetryHint } from '../../../../shared/hint-box/retry-hint';
import { PageHeader } from '../../../../shared/page-header/page-header';
import { CardHeading } from '../../../../shared/page-sheet/card-heading';
import { CardSection } from '../../../../shared/page-sheet/card-section';
import { PageSheet } from '../../../../shared/page-sheet/page-sheet';
import { KnownDays, toDayValues } from '../../../../shared/week-hours/day-values';
import { HoursDay, HoursWeek } from '../../../../shared/week-hours/hours-week';
import { newOrderHour, OrderHourFields } from '../../../../shared/week-hours/order-hour-fields';
import { QuickHoursButton } from '../../../../shared/week-hours/quick-hours-button';
import { askQuickHours } from '../../../../shared/week-hours/quick-hours-tip';
import { WeekHours } from '../../../../shared/week-hours/week-hours';
import { WizardFooter } from '../../../../shared/wizard-footer/wizard-footer';
import { findFault } from './hours-fault';

interface Week {
  limitOrdersByDay: boolean;
  daysList: HoursDay<OrderReservationHour>[];
}

/**
 * A day that is off gives false whatever rows it still holds, so edits to the rows of such a day
 * make no difference.
 */
const toHours = (week?: Week): Record<string, unknown> =>
  toDayValues(week?.daysList ?? [], ({ enable, hourList }) => enable && hourList);

/** What two lists of hours differ in, for who orders. */
const describe = (hours: unknown, withQuantity: boolean): string =>
  ((hours || []) as OrderReservationHour[])
    .map(({ initialTime, quantity, delivery, takeaway }) =>
      JSON.stringify([initialTime, withQuantity && (Number(quantity) || 0), !!delivery, !!takeaway]),
    )
    .sort()
    .join();

/** At which times scheduled orders are taken, and how many. The second step of the set-up. */
@Component({
  selector: 'order-reservation-second-step-page',
  templateUrl: './second-step.html',
  styles: `
    .line {
      display: flex;
      align-items: center;
    }
  `,
  imports: [
    CardHeading,
    CardSection,
    HelpButton,
    IonCheckbox,
    IonContent,
    OrderHourFields,
    PageHeader,
    PageSheet,
    QuickHoursButton,
    RetryHint,
    RowFields,
    WeekHours,
    WizardFooter,
  ],
})
export class OrderReservationSecondStep extends BasePage {
  private readonly orderReservationService = inject(OrderReservationService);
  private readonly stores = inject(StoreService);
  readonly firstSetting = input(false);
  private readonly storeId = this.userService.estabSelected()?.id as number;

  protected readonly week = new HoursWeek(newOrderHour);
  protected readonly limitOrdersByDay = signal(false);
  /** Only hours that were read can be saved: anything else would replace them. */
  protected readonly face = signal<'loading' | 'ready' | 'failed'>('loading');
  /** What was there to change; nothing once a whole week was chosen. */
  private read?: Week;
  /**
   * Replaced with each successful read, together with the baseline it works from.
   */
  private changes = new FormChanges<Record<string, unknown>>();
  private readonly known = new KnownDays((day) => this.texts.translate(`DAYOFWEEK.${day}`));

  ionViewWillEnter(): void {
    void this.prepareView();
  }

  protected async prepareView(): Promise<void> {
    const read = await this.attemptRead(async () => {
      const [openDays, saved] = await Promise.all([
        this.stores.getBusinessHours(this.storeId),
        this.orderReservationService.getReservationHours(this.storeId),
      ]);
      this.week.showBusinessHours(openDays);
      this.buildReservationHours(saved);
      // Taken from the filled week, not from the answer, so that fields added by newOrderHour are
      // in the baseline too and don't look like edits later.
      this.read = this.hasSavedHours ? this.edited() : undefined;
      this.known.take(toHours(this.read));
      this.changes = new FormChanges();
    }, 'OrderReservationSecondStep');
    if (read) {
      // If a repeated read fails on a page that was ready, it stays ready, with the hours read
      // before. Only a page that has shown none yet turns to failed.
      this.face.set('ready');
    } else if (this.face() !== 'ready') {
      this.face.set('failed');
    }
    // The quick set-up is offered only after a read that found no hours; a failed read says
    // nothing about whether there are some.
    if (read && !this.hasSavedHours) {
      await this.showHintAlert();
    }
  }

  /**
   * Set by buildReservationHours and read by prepareView right after, so it tells about the week
   * filled last.
   */
  private hasSavedHours = false;

  private buildReservationHours(week: Partial<OrderReservationWeek> | undefined): void {
    // Sets the limit and the rows together, for hours from the server as well as for a week from
    // the modal. A missing limit counts as none.
    this.limitOrdersByDay.set(!!week?.limitOrdersByDay);
    this.hasSavedHours = !!week?.daysList?.length;
    if (week?.daysList?.length) {
      // fields that the server leaves out are there too
      this.week.fill(
        week.daysList.map((day) => ({ ...day, hourList: day.hourList?.map((hour) => ({ ...newOrderHour(), ...hour })) })),
      );
    } else {
      this.week.startRows(() => true);
    }
  }

  private async showHintAlert(): Promise<void> {
    if (await askQuickHours(this.notices, 'not_show_again_configure_orders_reservation_hours_hint')) {
      await this.showModalConfigHours();
    }
  }

  protected async showModalConfigHours(): Promise<void> {
    const week = await this.navigator.openModal('ModalReservationHoursConfig', { type: 'order' });
    // Closing the modal without a choice leaves the week and its baseline untouched.
    if (week) {
      this.buildReservationHours(week);
      this.read = undefined;
    }
  }

  protected changeLimitOrderQuantity(limited: boolean): void {
    this.limitOrdersByDay.set(limited);
    if (!limited) {
      // The quantities are dropped for good: a row at 12:00 with 5 has null after the limit is
      // lifted, and if the limit is set again, isValid asks for a quantity before anything can be
      // saved.
      this.week.changeRows((hour) => ({ ...hour, quantity: null }));
    }
  }

  /**
   * Reports one fault at a time, the first that findFault meets. It judges the week on screen,
   * which is why store can use it again after merging.
   */
  private isValid(): boolean {
    const fault = findFault(this.week.days(), this.limitOrdersByDay());
    if (!fault) {
      return true;
    }
    const day = this.texts.translate(`DAYOFWEEK.${fault.idDayOfWeek}`);
    if (fault.kind === 'duplicate') {
      void this.showOKAlert('Ops!', `Você possui horários duplicados para ${day}.`);
    } else {
      this.showToast(`${fault.kind === 'missing' ? 'Informe o horário e quantidade' : 'Horário inválido'} para ${day}`);
    }
    return false;
  }

  protected async save(): Promise<void> {
    // Before the hours were read, the week on screen says nothing about the saved ones, and
    // sending it would replace them.
    if (this.face() !== 'ready' || !this.isValid()) {
      return;
    }
    // Captured before the work starts, because store overwrites the week on screen with the
    // server's hours and then needs these to put the changed days back.
    const edited = this.edited();
    const work = () =>
      this.changes.save(this.toValues(this.read), this.toValues(edited), (changes) => this.store(edited, changes));
    if (!(await this.attempt(work, 'OrderReservationSecondStep'))) {
      return;
    }
    if (this.firstSetting()) {
      await this.moveOn(() => this.navigator.push('OrderReservationThirdStep', { firstSetting: true }));
    } else {
      this.showToast('Configurações salvas com sucesso!');
      await this.moveOn(() => this.navigator.pop());
    }
  }

  private edited(): Week {
    return { limitOrdersByDay: this.limitOrdersByDay(), daysList: this.week.days() };
  }

  /** Lifting the limit takes the quantities from every day, and is no change of its hours. */
  private toValues(week?: Week): Record<string, unknown> {
    // The limit on screen is applied to both sides of the comparison. If it was lifted, a saved
    // 12:00 with 5 and an edited 12:00 with null both count as null, and only limitOrdersByDay
    // differs; while it is on, going from 5 to 8 is a change of that day.
    const isLimited = this.limitOrdersByDay();
    const hoursOf = (hour: OrderReservationHour) => (isLimited ? hour : { ...hour, quantity: null });
    const days = toDayValues(week?.daysList ?? [], ({ enable, hourList }) => enable && hourList.map(hoursOf));
    return { limitOrdersByDay: week?.limitOrdersByDay, ...days };
  }

  /** Days that weren't changed here stay as a colleague has made them meanwhile. Yields false when the two don't go together. */
  private async store(edited: Week, changes: object): Promise<boolean> {
    const saved = await this.orderReservationService.getReservationHours(this.storeId);
    // If the server has no hours, there is nothing to merge and the week goes out as it stands on
    // screen.
    if (saved?.daysList?.length) {
      this.buildReservationHours(saved);
      const stored = this.edited();
      // Has to be read before the next line replaces the baseline. Without a baseline it counts as
      // limited, so quantities stay in the comparison if both other weeks are limited.
      const wasLimited = this.read?.limitOrdersByDay ?? true;
      this.read = stored;
      // With a change under key 3, day 3 takes its state and rows from the edits and day 5 keeps
      // the stored ones. Edited days are found by position, so both lists must have the days in
      // the same order.
      this.week.days.update((days) =>
        days.map((day, index) => {
          const { enable, hourList } = day.idDayOfWeek in changes ? edited.daysList[index] : day;
          return { ...day, enable, hourList };
        }),
      );
      // Follows the merging of the days, so that lifting the limit also clears the quantities on
      // days that came from the server.
      this.changeLimitOrderQuantity('limitOrdersByDay' in changes ? edited.limitOrdersByDay : this.limitOrdersByDay());
      const merged = this.edited();
      // the limit itself is no change of a day's hours
      const withQuantity = wasLimited && stored.limitOrdersByDay && merged.limitOrdersByDay;
      // describe sorts the rows, so their order doesn't count. A row at 12:00 with 5 for both ways
      // of ordering becomes ["12:00",5,true,true], or ["12:00",false,true,true] when quantities
      // are left out.
      this.known.check(toHours(merged), toHours(stored), (hours) => describe(hours, withQuantity));
      // Two valid weeks can merge into an invalid one: if a colleague has set the limit meanwhile,
      // a day edited here without quantities is now missing them. Nothing is sent then, and the
      // merged week stays on screen to be completed.
      if (!this.isValid()) {
        return false;
      }
    }
    // Sends all the days, not just the changed ones, and reads the week again because the merge
    // has altered it since edited was taken.
    await this.orderReservationService.createReservationHours({ storeId: this.storeId, ...this.edited() });
    return true;
  }

  protected back(): void {
    void this.navigator.pop();
  }
}
