import { type BookingDateObject, moveClock, readDate, resaTimeToDate } from '~/core/dates';
import type { VeveviDReservation } from './vevevidService';

// `now` reads the building's clock, as the times of bookings do.

const isPast = (date: BookingDateObject, now: Date) => resaTimeToDate(date) <= now;

/** `margin` is in minutes. */
const isOpenedNow = (startTime: BookingDateObject, endTime: BookingDateObject, margin: number, now: Date) =>
  moveClock(resaTimeToDate(startTime), -margin) <= now && now <= resaTimeToDate(endTime);

/** Whether a booking opens its doors; without doors it never does. */
export const canUnlock = ({ startTime, endTime, devices }: VeveviDReservation, now: Date) => {
  const [device] = Object.values(devices ?? {});
  return device !== undefined && isOpenedNow(startTime, endTime, device.startMargin ?? 0, now);
};

interface BookingDay {
  key: string;
  title: string;
  data: VeveviDReservation[];
}

/** What isn't over, day by day, the next one first. */
export const bookingList = (reservations: readonly VeveviDReservation[], now: Date): BookingDay[] => {
  const days = new Map<string, BookingDay>();
  const coming = reservations.filter(({ endTime }) => !isPast(endTime, now));
  for (const reservation of coming.sort((one, other) => one.startUTC - other.startUTC)) {
    const { day, month, year } = reservation.startTime;
    const key = `${year}-${month}-${day}`;
    const title = readDate(new Date(year, month - 1, day)).format('dddd, DD MMMM YYYY');
    const group = days.get(key) ?? { key, title, data: [] };
    group.data.push(reservation);
    days.set(key, group);
  }
  return [...days.values()];
};
