/*
 * Maps reservation settings to the pages on which they can be changed, with the text keys of each
 * entry, and derives the type of the page names from that same list.
 */
import type { ReservationSettings } from '../../../services/reservation/reservation-settings';

/** Where the hours and places are set, for the way in which these settings count. */
export const hoursPageOf = ({ configType, reservationType }: ReservationSettings) => {
  // Tables go first: a special date that counts by table leads to 'TableSeats', not to
  // 'SpecialDateAvailability'.
  const byPeople = configType === 'SPECIAL_DATE' ? 'SpecialDateAvailability' : 'AvailableHours';
  return reservationType === 'TABLE' ? 'TableSeats' : byPeople;
};

/** What can be set once the set-up is finished, and where. */
export function listSteps(config: ReservationSettings) {
  const { configType, reservationType, paymentRequired } = config;
  const key = 'TABLE_RESERVATION.CONFIG_';
  // The description follows `name` even when `title` differs: hours of paid tables get the title
  // key ending in SCHEDULES_TABLES_AND_FEES, but the text key ending in
  // SCHEDULES_TABLES_DESCRIPTION. `Page` is generic to keep the literal names for `SettingsPage`.
  const step = <Page extends string>(page: Page, name: string, { title = name, recent = false } = {}) => ({
    page,
    title: key + title,
    text: `${key}${name}_DESCRIPTION`,
    recent,
  });
  const isDefault = configType === 'DEFAULT';
  const hours = reservationType === 'TABLE' ? 'SCHEDULES_TABLES' : 'SCHEDULES';
  const fees = paymentRequired ? '_AND_FEES' : '';
  return [
    step('GeneralStep', 'GENERAL'),
    step('ChargeReservationStep', 'CHARGE_FEE', { recent: true }),
    step(hoursPageOf(config), hours, { title: hours + fees }),
    ...(isDefault
      ? [step('SpecialDates', 'SPECIAL_DATES', { recent: true }), step('ReservationAvailabilityCalendar', 'AVAILABILITY')]
      : []),
  ];
}

export type SettingsPage = ReturnType<typeof listSteps>[number]['page'];
