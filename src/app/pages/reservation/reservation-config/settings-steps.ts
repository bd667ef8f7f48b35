import type { ReservationSettings } from '../../../services/reservation/reservation-settings';

/** What can be set once the set-up is finished, and where. */
export function listSteps({ configType, reservationType, paymentRequired }: ReservationSettings) {
  const key = 'TABLE_RESERVATION.CONFIG_';
  const step = <Page extends string>(page: Page, name: string, { title = name, recent = false } = {}) => ({
    page,
    title: key + title,
    text: `${key}${name}_DESCRIPTION`,
    recent,
  });
  const isDefault = configType === 'DEFAULT';
  const fees = paymentRequired ? '_AND_FEES' : '';
  return [
    step('GeneralStep', 'GENERAL'),
    step('ChargeReservationStep', 'CHARGE_FEE', { recent: true }),
    reservationType === 'TABLE'
      ? step('TableSeats', 'SCHEDULES_TABLES', { title: `SCHEDULES_TABLES${fees}` })
      : step(isDefault ? 'AvailableHours' : 'SpecialDateAvailability', 'SCHEDULES', { title: `SCHEDULES${fees}` }),
    ...(isDefault
      ? [step('SpecialDates', 'SPECIAL_DATES', { recent: true }), step('ReservationAvailabilityCalendar', 'AVAILABILITY')]
      : []),
  ];
}

export type SettingsPage = ReturnType<typeof listSteps>[number]['page'];
