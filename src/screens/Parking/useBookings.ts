import { useMemo } from 'react';
import { getCalendarDay, getWeek } from '~/components/PvCalendar';
import { useCondo } from '~/core/buildings';
import { BACKEND_DATE_FORMAT, createDovraDate, type DateInput } from '~/core/dates';
import { useGetParkingBookingsQuery } from '~/graphql';
import { findDecisiveBooking, getStatusColor, isVisible } from './parkingBookings';

/** The user's parking bookings of a day, by the building's clock, with a mark for each day of its week that has some. */
export const useBookings = (date: DateInput) => {
  const { id: condoId } = useCondo();
  const selectedDay = createDovraDate(date).format(BACKEND_DATE_FORMAT);
  const week = getWeek(selectedDay);
  const { data, error, refetch } = useGetParkingBookingsQuery({
    variables: { condoId: condoId ?? '', startDay: week[0] ?? '', endDay: week[6] ?? '' },
    skip: !condoId,
    fetchPolicy: 'cache-and-network',
  });
  const days = useMemo(
    () =>
      (data?.getParkingBookings ?? []).map(({ date, bookings }) => [date, (bookings ?? []).filter(isVisible)] as const),
    [data],
  );
  const markedDays = useMemo(
    () =>
      days.flatMap(([date, bookings]) => {
        const decisive = findDecisiveBooking(bookings);
        if (!date || !decisive) return [];
        const { day, month, year } = getCalendarDay(date);
        return { day, month, year, dotColor: getStatusColor(decisive.status).dot };
      }),
    [days],
  );
  return {
    selectedBookings: days.find(([day]) => day === selectedDay)?.[1] ?? [],
    markedDays,
    /** Known days stay while they are asked for again. */
    loading: !data && !error,
    error,
    /** Ends with the answer. */
    fetchBooking: () => refetch(),
  };
};
