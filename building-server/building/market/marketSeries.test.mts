/*
 * Checks planSeries against series written out by hand, for weekly and monthly rhythms, and
 * against the longest span that it allows.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { planSeries } from './marketSeries.mts';

test('an order repeats by weekdays, by the date, or by the weekday of a month', () => {
  const monthly = { frequency: 'monthly', interval: 1, month: 'exact', weekdays: [] };
  const weekly = { ...monthly, frequency: 'weekly', weekdays: ['monday', 'friday'] };
  const cases: [Parameters<typeof planSeries>, string][] = [
    [['2026-01-05', weekly, { until: '2026-01-16' }], '01-05 01-09 01-12 01-16'],
    // The first day counts, whatever its weekday.
    [['2026-01-07', weekly, { count: 2 }], '01-07 01-09'],
    // Months without a 31st are left out; a fifth Friday is the last one.
    [['2026-01-31', monthly, { count: 3 }], '01-31 03-31 05-31'],
    [['2026-01-30', { ...monthly, month: 'aproximative' }, { count: 3 }], '01-30 02-27 03-27'],
    [['2026-01-13', { ...monthly, interval: 3, month: 'aproximative' }, { until: '2026-08-01' }], '01-13 04-14 07-14'],
    [['2026-01-05', { ...weekly, weekdays: [] }, { count: 5 }], '01-05'],
  ];
  for (const [args, expected] of cases) {
    assert.equal(
      planSeries(...args)
        .map((day) => day.slice(5))
        .join(' '),
      expected,
    );
  }
  // The end lies 1830 days on, 261 weeks and three days: two days in each week make 522, and the
  // last Monday makes 523. The count of 999 isn't reached, so here the span alone stops the
  // series.
  assert.equal(planSeries('2026-01-05', weekly, { until: '2099-01-01' }).length, 523, 'five years at most');
});
