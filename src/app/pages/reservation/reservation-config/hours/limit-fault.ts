/*
 * Checks a typed limit against the row's other limit and returns a message for the user, or
 * undefined if it can be set.
 */
import type { ReservationHour } from '../../../../services/reservation/reservation-hours';

export type Limit = 'minApprovalLimit' | 'approvalLimit';

/** Why a typed limit can't be set, if so; 0 removes it. */
export function findLimitFault(
  { minApprovalLimit, approvalLimit }: Pick<ReservationHour, Limit>,
  limit: Limit,
  typed: string,
): string | undefined {
  const value = Number(typed);
  // Tested before the number, since an empty text converts to 0 and would pass as removing the
  // limit.
  if (typed === '') {
    return 'Insira um valor para o limite';
  }
  // Written as a negation so that NaN fails too.
  if (!(value >= 0)) {
    return 'Insira valor válido';
  }
  // Equal limits are allowed: with a maximum of 6, a minimum of 8 is refused and 6 passes. An
  // unset maximum restricts nothing.
  if (value > 0 && limit === 'minApprovalLimit' && approvalLimit && value > approvalLimit) {
    return `O valor mínimo deve ser menor que o valor máximo. O valor máximo atual é ${approvalLimit}`;
  }
  if (value > 0 && limit === 'approvalLimit' && minApprovalLimit && value < minApprovalLimit) {
    return `O valor máximo deve ser maior que o valor mínimo. O valor mínimo atual é ${minApprovalLimit}`;
  }
  return undefined;
}
