/*
 * Plans card payments as plain transactions, without storing them. One half is derived from
 * bookings that are paid and have no reductions; the other gives a fixed history of credit
 * purchases to each occupant who passes isGuest, in buildings with a digital wallet. Both halves
 * go through toTransaction, which fills in the billing details and the reference. Dates of credit
 * purchases are counted back from today, so the history moves along with the calendar.
 */
import { totalOf } from '../bookings/bookingPrices.mts';
import { bookings } from '../bookings/bookings.mts';
import type { Building } from '../building.mts';
import { condosWith } from '../condos.mts';
import { atHour, dayAfter, today } from '../days.mts';
import { idOf } from '../ids.mts';
import { isGuest, peopleIn } from '../people.mts';
import { creditSettings, packId } from './credits.mts';
import { type Transaction, toTransaction } from './payments.mts';

/** Credits that were bought, in days before today: one of each status, and what was paid back. */
const purchases: { age: number; hour: number; pack: string; status: string; isCredit?: boolean }[] = [
  { age: 2, hour: 16.2, pack: 'A month of lunches', status: 'PENDING' },
  { age: 6, hour: 9.1, pack: 'Ten coffees', status: 'ERROR' },
  { age: 11, hour: 12.55, pack: 'A ream of paper', status: 'REFUSED' },
  { age: 11, hour: 12.6, pack: 'A ream of paper', status: 'CANCELED_REFUNDED' },
  { age: 19, hour: 10.4, pack: 'Meeting hours', status: 'PROCESSING' },
  { age: 27, hour: 14, pack: 'Ten coffees', status: 'UNPAID' },
  { age: 40, hour: 15.25, pack: 'Meeting hours', status: 'PAID', isCredit: true },
  { age: 41, hour: 8.75, pack: 'Meeting hours', status: 'PAID' },
  { age: 64, hour: 11, pack: 'Ten coffees', status: 'AUTHORISED' },
  { age: 96, hour: 17.5, pack: 'Ten coffees', status: 'SUCCESS' },
];

/**
 * Ids are built from age, hour, user and building, so two entries of the same age need different
 * hours: the two reams of paper differ by 12.55 and 12.6 alone.
 */
const planPurchases = (building: Building, condoId: string, userId: string): Transaction[] => {
  // A building without credit settings has no packs, so its users get no purchases here.
  const { packForm = [], vat = 0 } = building.get(creditSettings, condoId) ?? {};
  return purchases.flatMap(({ age, hour, pack: name, status, isCredit = false }) => {
    const pack = packForm.find(({ _id }) => _id === packId(name));
    // An empty list makes flatMap drop the entry, so a building that sells some of the packs gets
    // just the purchases of those.
    if (!pack) return [];
    // The amount stays in the unit of the pack's cost, while the product's price is a hundredth of
    // it: a cost of 1500 gives a price of 15.
    return toTransaction(building, {
      _id: idOf(`payment ${age} ${hour} of ${userId} in ${condoId}`),
      userId,
      condoId,
      date: atHour(dayAfter(today(), -age), hour),
      amount: pack.cost,
      isCredit,
      status,
      products: [{ name: 'COMPANIES__INVOICE_CREDITS', title: pack.name, quantity: 1, price: pack.cost / 100, vat }],
    });
  });
};

/** Every booking that was paid, and not by credits and tab, was paid by card. */
const planBookingPayments = (building: Building) =>
  building
    .list(bookings)
    .filter(({ paid, reductions }) => paid && !reductions)
    .map((booking) =>
      toTransaction(building, {
        _id: idOf(`payment of ${booking._id}`),
        userId: booking.bookedFor,
        condoId: booking.condoId,
        date: booking.createdAt,
        amount: totalOf(booking),
        status: 'AUTHORISED',
        reservationId: booking._id,
      }),
    );

/** What those who sign in have paid by card. */
export const planPayments = (building: Building) => [
  ...planBookingPayments(building),
  ...condosWith(building, 'digitalWallet').flatMap((condoId) =>
    peopleIn(building, condoId)
      .filter((user) => user.role === 'occupant' && isGuest(user))
      .flatMap(({ _id }) => planPurchases(building, condoId, _id)),
  ),
];
