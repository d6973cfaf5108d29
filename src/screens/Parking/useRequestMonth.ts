import { useCondo } from '~/core/buildings';
import { dayStringAddDay, dayStringAddMonth } from '~/core/dates';
import { useGetParkingBookingsQuery, useGetParkingZoneWorkingDaysQuery } from '~/graphql';
import { getDaysWithBookings, getMarkedDay } from './parkingBookings';

/** What is booked in a month, and which zones are offered on its days; asked anew each time. */
export const useRequestMonth = (month: string) => {
  const condoId = useCondo().id ?? '';
  const startDay = `${month}-01`;
  const variables = { condoId, startDay, endDay: dayStringAddDay(dayStringAddMonth(startDay), -1) };
  const bookings = useGetParkingBookingsQuery({ variables, fetchPolicy: 'network-only' });
  const zones = useGetParkingZoneWorkingDaysQuery({ variables, fetchPolicy: 'no-cache' });
  return {
    markedDays: getDaysWithBookings(bookings.data).flatMap(getMarkedDay),
    zonesByDay: zones.data?.getParkingZoneWorkingDays,
    isLoading: bookings.loading || zones.loading,
    hasFailed: Boolean(bookings.error || zones.error),
    retry: () => Promise.all([bookings.refetch(), zones.refetch()]).catch(() => undefined), // the queries say so
  };
};
