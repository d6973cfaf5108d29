import { type Booking, bookings, isOwn } from '../bookings/bookings.mts';
import { resourceId } from '../bookings/resources.mts';
import { type Building, type Row, table } from '../building.mts';
import { condos, condosWith } from '../condos.mts';
import { idOf } from '../ids.mts';
import { peopleIn } from '../people.mts';
import { seal, unseal } from '../seals.mts';

/** A door with a lock of VeveviD's. */
interface VeveviDDoor extends Row {
  condoId: string;
  /** Whoever has booked this may enter for that time. */
  resourceId?: string;
  location: { name: string; address: { street?: string; zipCode?: string; streetComp: string } };
  /** It opens from afar; the others open in VeveviD's own application alone. */
  isRemote: boolean;
  /** Whoever tries finds it shut. */
  isBroken: boolean;
}

const entrance = 'Main entrance';
const cellar = 'Bicycle cellar';
const garage = 'Garage';

const doorExamples: { name: string; place: string; resource?: string; isRemote?: false; isBroken?: true }[] = [
  { name: entrance, place: 'Ground floor' },
  { name: cellar, place: 'Basement', isBroken: true },
  { name: garage, place: 'Basement', isRemote: false },
  { name: 'Harbour master’s office', place: 'Second floor', resource: 'Harbour master’s office' },
  { name: 'Lighthouse', place: 'Second floor', resource: 'Lighthouse' },
  { name: 'Stage door', place: 'Ground floor', resource: 'Turbine hall' },
];

const doorId = (name: string, condoId: string) => idOf(`VeveviD door ${name} ${condoId}`);

export const veveviDDoors = table<VeveviDDoor>((building) =>
  condosWith(building, 'vevevid').flatMap((condoId) => {
    const { address: street, code: zipCode } = building.get(condos, condoId)?.info ?? {};
    return doorExamples.map(({ name, place, resource, isRemote = true, isBroken = false }) => ({
      _id: doorId(name, condoId),
      condoId,
      resourceId: resource && resourceId(resource, condoId),
      location: { name, address: { street, zipCode, streetComp: place } },
      isRemote,
      isBroken,
    }));
  }),
);

/** What opens doors for somebody at any time: badges, which are its devices, and the phone. */
interface PermanentAccess extends Row {
  condoId: string;
  userId: string;
  devices: { tag: string }[];
  doorIds: string[];
}

const accessExamples = [
  { badges: ['Blue badge', 'Spare badge'], doors: [entrance, cellar, garage] },
  { badges: ['Garage badge'], doors: [garage] },
  { badges: [], doors: [entrance] }, // its badge was given back
];

/** Every occupant has them, managers none. */
export const permanentAccesses = table<PermanentAccess>((building) =>
  condosWith(building, 'vevevid').flatMap((condoId) =>
    peopleIn(building, condoId)
      .filter(({ role }) => role === 'occupant')
      .flatMap(({ _id: userId }) =>
        accessExamples.map(({ badges, doors }, place) => ({
          _id: idOf(`VeveviD access ${place} of ${userId} in ${condoId}`),
          condoId,
          userId,
          devices: badges.map((tag) => ({ tag })),
          doorIds: doors.map((door) => doorId(door, condoId)),
        })),
      ),
  ),
);

// Bookings

/** Doors open so many minutes before a booking begins. */
export const startMargin = 15;

export const doorsOfBooking = (building: Building, { condoId, resourceId }: Booking) =>
  building.list(veveviDDoors).filter((door) => door.condoId === condoId && door.resourceId === resourceId);

const isLetIn = (booking: Booking, userId: string) => isOwn(booking, userId) || booking.participants.includes(userId);

/** What isn't over yet of somebody's bookings behind such doors. */
export const listDoorBookings = (building: Building, userId: string, condoId: string) =>
  building
    .list(bookings)
    .filter((booking) => booking.condoId === condoId && isLetIn(booking, userId) && booking.endUTC > Date.now())
    .filter((booking) => booking.status === 'validated' && doorsOfBooking(building, booking).length > 0);

/** Nobody has a token before the badge of the booking is made. */
export const hasToken = ({ veveviDReservationStatus: status }: Booking) => !status?.hasError && !status?.isPending;

// Opening

interface Access {
  kind: 'permanent' | 'reservation';
  userId: string;
  condoId: string;
  /** Of the booking or the permanent access. */
  accessId: string;
}

/** The doors of an access, and whether it opens them at this moment; nothing for what isn't that person's. */
export const findAccess = (building: Building, { kind, userId, condoId, accessId }: Access) => {
  if (kind === 'permanent') {
    const access = building.get(permanentAccesses, accessId);
    if (access?.userId !== userId || access.condoId !== condoId) return undefined;
    const doors = building.list(veveviDDoors).filter(({ _id }) => access.doorIds.includes(_id));
    return { doors, isOpenNow: true };
  }
  const booking = building.get(bookings, accessId);
  if (booking?.condoId !== condoId || !isLetIn(booking, userId)) return undefined;
  const now = Date.now();
  const isWithin = booking.startUTC - startMargin * 60_000 <= now && now <= booking.endUTC;
  const isOpenNow = booking.status === 'validated' && hasToken(booking) && isWithin;
  return { doors: doorsOfBooking(building, booking), isOpenNow };
};

/** Says to VeveviD's own application who may open what. */
export const writeToken = (access: Access) => seal({ veveviD: access });

export const readToken = (token: string) => unseal(token)?.veveviD as Access | undefined;
