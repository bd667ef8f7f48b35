/*
 * Turns stored settings, or none at all, into the plain values that the form of the first step
 * works with. A time, period or approval without an answer stays null, so that the step can tell
 * it from a given one; the other fields fall back to a usable value.
 */
import type { AdvancePeriod, ReservationSettings } from '../../../../services/reservation/reservation-settings';

/** What the first step edits; every field has a value, so that each has a control. */
export const readRules = (settings?: ReservationSettings) => ({
  timeInAdvance: Number(settings?.timeInAdvance) || null,
  advancePeriod: settings?.advancePeriod ?? (null as AdvancePeriod | null),
  reservationType: settings?.reservationType ?? 'TABLE',
  minSeatLimit: settings?.minSeatLimit ?? 0,
  periodType: settings?.periodType ?? 'PERIOD',
  periodInterval: String(settings?.periodInterval ?? ''),
  automaticallyApprove: settings?.automaticallyApprove ?? (null as boolean | null),
  approvalLimit: settings?.approvalLimit ?? 0,
  manualIfLimitOver: !!settings?.manualIfLimitOver,
  minApprovalLimit: settings?.minApprovalLimit ?? 0,
  minimumAdvanceTime: settings?.minimumAdvanceTime ?? 0,
  delayTolerance: settings?.delayTolerance ?? 0,
  description: settings?.description ?? '',
});

export type GeneralRules = ReturnType<typeof readRules>;
