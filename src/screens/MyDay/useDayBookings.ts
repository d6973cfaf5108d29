import { useEffect, useMemo, useState } from 'react';
import { getCondoNow, useCondo, useUser } from '~/core/buildings';
import { toISOShortDate } from '~/core/dates';
import { useLoadable } from '~/core/hooks';
import { completeTimes, Reservation } from '~/screens/Booking';
import { useCollection, usePublication } from '~/server/meteor';
import { type BookedType, bookedTypes, getAskedDay, getQueryDay, listBookings } from './dayBookings';

/** In milliseconds: another day usually comes in sooner, and would only flicker. */
const patience = 300;

/** Whether the first load runs, or a later one that takes its time. */
const useShownLoading = (isLoading: boolean) => {
  const [isFirst, setFirst] = useState(true);
  const [isSlow, setSlow] = useState(false);
  useEffect(() => {
    if (!isLoading) return;
    const timer = setTimeout(() => setSlow(true), patience);
    return () => {
      clearTimeout(timer);
      setSlow(false);
      setFirst(false);
    };
  }, [isLoading]);
  return isLoading && (isFirst || isSlow);
};

/** Keeps the user's bookings of a day coming in, for `useMyBooking`. */
export const useMyDayReservationSub = (date: Date) => {
  const { id: condoId } = useCondo();
  const { isLoading, hasFailed, retry } = usePublication(condoId && 'myresa-feed', {
    filterCriteria: { myBooking: true, ...getAskedDay(date, getCondoNow(condoId)), types: bookedTypes },
    pageNumber: 0,
    condoId,
    id: `myDay-${condoId ?? ''}-${toISOShortDate(date)}`,
  });
  return { isLoading: useShownLoading(isLoading), retry: hasFailed ? retry : undefined };
};

/** The user's bookings of a type on a day, the earliest first. */
export const useMyBooking = (type: BookedType, date: Date) => {
  const { id: condoId } = useCondo();
  const { _id: userId = '' } = useUser();
  const found = useCollection('reservations', getQueryDay(type, condoId ?? '', date, userId));
  return useMemo(() => listBookings(found.map(completeTimes)), [found]);
};

/**
 * The types of which something stands on a floor plan; nothing until that is known. A search for one of these begins
 * there.
 */
export const useResourcesWithMap = () => {
  const { id: condoId } = useCondo();
  const { data, isOutdated } = useLoadable(async () => {
    const resources = condoId ? await Reservation.data.resources.getResources(condoId) : [];
    return bookedTypes.filter((type) => resources.some((one) => one.type === type && one.mapLocation));
  }, [condoId]);
  return isOutdated ? undefined : data;
};
