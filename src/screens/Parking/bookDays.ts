import { CreateParkingBookingDocument, type ParkingZoneFragment } from '~/graphql';
import { ApolloClient } from '~/server/graphql';
import { type Duration, getBookingWindow } from './parkingTimes';

interface Request {
  condoId: string;
  zone: ParkingZoneFragment;
  vehiclePlate: string;
  duration: Duration;
  days: readonly string[];
}

/** Asks for a space on each day, all at once. Gives the days that weren't booked, and why the first of them wasn't. */
export const bookDays = async ({ condoId, zone, vehiclePlate, duration, days }: Request) => {
  const answers = await Promise.allSettled(
    days.map((day) =>
      ApolloClient.Client.mutate({
        mutation: CreateParkingBookingDocument,
        variables: { condoId, zoneId: zone.id, vehiclePlate, ...getBookingWindow(day, zone, duration) },
      }),
    ),
  );
  const refused = answers.flatMap((answer, position) =>
    answer.status === 'rejected' ? [{ day: days[position] ?? '', reason: answer.reason }] : [],
  );
  return { refusedDays: refused.map(({ day }) => day), reason: refused[0]?.reason as unknown };
};
