/*
 * Checks what happens to a series of events when one of them is changed, deleted or answered.
 * Every test plans a building of its own, in which a single weekly series has taken the place of
 * the example events, so no test sees the changes of another. The series has a gap and one taken
 * seat from the start, since these are what a change is most likely to lose. Results are compared
 * as short sorted lines, or as the number of events left.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { Building } from '../building.mts';
import { type User, users } from '../people.mts';
import { type EventForm, planEvents } from './eventSeries.mts';
import { answerEvents, editEvents, events, removeEvents, type Scope } from './events.mts';

/**
 * The last day counts: from Monday the 2nd this gives the 2nd, 9th, 16th, 23rd and 30th.
 */
const weekly = { frequency: 'weekly', until: '2026-03-30' } as const;
/**
 * Each event lasts into the next day, so a change that moves a start but forgets the end shows up
 * in the lines. The single seat lets one answer fill an event.
 */
const form: EventForm = {
  startDay: '2026-03-02',
  startHour: '09:00',
  endDay: '2026-03-03',
  endHour: '10:00',
  rhythm: weekly,
  condoId: 'house',
  condoIds: ['house'],
  title: 'Yoga',
  locate: '',
  description: '',
  attachments: [],
  pinned: false,
  visibleToUserGroups: [],
  allowComment: true,
  allowAction: true,
  isLimited: true,
  participantLimit: 1,
  visibility: 'public',
  participants: [],
  reminder: null,
};

/** Five Mondays, of which the fourth was taken out. Ana comes to the third. */
const plan = () => {
  const building = new Building();
  // A new building lists its planned examples, which would otherwise appear among the expected
  // events.
  for (const { _id } of building.list(events)) building.remove(events, _id);
  const now = new Date();
  const series = planEvents(form, { _id: 'first', createdBy: 'ana', createdAt: now, updatedAt: now });
  for (const event of series) building.put(events, event);
  // Looks the event up at the moment of the call. After a change it has to be called again, as an
  // event fetched before still has the old days and series.
  const on = (day: string) => {
    const event = building.find(events, ({ startDay }) => startDay === day);
    assert.ok(event);
    return event;
  };
  // Borrows the first user of the building and replaces the id, so "ana" and "bo" need not exist
  // there: answering uses nothing of a user but the id.
  const asker = (userId: string) => ({ building, user: { ...(building.list(users)[0] as User), _id: userId } });
  // The rhythm still counts the 23rd, though no event is left on it. The 30th therefore keeps its
  // fifth place in the row of days, and changes must not take it for the fourth event.
  removeEvents(building, on('2026-03-23'), 'one');
  answerEvents(asker('ana'), on('2026-03-16'), 'going', 'one');
  // The event that Ana comes to reads "03-16/17 Yoga+": start, day of the end, title, and a plus
  // for who comes. Two people would give "+,+", as a list in a template is joined by commas, but
  // one seat allows only one. The year is dropped after sorting.
  const list = () =>
    building
      .list(events)
      .map(
        ({ startDay, endDay, title, answers }) =>
          `${startDay}/${endDay?.slice(8)} ${title}${answers.going.map(() => '+')}`,
      )
      .sort()
      .map((line) => line.replace('2026-', ''));
  return { building, on, asker, list };
};

/**
 * Each change starts from the 9th, so the days before it are the 9th, 16th, 23rd and 30th. Moved
 * to the 11th, they become the 11th, 18th, 25th and April 1st, and the gap moves along to the
 * 25th. When all are moved to the 8th, the 2nd is not in that row and goes back by the same one
 * day, to the 1st. An end on the 17th leaves two days, so the 30th has no place any more. An end
 * on April 6th adds a fifth day, without filling the gap.
 */
