import { useMemo } from 'react';
import { getWeek } from '~/components/PvCalendar';
import { useCondo } from '~/core/buildings';
import { type DateInput, getBuildingDay } from '~/core/dates';
import { useGetParkingBookingsQuery } from '~/graphql';
import { getDaysWithBookings, getMarkedDay } from './parkingBookings';

/** The user's parking bookings of a day, by the building's clock, with a mark for each day of its week that has some. */
export const useBookings = (date: DateInput) => {
  const { id: condoId } = useCondo();
  const selectedDay = getBuildingDay(date);
  const week = getWeek(selectedDay);
  const { data, error, refetch } = useGetParkingBookingsQuery({
    variables: { condoId: condoId ?? '', startDay: week[0] ?? '', endDay: week[6] ?? '' },
    skip: !condoId,
    fetchPolicy: 'cache-and-network',
  });
  const days = useMemo(() => getDaysWithBookings(data), [data]);
  const markedDays = useMemo(() => days.flatMap(getMarkedDay), [days]);
  return {
    selectedBookings: days.find(({ date }) => date === selectedDay)?.bookings ?? [],
    markedDays,
    data,
    error,
    /** Known days stay while they are asked for again. */
    loading: !data && !error,
    /** Ends with the answer. */
    fetchBooking: () => refetch(),
  };
};
