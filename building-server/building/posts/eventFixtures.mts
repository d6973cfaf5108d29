/*
 * Plans the example events of a building, each example once for every condo that `condosWith`
 * gives. An author is chosen first, because the guests are taken from the people who remain. The
 * guests then decide the seats and the answers, and `planEvents` spreads the finished form over
 * the days of a series. Days are counted from today, so an example keeps its distance from the day
 * on which it is planned. The place of an example in its list also serves as its turn when
 * authors, guests and ids are chosen, so inserting one in the middle changes what the later ones
 * get.
 */
import { type Building, once } from '../building.mts';
import { condosWith } from '../condos.mts';
import { dayAfter, isWeekend, today } from '../days.mts';
import { attachExamples, wordsFor, writtenAt } from '../examples.mts';
import { idOf } from '../ids.mts';
import { peopleIn, type User } from '../people.mts';
import { peopleWith } from '../rights.mts';
import { type EventExample, eventExamples } from './eventExamples.mts';
import { type BuildingEvent, planEvents } from './eventSeries.mts';

/** Nothing but today's events takes place at a weekend. */
const workdayAfter = (days: number): string => {
  // The count is in calendar days, and a negative one lies in the past.
  const day = dayAfter(today(), days);
  // A weekend is left by going forward, for past days too. On a Friday, 1 gives Saturday, then
  // Sunday, then Monday. On a Monday, -1 gives Sunday and then 0, which is today. A count of 0
  // ends the recursion whatever day it is, so today is kept even at a weekend.
  return days !== 0 && isWeekend(day) ? workdayAfter(days + 1) : day;
};

/**
 * An example without hours gets "-1" for both, which stands for no hour. One without days lasts a
 * single day.
 */
const readTimes = ({ day, days = 1, hours: [startHour, endHour] = ['-1', '-1'], weeks }: EventExample) => {
  // The end and the rhythm are counted from this moved day, not from `day` itself, so an event
  // keeps its length when its start leaves a weekend. Only the start is moved: two days from a
  // Friday end on Saturday.
  const startDay = workdayAfter(day);
  // The last day of a series is itself a day of an event, hence one week less than `weeks`: with 3
  // weeks, `until` lies 14 days after the start, and the events fall on days 0, 7 and 14.
  return {
    startDay,
    startHour,
    endDay: dayAfter(startDay, days - 1),
    endHour,
    rhythm: weeks ? { frequency: 'weekly' as const, until: dayAfter(startDay, 7 * (weeks - 1)) } : undefined,
  };
};

/** Where no occupant may plan events, the managers do. */
const findAuthor = (building: Building, condoId: string, { isNeighbours }: EventExample, turn: number) => {
  // Both managers and occupants are looked for among those who may write here, so an author always
  // holds the right to do so, unless there is none at all.
  const authors = peopleWith(building, condoId, 'actuality.write');
  const managers = authors.filter(({ role }) => role === 'manager');
  // This is false when the example is not the neighbours' and undefined when no occupant may
  // write. Either way the managers are next.
  const neighbour = isNeighbours && authors.find(({ role }) => role === 'occupant');
  // Managers take turns: with three of them, the examples at 0, 1, 2 and 3 go to the first,
  // second, third and first again. Without managers the remainder is NaN, no one is found, and the
  // author becomes an empty id.
  return (neighbour || managers[turn % managers.length])?._id ?? '';
};

/** Other people come to each event. Whoever can sign in hasn't taken one of the few seats. */
const findGuests = (occupants: User[], { seats, group }: EventExample, turn: number) => {
  // A group is the same six occupants at each turn, or fewer if there are not that many. It is
  // neither rotated nor shortened for seats.
  if (group) return occupants.slice(0, 6);
  // For an event with seats the first four occupants are passed over, so they appear in none of
  // its answers.
  const others = occupants.slice(seats ? 4 : 0);
  // Each turn begins seven places further on and wraps around: with ten people, turn 3 begins at
  // 21 % 10, the second person. With nobody left the remainder is NaN, which `slice` reads as 0,
  // so the result is an empty list.
  const start = (turn * 7) % others.length;
  // Everybody stays in the list and only the order changes, so whoever takes the first few gets
  // other people at another turn.
  return [...others.slice(start), ...others.slice(0, start)];
};

