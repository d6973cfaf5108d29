/*
 * Publishes the events of a month, the details of one event and the people involved in it, adds
 * events to the activity feed and takes answers to invitations. What is sent out has first passed
 * canSeeEvent, either in a list filter or through find. Lists also keep to the buildings asked
 * for, by isReadIn.
 */
import { today } from '../../building/days.mts';
import { isReadIn } from '../../building/posts/actuality.mts';
import { answerKinds, type BuildingEvent } from '../../building/posts/eventSeries.mts';
import { answerEvents, canSeeEvent, events, viewedIdOf } from '../../building/posts/events.mts';
import { joinActivity } from '../activity.mts';
import { describePeople } from '../describePerson.mts';
import { describeListedEvent, describeOpenedEvent, describePostedEvent, writeTimes } from '../describePosts.mts';
import { type Caller, type Feature, method, publication } from '../feature.mts';
import { condosOf } from '../pagedLists.mts';
import { ServerError } from '../serverError.mts';
import { flag, number, oneOf, optional, text } from '../shapes.mts';

/**
 * An event that doesn't exist and one the caller may not see both give undefined, so callers of
 * this can't tell the two apart.
 */
const find = (caller: Caller, id: string) => {
  const event = caller.building.get(events, id);
  return event && canSeeEvent(caller, event) ? event : undefined;
};

/**
 * Somebody who takes part and has also answered can come up more than once in this list.
 */
const peopleOf = ({ createdBy, participants, answers: { going, maybe, not } }: BuildingEvent) => [
  createdBy,
  ...participants,
  ...going,
  ...maybe,
  ...not,
];

/** Of a series only the next event. */
const withoutRepeats = (found: BuildingEvent[]) => {
  // Going through the days in ascending order, an event replaces the kept one only while that one
  // lies in the past. With today the 10th and a series on the 1st, 8th, 15th and 22nd, the 8th
  // replaces the 1st, the 15th replaces the 8th, and the 22nd is passed over. If all are past, the
  // last one stays.
  const kept = new Map<string, BuildingEvent>();
  for (const event of found.toSorted((one, other) => one.startDay.localeCompare(other.startDay))) {
    const former = kept.get(viewedIdOf(event));
    if (!former || former.startDay < today()) kept.set(viewedIdOf(event), event);
  }
  return [...kept.values()];
};

joinActivity({
  module: 'informations',
  find: (caller, condoIds) =>
    withoutRepeats(
      caller.building.list(events).filter((event) => isReadIn(caller, event, condoIds) && canSeeEvent(caller, event)),
    ),
  describe: (caller, shown) => ({
    ActuPosts: shown.map((event) => describePostedEvent(caller, event)),
    users: describePeople(
      caller,
      shown.map(({ createdBy }) => createdBy),
    ),
  }),
});

const feature: Feature = {
  publications: {
    /** Also those that only reach into the month. */
    'monthly-events': publication([number, number, optional(text)], (caller, year, month, condoId) => {
      const condoIds = condosOf(caller, condoId ?? 'all');
      // Padded so that it compares as text with the first seven characters of a day: year 2024 and
      // month 3 give '2024-03'.
      const asked = `${year}-${`${month}`.padStart(2, '0')}`;
      // An event belongs to the month if it starts in it or earlier and ends in it or later;
      // without an endDay it ends on its startDay. One from 2024-02-28 to 2024-03-02 is found for
      // both months.
      const found = caller.building
        .list(events)
        .filter(({ startDay, endDay = startDay }) => startDay.slice(0, 7) <= asked && endDay.slice(0, 7) >= asked)
        .filter((event) => isReadIn(caller, event, condoIds) && canSeeEvent(caller, event))
        .sort((one, other) => `${one.startDay} ${one.startHour}`.localeCompare(`${other.startDay} ${other.startHour}`));
      // The calendar of a building keeps to the events that name it.
      return { events: found.map((event) => describeListedEvent(caller, event, condoId ?? undefined)) };
    }),
    'event-detail': publication([text], (caller, id) => {
      // Makes a list of one event or none, so an event that can't be seen gives empty lists and no
      // error.
      const found = [find(caller, id) ?? []].flat();
      return {
        'events-detail': found.map((event) => describeOpenedEvent(caller, event)),
        users: describePeople(
          caller,
          found.map(({ createdBy }) => createdBy),
        ),
      };
    }),
    'event-participants': publication([text], (caller, id) => {
      const event = find(caller, id);
      return { users: event ? describePeople(caller, peopleOf(event)) : [] };
    }),
  },
  methods: {
    eventResponse: method([text, oneOf(answerKinds), optional(flag)], (caller, id, answer, isForFollowing) => {
      const event = find(caller, id);
      if (!event) throw new ServerError(404, 'Event not found');
      if (!event.allowAction) throw new ServerError(403, 'This event takes no answers');
      // What comes back are the events that had no seat left; an empty list means the answer was
      // accepted. For a series their times go along with the error as JSON, so that the device can
      // name them.
      const full = answerEvents(caller, event, answer, isForFollowing ? 'following' : 'one');
      if (full.length === 0) return;
      throw new ServerError(602, 'No seat left', event.series && JSON.stringify(full.map(writeTimes)));
    }),
  },
};
export default feature;