const cases: [what: string, scope: Scope, changes: Partial<EventForm>, expected: string[]][] = [
  [
    'one',
    'one',
    { title: 'Judo', rhythm: undefined },
    ['03-02/03 Yoga', '03-09/10 Judo', '03-16/17 Yoga+', '03-30/31 Yoga'],
  ],
  [
    'the following',
    'following',
    { title: 'Judo' },
    ['03-02/03 Yoga', '03-09/10 Judo', '03-16/17 Judo+', '03-30/31 Judo'],
  ],
  ['all', 'all', { title: 'Judo' }, ['03-02/03 Judo', '03-09/10 Judo', '03-16/17 Judo+', '03-30/31 Judo']],
  [
    'the day of the following',
    'following',
    { startDay: '2026-03-11', endDay: '2026-03-11', rhythm: { ...weekly, until: '2026-04-02' } },
    ['03-02/03 Yoga', '03-11/11 Yoga', '03-18/18 Yoga+', '04-01/01 Yoga'],
  ],
  [
    'the day of all',
    'all',
    { startDay: '2026-03-08', endDay: '2026-03-09' },
    ['03-01/02 Yoga', '03-08/09 Yoga', '03-15/16 Yoga+', '03-29/30 Yoga'],
  ],
  [
    'an earlier end',
    'all',
    { rhythm: { ...weekly, until: '2026-03-17' } },
    ['03-02/03 Yoga', '03-09/10 Yoga', '03-16/17 Yoga+'],
  ],
  [
    'a later end',
    'following',
    { rhythm: { ...weekly, until: '2026-04-06' } },
    ['03-02/03 Yoga', '03-09/10 Yoga', '03-16/17 Yoga+', '03-30/31 Yoga', '04-06/07 Yoga'],
  ],
  ['no series any more', 'all', { rhythm: undefined }, ['03-09/10 Yoga']],
];
for (const [what, scope, changes, expected] of cases) {
  test(`a change of a series, from its second event: ${what}`, () => {
    const { building, on, list } = plan();
    // The form itself begins on the 2nd. Without the days of the event at hand, each case would
    // also be a move by a week.
    const { startDay, endDay } = on('2026-03-09');
    // The changes are spread last, so a rhythm given as undefined takes the weekly one away
    // instead of leaving it.
    editEvents(building, on('2026-03-09'), { ...form, startDay, endDay, ...changes }, scope);
    assert.deepEqual(list(), expected);
  });
}

// Goes through both directions: the event first loses its series and then gets a new one, whose
// other days have to be added.
test('an event on its own becomes a series, from daily to yearly', () => {
  const counts = (['daily', 'weekly', 'monthly', 'yearly'] as const).map((frequency) => {
    const { building, on } = plan();
    // Leaves only the event of the 2nd, which still carries its series.
    removeEvents(building, on('2026-03-09'), 'following');
    const rhythm = { frequency, until: '2027-03-02' };
    // Without a rhythm the series is taken off, so the next change starts from a row of one day.
    editEvents(building, on('2026-03-02'), { ...form, rhythm: undefined }, 'one');
    // The scope reaches one event, yet the whole row appears: each day beyond the first is new and
    // is added whatever the scope.
    editEvents(building, on('2026-03-02'), { ...form, rhythm }, 'one');
    return building.list(events).length;
  });
  // Both ends count. From March 2nd to the same day a year later there are 365 + 1 days, 52 full
  // weeks and the first day, twelve months and the first, and one year and the first.
  assert.deepEqual(counts, [366, 53, 13, 2]);
});

test('a deletion takes one event, those that follow, or all', () => {
  const left = (['one', 'following', 'all'] as const).map((scope) => {
    const { building, on, list } = plan();
    removeEvents(building, on('2026-03-09'), scope);
    return list().length;
  });
  // Four events are there before each deletion. From the 9th on there are three of them, so 3, 1
  // and 0 are left.
  assert.deepEqual(left, [3, 1, 0]);
});

test('seats are counted for each event, and an answer is taken for all that it is for or for none', () => {
  const { on, asker, list } = plan();
  // Gives the days that had no seat left; an empty list means that the answer was taken.
  const answer = (userId: string, ...rest: ['going' | 'not', Scope]) =>
    answerEvents(asker(userId), on('2026-03-02'), ...rest).map(({ startDay }) => startDay);
  // Ana has the only seat on the 16th, so the whole answer is refused, although the other three
  // events are free.
  assert.deepEqual(answer('bo', 'going', 'following'), ['2026-03-16']);
  // The one plus is Ana's: the refused answer has left no trace on the other days.
  assert.equal(list().filter((line) => line.includes('+')).length, 1);
  assert.deepEqual(answer('bo', 'going', 'one'), []);
  // Only "going" needs a seat, so this is taken for all four events, and it gives up Ana's seat on
  // the 16th.
  assert.deepEqual(answer('ana', 'not', 'following'), []);
  // Bo already comes on the 2nd. His own seat must not count against him, or this would be refused
  // there.
  assert.deepEqual(answer('bo', 'going', 'following'), []);
  // Ana is moved from one answer to the other, not listed under both.
  assert.deepEqual(on('2026-03-16').answers, { going: ['bo'], maybe: [], not: ['ana'] });
});
