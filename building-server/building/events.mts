import { type ActualityPost, homeOf } from './actuality.mts';
import { countBadge } from './badges.mts';
import { type Building, table } from './building.mts';
import { dayAfter, today } from './days.mts';
import { idOf, newId } from './ids.mts';
import { type Asker, hasRight } from './rights.mts';
import { daysBy } from './schedules.mts';
import { isInOneOf } from './userGroups.mts';
import { viewId, views } from './views.mts';

export const answers = ['going', 'maybe', 'not'] as const;
export type Answer = (typeof answers)[number];

/** Days as "YYYY-MM-DD", hours as "HH:mm" or "-1" for none: what the clock on the wall reads, wherever one is. */
interface Times {
  startDay: string;
  startHour: string;
  /** An event can do without an end. */
  endDay?: string;
  endHour: string;
}

interface Rhythm {
  frequency: 'daily' | 'weekly' | 'monthly' | 'yearly';
  /** The last day on which an event of the series may take place. */
  until: string;
}

/** What the author of an event decides. */
export interface EventForm extends Times, Omit<ActualityPost, '_id' | 'createdBy' | 'createdAt' | 'updatedAt'> {
  rhythm?: Rhythm;
  allowComment: boolean;
  /** Whether people are asked if they come. */
  allowAction: boolean;
  isLimited: boolean;
  participantLimit?: number;
  visibility: string;
  /** Those invited to a private event, with its author. */
  participants: string[];
  /** Groups of another kind, which the application only shows. */
  visibleTo?: unknown[] | null;
  reminder: unknown;
}

export interface BuildingEvent extends Omit<EventForm, 'rhythm'>, ActualityPost {
  /** What joins it with the others of its series. */
  series?: Rhythm & { id: string };
  answers: Record<Answer, string[]>;
}

export const events = table<BuildingEvent>();

// Series

const daysOf = ({ startDay }: Times, rhythm?: Rhythm) => {
  const rule = rhythm && { frequency: rhythm.frequency.toUpperCase(), startDate: startDay, endDate: rhythm.until };
  const days = rule ? daysBy(rule) : [];
  return days.length > 0 ? days : [startDay];
};

const countDays = (from: string, to: string) => Math.round((Date.parse(to) - Date.parse(from)) / 86_400_000);

/** The same times on another day. */
const moveTo = ({ startDay, endDay }: Times, day: string) => ({
  startDay: day,
  endDay: endDay && dayAfter(day, countDays(startDay, endDay)),
});

const seriesOf = (firstId: string, rhythm?: Rhythm) => rhythm && { ...rhythm, id: idOf(`series ${firstId}`) };

type Authorship = Pick<BuildingEvent, '_id' | 'createdBy' | 'createdAt' | 'updatedAt' | 'editedAt'>;

/** An event, or all events of a series. The first one has the given id. */
export const planEvents = ({ rhythm, ...form }: EventForm, { _id, ...authorship }: Authorship): BuildingEvent[] => {
  const series = seriesOf(_id, rhythm);
  return daysOf(form, rhythm).map((day, place) => ({
    ...form,
    ...moveTo(form, day),
    ...authorship,
    _id: place === 0 ? _id : idOf(`${_id} ${day}`),
    series,
    answers: { going: [], maybe: [], not: [] },
  }));
};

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
  const series = rhythm && { ...seriesOf(event._id, rhythm), ...event.series, ...rhythm };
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

/** Who has opened one event of a series knows them all. */
export const viewedIdOf = ({ _id, series }: BuildingEvent) => series?.id ?? _id;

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
