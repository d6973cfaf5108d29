// The building reckons bookings with the application's own files. They are loaded in this way and order, since Node warns
// of TypeScript that it imports from a package without a type.
import { createRequire } from 'node:module';

const load = createRequire(import.meta.url);

export const { getBlockedSlots, getMinutesBetween, isOpenFrom, isOpenUntil, isSelectedSlotLocked } = load(
  '../../../src/screens/Booking/availability/openHours.ts',
) as typeof import('../../../src/screens/Booking/availability/openHours.ts');

export const { getPriceForDuration } = load(
  '../../../src/screens/Booking/prices/prices.ts',
) as typeof import('../../../src/screens/Booking/prices/prices.ts');
