import { ApiError } from '../../core/rest/api-error';

/** Whether a call was refused because the store has no business hours yet. */
export const lacksBusinessHours = (error: unknown): boolean =>
  error instanceof ApiError && error.message === 'TABLE_RESERVATION.BUSINESS_HOUR_NOT_FOUND';
