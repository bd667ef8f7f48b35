/*
 * Checks a day on three levels: each time by itself, each span as a pair of times, and the spans
 * against each other. A falsy answer from a validator passes through `&&` and counts as no error,
 * a truthy one becomes an error with its own `kind`.
 */
import { applyEach, schema, validate } from '@angular/forms/signals';
import { Schedule } from '../../services/business-hour/business-hour';
import { BusinessHourValidator } from '../../services/business-hour/business-hour-validator';

/** What a form asks of the one or two spans of a day. */
export const scheduleRules = schema<Schedule[]>((schedules) => {
  applyEach(schedules, (span) => {
    for (const time of [span.from, span.to]) {
      validate(
        time,
        ({ value }) =>
          BusinessHourValidator.hoursValidator(value()) && { kind: 'timeInvalid', message: 'BUSINESS_HOUR.INVALID_HOUR' },
      );
    }
    validate(span, ({ value }) => BusinessHourValidator.beforeAfterTimeValidator(value()) && { kind: 'aftertime' });
  });
  // Sits on the whole array, because an overlap can't be seen from one span alone.
  validate(schedules, ({ value }) => BusinessHourValidator.betweenSchedulesValidator(value()) && { kind: 'betweenError' });
});
