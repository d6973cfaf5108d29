import { type Building, type Row, table } from './building.mts';
import { condosWith } from './condos.mts';
import { dayAfter, today, workdayFrom } from './days.mts';
import { idOf } from './ids.mts';
import { peopleIn } from './people.mts';

export interface ParkingZone {
  id: string;
  name: string;
  description: string;
  openTime: number;
  closeTime: number;
  maxFutureBookingDays: number;
  workingDays: string[];
  availableSpaces: number;
  costPerDayCents: number;
  gates: { id: string; name: string }[];
}

const workdays = ['monday', 'tuesday', 'wednesday', 'thursday', 'friday'];

const zones: ParkingZone[] = [
  {
    id: 'courtyard',
    name: 'Courtyard',
    description: 'Open day and night',
    openTime: 0,
    closeTime: 24,
    maxFutureBookingDays: 60,
    workingDays: [...workdays, 'saturday', 'sunday'],
    availableSpaces: 20,
    costPerDayCents: 0,
    gates: [
      { id: 'ramp', name: 'Ramp' },
      { id: 'street', name: 'Street gate' },
    ],
  },
  {
    id: 'roof',
    name: 'Roof',
    description: 'Twelve places, two of them with a charger',
    openTime: 7,
    closeTime: 20,
    maxFutureBookingDays: 30,
    workingDays: workdays,
    availableSpaces: 12,
    costPerDayCents: 0,
    gates: [{ id: 'ramp', name: 'Ramp' }],
  },
  {
    id: 'yard',
    name: 'Yard',
    description: 'For motorbikes and small cars; the caretaker shows the way',
    openTime: 8,
    closeTime: 18,
    maxFutureBookingDays: 7,
    workingDays: workdays,
    availableSpaces: 4,
    costPerDayCents: 500,
    gates: [],
  },
];

/** A zone for one, which a neighbour has on one of the next working days. */
const canopy: ParkingZone = {
  id: 'canopy',
  name: 'Canopy',
  description: 'A single place out of the rain',
  openTime: 8,
  closeTime: 20,
  maxFutureBookingDays: 30,
  workingDays: workdays,
  availableSpaces: 1,
  costPerDayCents: 300,
  gates: [{ id: 'ramp', name: 'Ramp' }],
};
const neighbourDay = () => workdayFrom(3);

const brightlane = idOf('Brightlane House');

export const zonesIn = (condoId: string) => (condoId === brightlane ? [...zones, canopy] : zones);

/** The parking's operator has never heard of them. */
const strangers = [idOf('assistant@brightlane.test')];
export const isKnownToParking = (userId: string) => !strangers.includes(userId);

export interface Vehicle extends Row {
  userId: string;
  plate: string;
  fuelSource?: string | null;
  type?: string | null;
  details?: string | null;
  default: boolean;
}

export interface ParkingBooking extends Row {
  condoId: string;
  userId: string;
  zoneId: string;
  vehiclePlate: string;
  day: string;
  /** On the building's clock, as `08:00`; `00:00` ends the day. */
  startHour: string;
  endHour: string;
  status: 'pending' | 'approved' | 'admin_cancelled' | 'rejected' | 'cancelled' | 'released';
  /** When each gate was last opened. */
  openings?: Record<string, number>;
}

const occupant = idOf('occupant@brightlane.test');
const withoutVehicle = ['traveller', 'coordinator', 'newcomer'].map((name) => idOf(`${name}@brightlane.test`));
const colleague = idOf('colleague@brightlane.test');
/** They have a vehicle, and today still to book. */
const withoutBooking = [colleague, ...['everything', 'manager'].map((name) => idOf(`${name}@brightlane.test`))];

/** Of each building, those who drive to it. */
const driversIn = (building: Building, condoId: string) =>
  peopleIn(building, condoId)
    .filter(({ _id }) => isKnownToParking(_id) && !withoutVehicle.includes(_id))
    .slice(0, 6);

const plateOf = (userId: string) => {
  const number = Number.parseInt(userId.replace(/\D/g, '').slice(0, 4) || '7', 10);
  return userId === occupant ? 'BL12 ANE' : `LX${String(number % 90).padStart(2, '0')} OAK`;
};

const createVehicles = (building: Building): Vehicle[] => {
  const drivers = condosWith(building, 'parking').flatMap((condoId) => driversIn(building, condoId));
  return [...new Set(drivers.map(({ _id }) => _id))].map((userId) => ({
    _id: idOf(`car of ${userId}`),
    userId,
    plate: plateOf(userId),
    fuelSource: 'electric',
    type: 'car',
    default: userId !== colleague,
  }));
};
export const vehicles = table(createVehicles);

/** Whoever looks, and whenever, the occupant's space is theirs. */
const wholeDay = { zoneId: 'courtyard', startHour: '00:00', endHour: '00:00' };

/** What the occupant has asked for on the days around today. */
const history: [days: number, status: ParkingBooking['status']][] = [
  [-3, 'released'],
  [-2, 'admin_cancelled'],
  [-1, 'rejected'],
  [1, 'pending'],
  [2, 'cancelled'],
];

const createBookings = (building: Building): ParkingBooking[] =>
  condosWith(building, 'parking').flatMap((condoId) => {
    const bookingOf = (userId: string, day: string, rest: Partial<ParkingBooking> = {}): ParkingBooking => ({
      _id: idOf(`parking ${userId} ${condoId} ${day}`),
      condoId,
      userId,
      zoneId: 'roof',
      vehiclePlate: plateOf(userId),
      day,
      startHour: '08:00',
      endHour: '18:00',
      status: 'approved',
      ...rest,
    });
    const drivers = driversIn(building, condoId).map(({ _id }) => _id);
    const neighbour = drivers.find((userId) => userId !== occupant && !withoutBooking.includes(userId));
    return [
      ...drivers
        .filter((userId) => !withoutBooking.includes(userId))
        .map((userId) => bookingOf(userId, today(), userId === occupant ? wholeDay : {})),
      ...(drivers.includes(occupant)
        ? history.map(([days, status]) => bookingOf(occupant, dayAfter(today(), days), { status, zoneId: 'yard' }))
        : []),
      ...(neighbour && condoId === brightlane ? [bookingOf(neighbour, neighbourDay(), { zoneId: canopy.id })] : []),
    ];
  });
export const parkingBookings = table(createBookings);
