import { matchesSearch } from '~/components/matchesSearch';
import { dayjs, dayStringAddDay, getFirstDay, getLastDay, readText, toISOShortDate } from '~/core/dates';
import { getBookState as getStateOfPlaces, gym_hour_format } from '~/screens/TcgGym';
import type { StoredFeedback } from '~/server/feedbackService';
import { type GymActivity, type GymClass, type GymClassDay, GymIntegration } from './wellnessService';

// Dates here read what the clocks of the gym's building read, as `getCondoNow` gives them.

export const readGymHour = (text: string) => readText(text, gym_hour_format);

/** What the badge of a class says; a rating of 0 is none. */
export const getBookState = (gymClass: GymClass, showsBooked: boolean, rating: number, now: Date) =>
  getStateOfPlaces({ ...gymClass, end: gymClass.endHour }, showsBooked, rating > 0, now);

/** Whether a place can be asked for, if there are any left. */
export const isOpenToBook = ({ isBooked, startHour }: Pick<GymClass, 'isBooked' | 'startHour'>, now: Date) =>
  !isBooked && readGymHour(startHour).isAfter(now);

// Activities

export const getActivityKey = (activity: GymActivity | undefined, gym: GymIntegration) =>
  gym === GymIntegration.TCG ? activity?.resamaniaId : activity?.['@id'];

/** What the server calls an activity; null stands for all of them. */
export const getActivityId = (activity: GymActivity | undefined) =>
  activity?.['@id']?.replace('/wellnesstraining/activities/', '') || null;

// The schedule

/** The first and the last day to ask for, so that the month from a date on is there. */
export const getClassSpan = (date: Date, gym: GymIntegration) => {
  if (gym === GymIntegration.TCG) return { from: dayStringAddDay(getFirstDay(date), -7), to: getLastDay(date) };
  return {
    from: dayStringAddDay(toISOShortDate(date), -date.getDay()),
    to: toISOShortDate(dayjs(date).add(1, 'month').toDate()),
  };
};

/** One day of the schedule. */
export interface GymDay {
  /** "YYYY-MM-DD" */
  day: string;
  classes: GymClass[];
}

/** The classes of the month that begins with the date's day, by day and hour. */
export const groupByDay = (days: readonly GymClassDay[], date: Date): GymDay[] => {
  const first = toISOShortDate(date);
  const end = dayjs(date).add(1, 'month');
  const groups = new Map<string, GymClass[]>();
  for (const gymClass of days.flatMap(({ data }) => data)) {
    const start = readGymHour(gymClass.startHour);
    const day = toISOShortDate(start.toDate());
    if (day < first || !start.isBefore(end)) continue;
    groups.set(day, [...(groups.get(day) ?? []), gymClass]);
  }
  return [...groups]
    .map(([day, classes]) => ({
      day,
      classes: classes.sort((one, other) => one.startHour.localeCompare(other.startHour)),
    }))
    .sort((one, other) => one.day.localeCompare(other.day));
};

const narrow = (days: readonly GymDay[], isWanted: (gymClass: GymClass) => boolean) =>
  days.map(({ day, classes }) => ({ day, classes: classes.filter(isWanted) })).filter(({ classes }) => classes.length);

export const matchesClass = ({ name, description, place }: GymClass, query: string) =>
  [name, description, place].some((text) => text && matchesSearch(text, query));

/** The classes that were searched for, of one activity if one is chosen. */
export const findClasses = (days: readonly GymDay[], query: string, activity?: GymActivity) =>
  narrow(days, (gymClass) => (!activity || gymClass.name === activity.name) && matchesClass(gymClass, query));

// Ratings

/** Under this id lie questions that were never about a class. */
const gymTempContainerId = 'gymTempContainerId';

/** The user's ratings by what they rate; none when they couldn't be read. */
export const getRatings = (answer: readonly StoredFeedback[] | string) =>
  new Map(
    typeof answer === 'string'
      ? []
      : answer
          .filter(({ containerId }) => containerId !== gymTempContainerId)
          .map((rating) => [rating.containerId, rating]),
  );
