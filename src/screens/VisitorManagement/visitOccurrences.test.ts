/*
 * Tests on which days of March 2026 visits take place and what different people may do with a
 * visit. Three visits built by `visitOf` serve several tests: one on Mondays, one on the first of
 * each month and one that happens once. The permission cases start from `nobody` and override only
 * what makes each person different.
 */
import type { VmVisitViewFragment } from '~/graphql';
import { getVisitActions } from './visitActions';
import { getEventOnDate, processEvents } from './visitOccurrences';

/**
 * Without a `rule` the visit gets no recurrence, and the rule text built here goes unused.
 */
const visitOf = (_id: string, startTime: string, startDate: string, rule?: string) => {
  const day = startDate.replaceAll('-', '');
  // 16 March 2026 is a Monday, so this exception takes one day from `mondays` and none from
  // `firsts`.
  const rruleString = `DTSTART:${day}T000000Z\nRRULE:${rule}\nEXDATE:20260316T000000Z`;
  const recurrence = rule ? { rruleString, startDate, endDate: '2026-06-30' } : null;
  return { _id, visit: { startDate, startTime, endTime: '18:00', recurrence } } as VmVisitViewFragment;
};
const mondays = visitOf('mondays', '10:00', '2026-02-02', 'FREQ=WEEKLY;UNTIL=20260630T000000Z');
const firsts = visitOf('firsts', '07:00', '2026-02-01', 'FREQ=MONTHLY;UNTIL=20260630T000000Z');
const once = visitOf('once', '09:00', '2026-03-01');

test('a month has what takes place in it, in order, from its first day to its last', async () => {
  const late = visitOf('late', '08:00', '2026-03-31');
  const others = [visitOf('before', '08:00', '2026-02-28'), visitOf('after', '08:00', '2026-04-01')];
  // The visits are passed out of order to show the sorting: on 1 March, 07:00 comes before 09:00.
  // Those of 28 February and 1 April lie just outside the month.
  const found = await processEvents([late, mondays, once, ...others, firsts], '2026-03');
  expect(found.map(({ key }) => key)).toEqual([
    'firsts-2026-03-01',
    'once-2026-03-01',
    'mondays-2026-03-02',
    'mondays-2026-03-09',
    'mondays-2026-03-23',
    'mondays-2026-03-30',
    'late-2026-03-31',
  ]);
});

// An empty day falls back on the start date only for a visit that doesn't repeat.
test.each([
  [mondays, '2026-03-09', 'mondays-2026-03-09'],
  [mondays, '2026-03-16', undefined],
  [mondays, '2026-03-08', undefined],
  [mondays, '', undefined],
  [once, '', 'once-2026-03-01'],
  [once, '2026-03-02', undefined],
])('%#: on the day “%s”, the visit is %s', (view, day, key) => {
  expect(getEventOnDate(view, day)?.key).toBe(key);
});

/**
 * `today` stays 9 March in each case while the visit's date moves, so a visit on 8 March is past
 * and leaves its host only the rights over the visitor.
 */
const nobody = { userId: 'me', today: '2026-03-09', canManage: false, canModifyInvitedBy: true, hasColleagues: true };
const visit = { ...once.visit, createdBy: 'reception', hostId: 'host' } as VmVisitViewFragment['visit'];
const visitor = { createdBy: 'host' } as VmVisitViewFragment['visitor'];
test.each([
  ['a stranger', '2026-03-09', {}, 'canChangeHost canAddToCalendar'],
  ['its host', '2026-03-09', { userId: 'host' }, 'all'],
  ['its host, the day after', '2026-03-08', { userId: 'host' }, 'canEditVisitor canInviteVisitor'],
  ['reception', '2026-03-10', { canManage: true }, 'all'],
  [
    'who planned it, without a company',
    '2026-03-09',
    { userId: 'reception', hasColleagues: false },
    'canEditVisit canDeleteVisit canAddToCalendar',
  ],
])('%s may do this with a visit on %s', (_, date, actor, expected) => {
  const actions = Object.entries(getVisitActions({ date, visit, visitor }, { ...nobody, ...actor }));
  // The names keep the order in which `getVisitActions` returns them, so the expected texts must
  // follow it.
  const allowed = actions.filter(([, isAllowed]) => isAllowed).map(([name]) => name);
  expect(allowed).toEqual(expected === 'all' ? actions.map(([name]) => name) : expected.split(' '));
});
