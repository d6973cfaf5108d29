import { useRef, useState } from 'react';
import { getCondoNow } from '~/core/buildings';
import { dayjs, toISOShortDate } from '~/core/dates';
import { useLoadable } from '~/core/hooks';
import { getActivityId, getClassSpan, groupByDay, readGymHour } from './wellnessRules';
import {
  type GymActivity,
  type GymClass,
  GymIntegration,
  gymGetActivites,
  gymGetBooking,
  gymGetClassesByActivity,
  gymGetUserExists,
  gymGetWeekClasses,
} from './wellnessService';

const loadClasses = (condoId: string, gym: GymIntegration, date: Date, activity?: GymActivity) => {
  const { from, to } = getClassSpan(date, gym);
  if (gym === GymIntegration.TCG) return gymGetWeekClasses(condoId, gym, from, to);
  return gymGetClassesByActivity(condoId, getActivityId(activity), gym, from, to);
};

/** The class as the gym knows it now. */
export const findClass = async (condoId: string, gym: GymIntegration, { classEventId, startHour }: GymClass) => {
  const days = await loadClasses(condoId, gym, readGymHour(startHour).toDate());
  return days.flatMap(({ data }) => data).find((gymClass) => gymClass.classEventId === classEventId);
};

const loadBookings = async (condoId: string, gym: GymIntegration) => {
  const now = getCondoNow(condoId);
  const inAYear = dayjs(now).add(1, 'year').toDate();
  return gymGetBooking(condoId, gym, toISOShortDate(now), toISOShortDate(inAYear));
};

/** What the home of a building's gym knows: the schedule from a day on, and what the user has booked. */
export const useGym = (condoId: string, gym: GymIntegration) => {
  const [date, setDate] = useState(() => getCondoNow(condoId));
  const [activity, setActivity] = useState<GymActivity>();

  /** Members stay members while the gym can't be asked: their bookings must not vanish. */
  const isMember = useRef(false);
  const account = useLoadable(async () => {
    isMember.current = await gymGetUserExists(condoId, gym).catch(() => isMember.current);
    return isMember.current;
  });
  const activities = useLoadable(() => gymGetActivites(condoId, gym));
  const bookings = useLoadable(() => loadBookings(condoId, gym));
  const { data: found, ...classes } = useLoadable(async () => {
    const days = groupByDay(await loadClasses(condoId, gym, date, activity), date);
    return { days, date, activity };
  }, [date, activity]);

  const sources = [account, activities, bookings, classes];
  const refresh = () => Promise.all(sources.map((source) => source.refresh()));
  /** What has kept the classes away may have kept the rest away too. */
  const retry = () => Promise.all(sources.map((source) => source.retry()));
  return {
    account,
    activities: activities.data ?? [],
    bookings,
    /** At a change of the date they stay until the new ones are there. */
    days: { ...classes, data: found?.days, isOutdated: found?.activity !== activity, retry },
    /** On which these days begin. */
    firstDate: found?.date,
    date,
    setDate,
    activity,
    setActivity,
    refresh,
  };
};

export type Gym = ReturnType<typeof useGym>;
