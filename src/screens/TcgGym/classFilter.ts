import { matchesSearch } from '~/components/matchesSearch';
import type { GymActivity, GymBooking, GymCategory, GymClass, GymSession } from './tcgService';

/** An activity whose classes the user can leave out. */
export type ChosenActivity = GymActivity & { isEnabled: boolean };

export interface ClassTypes {
  video: boolean;
  inPerson: boolean;
}

export interface ClassFilter {
  activities?: readonly ChosenActivity[];
  categories?: readonly GymCategory[];
  enabledClassType: ClassTypes;
  query: string;
}

const findKind = ({ activityId }: GymSession, { activities = [], categories }: ClassFilter) => {
  const activity = activities.find(({ _id }) => _id === activityId);
  return { activity, category: categories?.find(({ _id }) => _id === activity?.category?._id) };
};

const isWanted = (session: GymSession, filter: ClassFilter) =>
  (session.isVideo ? filter.enabledClassType.video : filter.enabledClassType.inPerson) &&
  Boolean(findKind(session, filter).activity?.isEnabled);

const isSearched = (session: GymSession, filter: ClassFilter) => {
  const { activity, category } = findKind(session, filter);
  return [session.studio, activity?.name, category?.name].some((name) => name && matchesSearch(name, filter.query));
};

/** What the user can still take part in, the earliest first. A class needs a known category here. */
export const getComingClasses = <Session extends GymSession>(
  sessions: readonly Session[] = [],
  filter: ClassFilter,
  /** The present minute, as the gyms write it. */
  now: string,
) =>
  sessions
    .filter((session) => session.start >= now && isWanted(session, filter))
    .filter((session) => findKind(session, filter).category && isSearched(session, filter))
    .sort((one, other) => one.start.localeCompare(other.start));

export interface PlannedClass extends GymClass {
  isBooked: boolean;
}

export interface PlannedDay {
  /** "YYYY-MM-DD" */
  day: string;
  classes: PlannedClass[];
}

/** The days that have something to show. Without categories nothing is searched, and a class may lack its own. */
export const getPlannedDays = (
  classes: readonly GymClass[],
  bookings: readonly GymBooking[] = [],
  filter: ClassFilter,
) => {
  const days = new Map<string, PlannedClass[]>();
  for (const session of [...classes].sort((one, other) => one.start.localeCompare(other.start))) {
    if (!isWanted(session, filter) || (filter.categories && !isSearched(session, filter))) continue;
    const { classId, start, end } = session;
    const isBooked = bookings.some((one) => one.classId === classId && one.start === start && one.end === end);
    const day = start.slice(0, 10);
    days.set(day, [...(days.get(day) ?? []), { ...session, isBooked }]);
  }
  return [...days].map(([day, planned]): PlannedDay => ({ day, classes: planned }));
};
