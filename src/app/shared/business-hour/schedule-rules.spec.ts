/*
 * Runs `scheduleRules` through a real form, one text per day, and checks only whether the whole
 * day is valid. The cases cover single spans, ends past midnight, malformed times and pairs of
 * spans.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { form } from '@angular/forms/signals';
import { Schedule } from '../../services/business-hour/business-hour';
import { scheduleRules } from './schedule-rules';

const spans = (text: string): Schedule[] =>
  text.split(', ').map((span) => {
    const [from, to] = span.split('-');
    return { from, to };
  });

// The limits lie close together: 18:00 to 06:00 passes but 06:01 doesn't, and equal times pass at
// 05:00 but not at 10:00. A second span may begin at 14:00, just when the first ends, but not at
// 13:59.
it.each([
  ['10:00-14:00', true],
  ['18:00-02:00', true],
  ['18:00-06:00', true],
  ['18:00-06:01', false],
  ['10:00-10:00', false],
  ['05:00-05:00', true],
  ['00:00-00:00', true],
  ['25:00-26:00', false],
  ['12:60-13:00', false],
  ['8:00-9:00', false],
  ['08:00-', false],
  ['10:00-14:00, 14:00-18:00', true],
  ['10:00-14:00, 13:59-18:00', false],
  ['10:00-14:00, 08:00-09:00', false],
  ['10:00-14:00, 18:00-02:00', true],
  ['02:00-05:00, 18:00-02:00', true],
  ['01:00-05:00, 18:00-02:00', false],
  ['18:00-02:00, 10:00-14:00', false],
  ['18:00-02:00, 20:00-03:00', false],
])('accepts a day open %s: %s', (text, valid) => {
  const day = TestBed.runInInjectionContext(() => form(signal(spans(text)), scheduleRules));
  expect(day().valid()).toBe(valid);
});
