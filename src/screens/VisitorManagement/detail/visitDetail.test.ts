import type { VmVisitViewFragment } from '~/graphql';
import { getNextDay } from './useVisitDetails';
import { getVisitChoices } from './visitChoices';

const rruleString = 'DTSTART:20260302T000000Z\nRRULE:FREQ=WEEKLY;UNTIL=20260330T000000Z\nEXDATE:20260316T000000Z';
const viewOf = (visit: object) => ({ visit: { startDate: '2026-03-02', ...visit } }) as VmVisitViewFragment;
const mondays = viewOf({ recurrence: { rruleString, endDate: '2026-03-30' } });
const once = viewOf({ recurrence: null });

test.each([
  ['once', once, '2026-03-02', ['VM__DELETE_VISIT']],
  ['in a group', viewOf({ groupVisitId: 'group' }), '2026-03-02', ['VM__DELETE_VISIT', 'VM__DELETE_GROUP_VISIT']],
  ['in a series', mondays, '2026-03-02', ['VM__DELETE_VISIT_RECURRING_SINGLE', 'VM__DELETE_VISIT_RECURRING_UPCOMING']],
  ['on the last day of a series', mondays, '2026-03-30', ['VM__DELETE_VISIT']],
])('what takes place %s is deleted so', (_, { visit }, date, expected) => {
  expect(getVisitChoices({ date, visit }).deletions.map(({ label }) => label)).toEqual(expected);
});

test.each([
  ['2026-03-09', '2026-03-02', once],
  ['2026-03-09', '2026-03-09', mondays],
  ['2026-03-10', '2026-03-23', mondays],
])('a visit that was changed on %s is shown on %s', (from, expected, view) => {
  expect(getNextDay(view, from)).toBe(expected);
});
