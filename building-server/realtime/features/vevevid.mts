/*
 * Lists doors and accesses, and answers whether a door opens for the caller. An access is either a
 * permanent badge or a booking, and the two kinds share the same handlers, built once for each.
 * Both the door list and the opening first check the caller and then look the access up again, so
 * nothing is remembered between the calls.
 */
import { bookings } from '../../building/bookings/bookings.mts';
import { resources } from '../../building/bookings/resources.mts';
import {
  doorsOfBooking,
  findAccess,
  hasToken,
  listDoorBookings,
  permanentAccesses,
  startMargin,
  veveviDDoors,
  writeToken,
} from '../../building/doors/vevevid.mts';
import { checkRight } from '../../building/rights.mts';
import { describePeople } from '../describePerson.mts';
import { type Caller, type Feature, method } from '../feature.mts';
import { ServerError } from '../serverError.mts';
import { text } from '../shapes.mts';

/**
 * The user's id arrives as an argument, so it is compared with the signed-in caller; even somebody
 * with the right cannot act for another person.
 */
const checkCaller = (caller: Caller, userId: string, condoId: string) => {
  checkRight(caller, condoId, 'vevevid.see');
  if (userId !== caller.user._id) throw new ServerError(403, 'Doors open for the people themselves');
};

/**
 * Taken from `findAccess` itself, so the kinds of access cannot drift apart from what it accepts.
 */
type Access = Parameters<typeof findAccess>[1];

const find = (caller: Caller, access: Access) => {
  // Checked before the search, so a caller asking for somebody else gets 403 whether or not the
  // access exists.
  checkCaller(caller, access.userId, access.condoId);
  const found = findAccess(caller.building, access);
  if (!found) throw new ServerError(404, 'Access not found');
  return found;
};

const listAccessPoints = (kind: Access['kind']) =>
  method([text, text, text], (caller, userId, condoId, accessId) => {
    const access = { kind, userId, condoId, accessId };
    const { doors } = find(caller, access);
    // For a reservation `accessId` is the booking's id. When no booking has the id, the check for
    // a token is skipped.
    const booking = caller.building.get(bookings, accessId);
    if (booking && !hasToken(booking)) {
      throw new ServerError('no token found in veveviD informations', 'The access badge was not made');
    }
    // Doors that cannot be opened remotely are left out here, and `openDoor` reports them as not
    // found.
    const remoteDoors = doors.filter(({ isRemote }) => isRemote);
    return { access: remoteDoors.map(({ _id, location }) => ({ _id, location })), token: writeToken(access) };
  });

const openDoor = (kind: Access['kind']) =>
  method([text, text, text, text], (caller, userId, condoId, accessId, doorId) => {
    const { doors, isOpenNow } = find(caller, { kind, userId, condoId, accessId });
    const door = doors.find(({ _id, isRemote }) => _id === doorId && isRemote);
    if (!door) throw new ServerError(404, 'Door not found');
    // A broken door, or an access outside its time, gives false; errors are kept for doors and
    // accesses that are not there.
    return isOpenNow && !door.isBroken;
  });

/** VeveviD's doors, which open for the badges of occupants and for the time of a booking. */
const feature: Feature = {
  methods: {
    'WR_building-devices': method([text], (caller, condoId) => {
      checkRight(caller, condoId, 'vevevid.see');
      return caller.building.list(veveviDDoors).filter((door) => door.condoId === condoId);
    }),
    'WR-get-user-permanent-access': method([text, text], (caller, userId, condoId) => {
      checkCaller(caller, userId, condoId);
      const own = caller.building
        .list(permanentAccesses)
        .filter((access) => access.userId === userId && access.condoId === condoId);
      // Keyed by the access's own id, which devices send back as `accessId` to list or open its
      // doors.
      return { device: Object.fromEntries(own.map(({ _id, devices }) => [_id, devices])) };
    }),
    'WR-get-user-reservations': method([text], (caller, condoId) => {
      checkRight(caller, condoId, 'vevevid.see');
      const { building, user } = caller;
      const own = listDoorBookings(building, user._id, condoId);
      // One person may have booked several of these; keying `usersData` by id leaves each of them
      // in it once.
      const bookers = describePeople(
        caller,
        own.map(({ bookedBy }) => bookedBy),
      );
      // `participantsCount` is the larger of the stored number and the people named, the booker
      // included: a stored 2 with two participants and one external gives 4. A booking without a
      // title takes its resource's name.
      return {
        reservations: own.map((booking) => ({
          reservationId: booking._id,
          title: booking.title || (building.get(resources, booking.resourceId)?.name ?? ''),
          startUTC: booking.startUTC,
          startTime: booking.startTime,
          endTime: booking.endTime,
          bookedBy: booking.bookedBy,
          participantsCount: Math.max(
            booking.participantsCount,
            1 + booking.participants.length + booking.externalParticipants.length,
          ),
          devices: Object.fromEntries(doorsOfBooking(building, booking).map(({ _id }) => [_id, { startMargin }])),
        })),
        usersData: Object.fromEntries(bookers.map((person) => [person._id, person])),
      };
    }),
    'WR-permanent-token-access-points': listAccessPoints('permanent'),
    'WR-reservation-token-access-points': listAccessPoints('reservation'),
    'WR-open-permanent-device': openDoor('permanent'),
    'WR-open-reservation-device': openDoor('reservation'),
  },
};
export default feature;
