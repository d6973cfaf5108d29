import { condos } from '../../building/condos.mts';
import { daysBetween, isWeekend } from '../../building/days.mts';
import { newId } from '../../building/ids.mts';
import { type ParkingBooking, parkingBookings, parkingZones } from '../../building/parking.mts';
import { type Caller, refusal } from '../caller.mts';
import { answerWith, type Feature } from '../feature.mts';

/** The instant at which the building's clocks show this time. */
const instantOf = ({ building }: Caller, { condoId, day }: ParkingBooking, hour: string) => {
  const asUtc = new Date(`${day}T${hour}:00Z`);
  const timeZone = building.get(condos, condoId)?.info?.timezone;
  const shown = new Date(`${asUtc.toLocaleString('sv-SE', { timeZone }).replace(' ', 'T')}Z`);
  return new Date(2 * asUtc.getTime() - shown.getTime()).toISOString();
};

const describeBooking = (caller: Caller, booking: ParkingBooking) => {
  const { _id: id, zoneId, vehiclePlate, status } = booking;
  const startDtm = instantOf(caller, booking, booking.startHour);
  const hasBegun = new Date(startDtm) <= new Date();
  return {
    id,
    actions: status === 'approved' ? [hasBegun ? 'release' : 'cancel'] : [],
    zoneId,
    vehiclePlate,
    title: parkingZones.find((zone) => zone.id === zoneId)?.name,
    status,
    startDtm,
    endDtm: instantOf(caller, booking, booking.endHour),
    gates: [{ id: 'ramp', name: 'Ramp' }],
  };
};

const countTaken = ({ building }: Caller, condoId: string, zoneId: string, day: string) =>
  building
    .list(parkingBookings)
    .filter((one) => one.condoId === condoId && one.zoneId === zoneId && one.day === day && one.status === 'approved')
    .length;

/** Why a zone takes nobody on a day; null when it does. */
const findObstacle = (caller: Caller, condoId: string, zoneId: string, day: string) => {
  if (isWeekend(day)) return 'not_working_day';
  const places = parkingZones.find(({ id }) => id === zoneId)?.availableSpaces ?? 0;
  return countTaken(caller, condoId, zoneId, day) < places ? null : 'full';
};

const findBooking = ({ building, user }: Caller, { condoId, bookingId }: One) => {
  const booking = building.get(parkingBookings, bookingId);
  if (booking?.userId !== user._id || booking.condoId !== condoId) throw refusal('NOT_FOUND', 'No such booking');
  return booking;
};

interface Period {
  condoId: string;
  startDay: string;
  endDay: string;
}
interface One {
  condoId: string;
  bookingId: string;
}
type Request = Omit<ParkingBooking, '_id' | 'userId' | 'day' | 'status'> & { date: string };

const feature: Feature = {
  getParkingUserId: answerWith('parking.see', (_: { condoId: string }, { user }) => ({ id: user._id })),
  getParkingZoneWorkingDays: answerWith('parking.see', ({ condoId, startDay, endDay }: Period, caller) =>
    daysBetween(startDay, endDay).map((date) => {
      const zones = parkingZones.map((zone) => ({ ...zone, state: findObstacle(caller, condoId, zone.id, date) }));
      return { date, state: zones.every(({ state }) => state === 'full') ? 'full' : null, zones };
    }),
  ),
  getParkingBookings: answerWith('parking.see', ({ condoId, startDay, endDay }: Period, caller) => {
    const own = caller.building
      .list(parkingBookings)
      .filter((booking) => booking.userId === caller.user._id && booking.condoId === condoId);
    return daysBetween(startDay, endDay).map((date) => ({
      date,
      bookings: own.filter(({ day }) => day === date).map((booking) => describeBooking(caller, booking)),
    }));
  }),
  createParkingBooking: answerWith('parking.see', ({ date: day, ...request }: Request, caller) => {
    if (findObstacle(caller, request.condoId, request.zoneId, day)) throw refusal('PARKING__NO_SPOT_AVAILABLE');
    const booking = { ...request, _id: newId(), userId: caller.user._id, day, status: 'approved' as const };
    return describeBooking(caller, caller.building.put(parkingBookings, booking));
  }),
  cancelParkingBooking: answerWith('parking.see', (one: One, caller) => {
    const booking = findBooking(caller, one);
    const { actions } = describeBooking(caller, booking);
    if (actions.length === 0) throw refusal('BAD_REQUEST', 'Cancelled already');
    const status = actions.includes('release') ? 'released' : 'cancelled';
    return describeBooking(caller, caller.building.put(parkingBookings, { ...booking, status }));
  }),
  openParkingGateById: answerWith('parking.see', (one: One, caller) => {
    if (findBooking(caller, one).status !== 'approved') throw refusal('FORBIDDEN', 'Not a valid booking');
    return true;
  }),
};
export default feature;
