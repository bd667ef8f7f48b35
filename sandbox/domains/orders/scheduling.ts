/*
 * Holds what a store has decided about orders placed ahead: settings by kind of order, a week of
 * hours, and single days set by hand. Settings are found by store and kind, and from them comes
 * the moment at which the work on a reserved order starts. The week is replaced as a whole, yet
 * its entries keep their ids.
 */
import { at } from '../../world/clock.ts';
import { Table } from '../../world/table.ts';
import type { Part, PickupOption, Purchase } from './order.ts';

export const kinds = ['DELIVERY', 'TO_GO'] as const;

type Kind = (typeof kinds)[number];

export interface Settings {
  id: number;
  storeId: number;
  type: Kind;
  status: 'DRAFT' | 'ACTIVE';
  timeInAdvance: number;
  advancePeriod: string;
  /** Minutes, as are the two below. */
  minimumAdvanceTime: number;
  timeToStartOrder: number;
  delayToDelivery: number;
}

interface WeekHours {
  limitOrdersByDay: boolean;
  daysList: { id: number; idDayOfWeek: number; hourList: object[] }[];
}

/** When and how customers may order ahead. */
export class Scheduling {
  readonly settings = new Table<Settings>(1201);
  readonly weeks = new Map<number, WeekHours>();
  /** Days opened or blocked by hand: "101 2025-03-10". */
  readonly days = new Map<string, string>();
  private nextDayId = 1301;

  of(storeId: number, type: string): Settings | undefined {
    // The status is not looked at: DRAFT settings are found too.
    return this.settings.find((settings) => settings.storeId === storeId && settings.type === type);
  }

  forOrder(storeId: number, pickupOption: PickupOption | undefined): Settings | undefined {
    // Whatever is not DELIVERY, undefined included, falls under the TO_GO settings.
    return this.of(storeId, pickupOption === 'DELIVERY' ? 'DELIVERY' : 'TO_GO');
  }

  /** When the kitchen has to begin. */
  startOf({ reservation, orderedAt, pickupOption }: Purchase, { storeId }: Part): number {
    // Without a reserved time the work starts when the order comes in. Reserved for 20:00 with 60
    // minutes ahead, which is also the default without settings, it starts at 19:00.
    if (!reservation?.time) return orderedAt;
    const ahead = this.forOrder(storeId, pickupOption)?.timeToStartOrder ?? 60;
    return at(reservation.date, reservation.time) - ahead * 60_000;
  }

  /** Replaces the whole week; a day's entry keeps its id. */
  saveWeek(storeId: number, limitOrdersByDay: boolean, days: { idDayOfWeek: number; hourList: object[] }[]): void {
    const old = this.weeks.get(storeId)?.daysList ?? [];
    // Ids are matched by weekday and counted across all stores. A first save of days 1 and 3 gives
    // 1301 and 1302; saving 3 and 4 next keeps 1302 and gives 1303 to day 4. Day 1 is gone, and
    // would get a new id if it came back.
    const idOf = (day: number): number => old.find(({ idDayOfWeek }) => idDayOfWeek === day)?.id ?? this.nextDayId++;
    const daysList = days.map((day) => ({ id: idOf(day.idDayOfWeek), ...day }));
    this.weeks.set(storeId, { limitOrdersByDay, daysList });
  }
}
