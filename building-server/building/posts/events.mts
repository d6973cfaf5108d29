import { countBadge } from '../badges.mts';
import { type Building, table } from '../building.mts';
import { comments } from '../comments.mts';
import { dayAfter, today } from '../days.mts';
import { openedBy, papersOf, wordsFor, writeThread } from '../examples.mts';
import { files } from '../files.mts';
import { newId } from '../ids.mts';
import { type Asker, hasRight } from '../rights.mts';
import { isInOneOf } from '../userGroups.mts';
import { viewId, views } from '../views.mts';
import { homeOf } from './actuality.mts';
import { eventExamples } from './eventExamples.mts';
import { planExamples } from './eventFixtures.mts';
import {
  type Answer,
  type BuildingEvent,
  countDays,
  daysOf,
  type EventForm,
  moveTo,
  planEvents,
} from './eventSeries.mts';

export const events = table((building) => planExamples(building).flatMap(({ planned }) => planned));

files.bring(() => papersOf(eventExamples.flatMap(({ en, fr }) => [en, fr])));

comments.bring((building) =>
  planExamples(building).flatMap(({ example, planned, readers }, index) => {
    const event = planned.find(({ startDay }) => startDay >= today()) ?? planned[0];
    if (!event) return [];
    // Afterwards people tell how it was.
    const createdAt = event.startDay < today() ? new Date(`${event.startDay}T${event.endHour}`) : event.createdAt;
    const { thread } = wordsFor(building, event.condoId, example);
    return writeThread('events', { ...event, createdAt }, thread, readers, index);
  }),
);

/** Who has opened one event of a series knows them all. */
export const viewedIdOf = ({ _id, series }: BuildingEvent) => series?.id ?? _id;

views.bring((building) =>
  planExamples(building)
    .filter(({ example }) => !example.isNew)
    .flatMap(({ planned, readers }, index) =>
      planned.flatMap((event, place) =>
        [event._id, ...(event.series && place === 0 ? [event.series.id] : [])].flatMap((id) =>
          openedBy(id, event, readers, index),
        ),
      ),
    ),
);

/** What a change or an answer is for: one event, or also those that follow it in its series, or the whole series. */
export type Scope = 'one' | 'following' | 'all';

/** In their order. */
const reach = (building: Building, event: BuildingEvent, scope: Scope) => {
  const { series, startDay } = event;
  if (!series || scope === 'one') return [event];
  return building
    .list(events)
    .filter((one) => one.series?.id === series.id && (scope === 'all' || one.startDay >= startDay))
    .sort((one, other) => one.startDay.localeCompare(other.startDay));
};

/**
 * The form tells the days from this event on: those that follow keep their place in the row of days, and those before are
 * moved as far as this one. Without a rhythm only this one is left of those that the change is for.
 */
export const editEvents = (building: Building, event: BuildingEvent, form: EventForm, scope: Scope) => {
  const { rhythm, ...details } = form;
  const [before, after] = [daysOf(event, event.series), daysOf(form, rhythm)];
  const now = new Date();
  const series = rhythm && { ...rhythm, id: event.series?.id ?? newId() };
  for (const one of reach(building, event, scope)) {
    const place = before.indexOf(one.startDay);
    const day = place < 0 ? dayAfter(one.startDay, countDays(event.startDay, form.startDay)) : after[place];
    if (!day || (!rhythm && one._id !== event._id)) building.remove(events, one._id);
    else building.put(events, { ...one, ...details, ...moveTo(form, day), series, updatedAt: now, editedAt: now });
  }
  const { createdBy, createdAt } = event;
  for (const day of after.slice(before.length)) {
    const authorship = { _id: newId(), createdBy, createdAt, updatedAt: now, editedAt: now };
    const [added] = planEvents({ ...details, ...moveTo(form, day) }, authorship);
    if (added) building.put(events, { ...added, series });
  }
};

export const removeEvents = (building: Building, event: BuildingEvent, scope: Scope) => {
  for (const { _id } of reach(building, event, scope)) building.remove(events, _id);
};

const isFullFor = ({ isLimited, participantLimit = 0, answers: { going } }: BuildingEvent, userId: string) =>
  isLimited && !going.includes(userId) && going.length >= participantLimit;

/** Takes an answer for all events that it is for, or for none: then it gives those that have no seat left. */
export const answerEvents = (
  { building, user: { _id: userId } }: Asker,
  event: BuildingEvent,
  answer: Answer,
  scope: Scope,
) => {
  const reached = reach(building, event, scope);
  const full = answer === 'going' ? reached.filter((one) => isFullFor(one, userId)) : [];
  if (full.length > 0) return full;
  for (const one of reached) {
    const others = (kind: Answer) => one.answers[kind].filter((id) => id !== userId);
    const given = { going: others('going'), maybe: others('maybe'), not: others('not') };
    building.update(events, one._id, { answers: { ...given, [answer]: [...given[answer], userId] } });
  }
  return [];
};

// Readers

/** A private event is for those invited only, whoever else may see the building's events. */
export const canSeeEvent = (asker: Asker, event: BuildingEvent) => {
  const { building, user } = asker;
  if (!homeOf(asker, event)) return false;
  const { createdBy, visibility, participants, visibleToUserGroups } = event;
  return (
    visibility !== 'private' ||
    createdBy === user._id ||
    participants.includes(user._id) ||
    isInOneOf(building, visibleToUserGroups, user._id)
  );
};

export const isUnread = ({ building, user }: Asker, event: BuildingEvent) =>
  event.createdBy !== user._id && !building.get(views, viewId(viewedIdOf(event), user._id));

countBadge('event', (asker, condoId) => {
  if (!hasRight(asker, condoId, 'actuality.see')) return 0;
  const firstDay = today();
  const unread = asker.building
    .list(events)
    .filter(({ startDay, endDay = startDay, condoIds }) => condoIds.includes(condoId) && endDay >= firstDay)
    .filter((event) => isUnread(asker, event) && canSeeEvent(asker, event));
  return new Set(unread.map(viewedIdOf)).size;
});