/**
 * The guests are cut from the front into those who come, two who may come and one who doesn't, so
 * nobody gives two answers. With `going` at 5 these are places 0 to 4, 5 and 6, and 7. A short
 * list leaves the later answers shorter or empty.
 */
const writeWhoComes = ({ going, seats, group }: EventExample, condoId: string, createdBy: string, guests: string[]) => {
  const takesAnswers = going > 0;
  // May hold fewer than `going` when the condo has too few occupants. The limit below is reckoned
  // from this real number.
  const coming = guests.slice(0, going);
  // The limit keeps the number of free seats that the example has, not its total. With 12 seats
  // and 10 going, two stay free; if only 4 guests are found, the limit becomes 4 + 12 - 10 = 6,
  // again with two free. Without seats it stays undefined. Guests are named as participants only
  // for a group, while the author is one in either case.
  return {
    allowComment: takesAnswers,
    allowAction: takesAnswers,
    isLimited: seats !== undefined,
    participantLimit: seats && coming.length + seats - going,
    visibility: group ? 'private' : 'public',
    participants: [createdBy, ...(group ? guests : [])],
    visibleToUserGroups: group ? [idOf(`group ${group} ${condoId}`)] : [],
    answers: {
      going: coming,
      maybe: takesAnswers ? guests.slice(going, going + 2) : [],
      not: takesAnswers ? guests.slice(going + 2, going + 3) : [],
    },
  };
};

/**
 * Keeps an example next to what was planned from it, because comments and views need the texts and
 * readers of the example as well as the finished events.
 */
interface Planned {
  example: EventExample;
  /** The event, or all events of its series. */
  planned: BuildingEvent[];
  /** Those who may open it. */
  readers: User[];
}

export const planExamples = once((building): Planned[] =>
  condosWith(building, 'informations').flatMap((condoId) =>
    eventExamples.map((example, index) => {
      // Must come before the guests: the author is left out of them by this id.
      const createdBy = findAuthor(building, condoId, example, index);
      // Holds managers too. They may read an event, but only the occupants among them become
      // guests.
      const others = peopleIn(building, condoId).filter(({ _id }) => _id !== createdBy);
      const guests = findGuests(
        others.filter(({ role }) => role === 'occupant'),
        example,
        index,
      );
      // The earlier of two times wins, so that an event is announced before it takes place, even
      // one that is long past. The second time aims at six days before the event. Leaving a
      // weekend can bring it at most two days closer, so at least four days remain.
      const announcedAt = Math.min(
        writtenAt(example.isNew ? 0 : index + 2).getTime(),
        Date.parse(`${workdayAfter(example.day - 6)}T10:20Z`),
      );
      const createdAt = new Date(announcedAt);
      const words = wordsFor(building, condoId, example);
      // The answers are set apart because the form has no place for them: `planEvents` starts each
      // event with empty ones.
      const { answers, ...audience } = writeWhoComes(
        example,
        condoId,
        createdBy,
        guests.map(({ _id }) => _id),
      );
      // Where the example and its words share a key, the words win in what is handed to
      // `attachExamples`, as they are spread last.
      const form = {
        ...readTimes(example),
        ...audience,
        condoId,
        condoIds: [condoId],
        title: words.title,
        locate: words.place ?? '',
        description: words.text,
        attachments: attachExamples('info', { ...example, ...words }),
        pinned: example.isPinned ?? false,
        reminder: { enabled: false, time: 2, units: 1440, delayMinutes: 2880 },
      };
      // The id is made from the condo and the place of the example, so the same example has a
      // different source for its id in each condo. An example counts as never changed: both times
      // are equal.
      const authorship = { _id: idOf(`event ${condoId} ${index}`), createdBy, createdAt, updatedAt: createdAt };
      // Puts the answers in place of the empty ones, the same for every event of a series. They
      // share one object, which `answerEvents` replaces for an event instead of changing it.
      const planned = planEvents(form, authorship).map((event) => ({ ...event, answers }));
      // A group's event is read by its guests alone, any other by all but the author.
      return { example, planned, readers: example.group ? guests : others };
    }),
  ),
);
