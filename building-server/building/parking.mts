import { type Building, type Row, table } from './building.mts';
import { condosWith } from './condos.mts';
import { today } from './days.mts';
import { idOf } from './ids.mts';
import { peopleIn } from './people.mts';

export const parkingZones = [
  {
    id: 'roof',
    name: 'Roof',
    description: 'Twelve places, two of them with a charger',
    openTime: 7,
    closeTime: 20,
    maxFutureBookingDays: 30,
    workingDays: ['monday', 'tuesday', 'wednesday', 'thursday', 'friday'],
    availableSpaces: 12,
    costPerDayCents: 0,
  },
  {
    id: 'yard',
    name: 'Yard',
    description: 'For motorbikes and small cars',
    openTime: 8,
    closeTime: 18,
    maxFutureBookingDays: 7,
    workingDays: ['monday', 'tuesday', 'wednesday', 'thursday', 'friday'],
    availableSpaces: 1,
    costPerDayCents: 500,
  },
];

export interface Vehicle extends Row {
  userId: string;
  plate: string;
  fuelSource?: string | null;
  type?: string | null;
  details?: string | null;
  default: boolean;
}

const createVehicles = (building: Building): Vehicle[] =>
  condosWith(building, 'parking')
    .flatMap((condoId) => peopleIn(building, condoId)[0] ?? [])
    .map(({ _id: userId }) => ({
      _id: idOf(`car of ${userId}`),
      userId,
      plate: 'BL12 ANE',
      fuelSource: 'electric',
      type: 'car',
      default: true,
    }));
export const vehicles = table(createVehicles);

export interface ParkingBooking extends Row {
  condoId: string;
  userId: string;
  zoneId: string;
  vehiclePlate: string;
  day: string;
  /** Hours of the building, as `08:00`. */
  startHour: string;
  endHour: string;
  status: 'approved' | 'cancelled' | 'released';
}

const createBookings = (building: Building): ParkingBooking[] =>
  condosWith(building, 'parking').flatMap((condoId) =>
    peopleIn(building, condoId)
      .slice(0, 5)
      .map(({ _id: userId }, place) => ({
        _id: idOf(`parking ${userId} ${condoId}`),
        condoId,
        userId,
        zoneId: 'roof',
        vehiclePlate: place === 0 ? 'BL12 ANE' : `LX${20 + place} OAK`,
        day: today(),
        startHour: '08:00',
        endHour: '18:00',
        status: 'approved',
      })),
  );
export const parkingBookings = table(createBookings);
