/*
 * Works out what a booking costs. Chosen services become lines priced from what the resource
 * offers, and the resource's own lines come from the application's price rules. Both kinds carry a
 * priceInclVat, which totalOf adds up and rounds once at the end, so fractions of a cent in the
 * lines don't add up to rounding errors. toPurchase puts that total into what the payment code
 * takes, so the booking must have its lines by then.
 */
import type { ExtraServicesSelection } from '../../../src/screens/Booking/resourceTypes.ts';
import type { Building } from '../building.mts';
import type { Purchase } from '../money/purchases.mts';
import { users } from '../people.mts';
import { Refusal } from '../refusal.mts';
import { type Asker, checkRight } from '../rights.mts';
import { getPriceForDuration } from './bookingRules.mts';
import { type Booking, bookings, isTakenFor, meet } from './bookings.mts';
import { type Range, refuse, toLocalDate } from './bookingTimes.mts';
import { type Resource, servicesOf } from './resources.mts';

/** The chosen services with their prices, as far as they are in stock while the booking lasts. */
export const orderServices = (
  asker: Asker,
  resource: Resource,
  selection: ExtraServicesSelection,
  booking: Booking,
  isFree: boolean,
): Booking['extraServices'] => {
  const { building } = asker;
  // A booking that isn't kept yet has no former services, so whatever it chooses counts as new.
  const former = building.get(bookings, booking._id)?.extraServices ?? {};
  const chosen = Object.entries(selection).flatMap(([id, choice]) => (choice?.quantity ? [{ id, ...choice }] : []));
  // The right is needed for more than before: with 2 booked until now, keeping 2 or going down to
  // 1 passes without it, while 3 asks for it.
  const isNew = chosen.some(({ id, quantity }) => quantity > (former[id]?.quantity ?? 0));
  if (isNew) checkRight(asker, resource.condoId, 'reservation.reserveOther');
  const offered = servicesOf(building, resource);
  // The booking itself is left out, or its own units would count against it when it is changed.
  const others = building
    .list(bookings)
    .filter((one) => one._id !== booking._id && isTakenFor(one, booking.bookedBy) && meet(one, booking));
  return Object.fromEntries(
    chosen.map(({ id, quantity, note }) => {
      const service = offered.find(({ _id }) => _id === id);
      if (!service) throw new Refusal('NOT_FOUND', 'No such service');
      // With a stock of 5 and two other bookings holding 2 each, inUse is 4, so 1 more passes and
      // 2 are refused.
      const inUse = others.reduce((sum, { extraServices }) => sum + (extraServices[id]?.quantity ?? 0), 0);
      if (!service.unlimited && inUse + quantity > service.quantity) throw refuse('RESA__OUT_OF_STOCK', 'Out of stock');
      const { name, category, photo, vat } = service;
      // A free booking keeps its service lines and quantities, at a price of 0.
      const unitPriceInclVat = isFree ? 0 : service.priceInclVat;
      const price = { vat, unitPriceInclVat, priceInclVat: unitPriceInclVat * quantity };
      // An empty note becomes undefined, and a long one is cut to 300 characters.
      return [id, { name, category, photo, quantity, ...price, note: note?.slice(0, 300) || undefined }];
    }),
  );
};

/** The lines of a resource's price; managers pay nothing. */
export const priceResource = (
  { priceList, openHours }: Resource,
  { start, end }: Range,
  quantity: number,
  role?: string,
) => {
  const range = { start: toLocalDate(start), end: toLocalDate(end) };
  try {
    const { pricesDetails } = getPriceForDuration(priceList, range, openHours, quantity, { role });
    // Periods that the rules return with a quantity of 0 are dropped, so a price of nothing can
    // give an empty list.
    return Object.entries(pricesDetails).flatMap(([period, line]) =>
      line.quantity > 0
        ? [
            {
              period: period as keyof typeof pricesDetails,
              quantity: line.quantity,
              priceInclVat: line.priceInclVat,
              priceExclVat: line.priceExclVat,
              unitPriceInclVat: line.unitPriceInclVat,
            },
          ]
        : [],
    );
  } catch {
    // Whatever the price rules throw ends up as this one refusal, which the application can
    // translate.
    throw refuse('RESA__RESOURCE_NOT_AVAILABLE_ON_SELECTED_RANGE', 'It has no price for this time');
  }
};

/** What the resource and the services cost, in cents. */
export const totalOf = ({ priceDetails, extraServices }: Pick<Booking, 'priceDetails' | 'extraServices'>) =>
  Math.round([...priceDetails, ...Object.values(extraServices)].reduce((sum, line) => sum + line.priceInclVat, 0));

/** The booking as something to pay for, by those whom it is for. */
export const toPurchase = (building: Building, booking: Booking, resource: Resource): [Asker, Purchase] => {
  const user = building.get(users, booking.bookedFor);
  if (!user) throw new Refusal('NOT_FOUND', 'No such user');
  const { _id, condoId, resourceId, title, startTime, promoCode } = booking;
  // A way to pay needs both the wish in the booking and the consent of the resource; acceptCredits
  // decides for both kinds of credits.
  const payWith = {
    credit: booking.payWithCredits && resource.acceptCredits,
    tab: booking.payWithCompanyTab && resource.canBeAddedToCompanyTab,
    persoCredits: booking.payWithPersoCredits && resource.acceptCredits,
  };
  const amount = totalOf(booking);
  const name = title || resource.name;
  // The asker is made from the person booked for, who may differ from the one who made the
  // booking.
  return [
    { building, user },
    { _id, condoId, itemId: resourceId, title: name, amount, day: startTime, payWith, promoCode },
  ];
};
