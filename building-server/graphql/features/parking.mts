import { daysBetween, isWeekend, today } from '../days.mts';
import { answer, type Feature } from '../feature.mts';

const zone = {
  id: 'roof',
  name: 'Roof',
  description: 'Twelve places, two of them with a charger',
  openTime: 7,
  closeTime: 20,
  maxFutureBookingDays: 30,
  workingDays: ['monday', 'tuesday', 'wednesday', 'thursday', 'friday'],
  availableSpaces: 12,
  costPerDayCents: 0,
};
const vehicle = { id: 'car', plate: 'BL12 ANE', fuelSource: 'electric', type: 'car', details: '', default: true };

interface Period {
  startDay: string;
  endDay: string;
}

const feature: Feature = {
  getParkingUserId: answer((_: unknown, { user }) => ({ id: user._id })),
  getParkingVehicles: answer(() => [vehicle]),
  getParkingZoneWorkingDays: answer(({ startDay, endDay }: Period) =>
    daysBetween(startDay, endDay).map((date) => {
      const state = isWeekend(date) ? 'closed' : 'open';
      return { date, state, zones: [{ ...zone, state }] };
    }),
  ),
  getParkingBookings: answer(({ startDay, endDay }: Period) =>
    daysBetween(startDay, endDay).map((date) => ({
      date,
      bookings:
        date === today()
          ? [
              {
                id: `booking-${date}`,
                actions: ['cancel'],
                zoneId: zone.id,
                vehiclePlate: vehicle.plate,
                title: 'Roof, place 4',
                status: 'approved',
                startDtm: `${date}T08:00:00Z`,
                endDtm: `${date}T18:00:00Z`,
                gates: [{ id: 'ramp', name: 'Ramp' }],
              },
            ]
          : [],
    })),
  ),
};
export default feature;
