/*
 * Converts between the server's scheduling settings and the complete set of values a form needs.
 * readRules fills the gaps with defaults, and buildConfig turns the edited rules back into a
 * config for one store and one kind.
 */
import {
  OrderReservationConfig,
  OrderReservationConfigType,
} from '../../../../services/order-reservation/order-reservation-config';
import type { AdvancePeriod } from '../../../../services/reservation/reservation-settings';

/** What the first step edits; every field has a value, so that each has a control. */
export interface GeneralRules {
  /**
   * Null until the settings exist on the server; the page creates them then instead of updating.
   */
  id: number | null;
  timeInAdvance: number | null;
  advancePeriod: AdvancePeriod | null;
  minimumAdvanceTime: number;
  timeToStartOrder: number;
  delayToDelivery: number;
  status: 'DRAFT' | 'ACTIVE';
}

/** @param received nothing when the store has no such settings yet */
export function readRules(received: OrderReservationConfig | undefined): GeneralRules {
  // These defaults pass the page's own check: 1 hour is 60 minutes, no less than the 60 of the
  // queue time.
  if (!received?.id) {
    return {
      id: null,
      timeInAdvance: 3,
      advancePeriod: 'DAYS',
      minimumAdvanceTime: 1,
      timeToStartOrder: 60,
      delayToDelivery: 30,
      status: 'DRAFT',
    };
  }
  // A timeInAdvance of 0 or one that is no number becomes null, an unanswered question. A
  // minimumAdvanceTime of 0 becomes 1, whereas 0 is kept for the two fields that use ?? with a
  // number.
  return {
    id: received.id,
    timeInAdvance: Number(received.timeInAdvance) || null,
    advancePeriod: received.advancePeriod ?? null,
    minimumAdvanceTime: received.minimumAdvanceTime || 1,
    timeToStartOrder: received.timeToStartOrder ?? 60,
    delayToDelivery: received.delayToDelivery ?? 30,
    status: received.status ?? 'DRAFT',
  };
}

export function buildConfig(rules: GeneralRules, storeId: number, type: OrderReservationConfigType): OrderReservationConfig {
  const { id, timeInAdvance, advancePeriod, ...others } = rules;
  // Undoes the nulls of the form: a missing period is sent as 0, which readRules reads as null
  // again.
  return new OrderReservationConfig({
    ...others,
    id: id ?? undefined,
    timeInAdvance: timeInAdvance ?? 0,
    advancePeriod: advancePeriod ?? undefined,
    storeId,
    type,
  });
}
