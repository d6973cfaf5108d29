import type { ParkingZoneFragment } from '~/graphql';
import { createSender } from '~/server/sendOnce';
import { bookSpace, findSpaces } from './parkingService';
import { type Duration, getBookingWindow } from './parkingTimes';

interface Request {
  condoId: string;
  zone: ParkingZoneFragment;
  vehiclePlate: string;
  duration: Duration;
  days: readonly string[];
}

/**
 * Gives the function that asks for a space on each day, all at once, and once for each day however many presses that takes.
 * It gives the days that weren't booked, and why the first of them wasn't.
 */
export const createDayBooker = () => {
  const senders = new Map<string, ReturnType<typeof createSender<string>>>();
  return async ({ condoId, zone, vehiclePlate, duration, days }: Request) => {
    const bookDay = (day: string) => {
      const sendOnce = senders.get(day) ?? createSender<string>();
      senders.set(day, sendOnce);
      const variables = { condoId, zoneId: zone.id, vehiclePlate, ...getBookingWindow(day, zone, duration) };
      return sendOnce({
        choice: [zone.id, vehiclePlate, duration],
        send: () => bookSpace(variables).then(() => day),
        look: () => findSpaces(condoId, day),
        known: () => [], // only days without a space can be asked for
      });
    };
    const answers = await Promise.allSettled(days.map(bookDay));
    const refused = answers.flatMap((answer, position) =>
      answer.status === 'rejected' ? [{ day: days[position] ?? '', reason: answer.reason }] : [],
    );
    return { refusedDays: refused.map(({ day }) => day), reason: refused[0]?.reason as unknown };
  };
};
