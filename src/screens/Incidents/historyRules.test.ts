import { describeIntervention, getManagerMessages, getOccupantHeading } from './historyRules';
import type { IncidentHistoryEntry } from './incident';

const date = new Date(2026, 4, 6, 14, 30);
/** A building three hours east of this device. */
const toClock = (instant: Date) => new Date(instant.getTime() + 3 * 60 * 60 * 1000);

test.each([
  [
    { intervenantKeeper: true, intervenantOther: true, intervenantName: 'Ada', plannedDate: date },
    ["Technician : Superintendent, 'Ada'", 'Scheduled for 05/06/2026 at 5:30 PM'],
  ],
  [{ internalTechnician: true }, ['Technician : Internal technician']],
  [{ intervenantOther: true, intervenantName: '' }, ['Technician : Other technician']],
  [{ plannedDate: date, undefinedHour: true }, ['Scheduled for 05/06/2026']],
  [
    { details: 'x', isCancelled: true, detailsDate: date },
    ['The intervention scheduled for 05/06/2026 at 5:30 PM was canceled'],
  ],
  [{ details: 'The roofer', detailsDate: date }, ['The roofer']],
  [{}, []],
])('who comes and when: %j', (entry, lines) => {
  expect(describeIntervention(entry, toClock).map(({ text }) => text)).toEqual(lines);
});

test.each([
  ['INCIDENTS__TITLE_REPORTED', 'INCIDENTS__TO_ALL', true, 'You to building manager'],
  ['INCIDENTS__TITLE_REPORTED', 'INCIDENTS__TO_ALL', false, 'Occupant to building manager'],
  ['INCIDENT_HISTORIC_TITLE_4', 'INCIDENTS__TO_YOU', true, 'Building manager to you'],
  ['INCIDENT_HISTORIC_TITLE_4', 'Office Coordinator', false, 'Building manager to office coordinator'],
  ['INCIDENT_HISTORIC_TITLE_4', undefined, false, ''],
])('an occupant reads who writes to whom: %s, %s', (title, target, isDeclarer, heading) => {
  expect(getOccupantHeading(title, target, isDeclarer)).toBe(heading);
});

const told = (comment: string) => ({ state: true, comment, attachments: [] });
const photo = { _id: 'photo', name: 'roof.png' };

const read = (entry: Partial<IncidentHistoryEntry>, autoDeclare = false) =>
  getManagerMessages({ title: 4, ...entry }, { _id: 'A', declarer: { autoDeclare } }).map(
    ({ heading, comment, attachments = [] }) => [heading, comment, attachments.length],
  );

test('managers read what each group was told', () => {
  const share = { intern: told('a'), declarer: { state: false, comment: 'b' }, all: told('c'), unknownRole: told('d') };
  expect(read({ share })).toEqual([
    ['Internal only', 'a', 0],
    ['Building manager > all users', 'c', 0],
    ['Message from the building manager', 'd', 0],
  ]);
  expect(read({ title: 12, share }).at(1)).toEqual(['Occupant to building manager', 'c', 0]);
  expect(read({ share, message: 'It drips', name: 'ada' })).toEqual([['Ada', 'It drips', 0]]);
  // A manager who reports tells nobody but themselves.
  expect(read({ share: { declarer: told('a'), all: told('b') } }, true)).toEqual([
    ['Building manager > all users', 'b', 0],
  ]);
  expect(read({ share: { custom: [{ ...told('a'), attachments: [photo] }] } })).toEqual([[undefined, undefined, 1]]);
});
