/*
 * Offers the methods around bookings: making, changing, viewing and listing them, deciding on
 * them, refunding and paying. The rules themselves live in the building's booking modules; the
 * code here checks the input, finds the booking and calls them. Once such a call has succeeded,
 * `tell` notifies the people concerned and `note` writes the history. A call that throws therefore
 * leaves no news behind.
 */
import { countBadge } from '../../building/badges.mts';
import { confirmByLetter, remakeBadge } from '../../building/bookings/bookingCheckIn.mts';
import {
  cancelBooking,
  cancelSeries,
  checkEditable,
  isValidator,
  listToValidate,
  payByReductions,
  recordPayment,
  rejectBooking,
  resourceOf,
  validateBooking,
} from '../../building/bookings/bookingDecisions.mts';
import { planBookings } from '../../building/bookings/bookingFixtures.mts';
import { addBookingNews, readBookingNews } from '../../building/bookings/bookingNews.mts';
import { book, changeBooking } from '../../building/bookings/bookingOrders.mts';
import { cancelWithRefund, offerRefund } from '../../building/bookings/bookingRefunds.mts';
import { listCalendar } from '../../building/bookings/bookingSlots.mts';
import {
  type Booking,
  bookings,
  canSeeBooking,
  changedDays,
  isBookingManager,
  isOn,
  isOnlooker,
  isOpen,
  isOwn,
  toReading,
} from '../../building/bookings/bookings.mts';
import { resources } from '../../building/bookings/resources.mts';
import { zoneOf } from '../../building/condos.mts';
import { readClock } from '../../building/days.mts';
import { wordsFor } from '../../building/examples.mts';
import { addHistory } from '../../building/history.mts';
import type { Refund } from '../../building/money/purchases.mts';
import { notify } from '../../building/notifications.mts';
import { managersIn } from '../../building/people.mts';
import { checkRight } from '../../building/rights.mts';
import { bookingForm } from '../bookingForm.mts';
import { describeBooking } from '../describeBookings.mts';
import { describePeople } from '../describePerson.mts';
import { type Caller, type Feature, method, openMethod, publication } from '../feature.mts';
import { ServerError } from '../serverError.mts';
import { anything, date, flag, list, oneOf, optional, record, type Shape, text } from '../shapes.mts';

bookings.bring(planBookings);

// The counter shows how many bookings in the building await an answer from the person who asks.
countBadge('reservation_pending', (asker, condoId) => listToValidate(asker, condoId).length);

/**
 * The cast ties this check to `Refund`, but the compiler does not compare them fully, so a change
 * of that type has to be repeated here. Amounts arrive as text.
 */
const refundData = optional(
  record({
    isPerso: optional(flag),
    credits: optional(list(record({ amount: text, forResources: list(record({ id: text })) }))),
    tab: optional(record({ amount: text })),
  }),
) as Shape<Refund | null | undefined>;

/**
 * An unknown booking gives 404 and one that the caller may not see gives 403. Methods that act on
 * a booking by its id get it from here.
 */
const find = (caller: Caller, id: string) => {
  const booking = caller.building.get(bookings, id);
  if (!booking) throw new ServerError(404, 'Booking not found');
  if (!canSeeBooking(caller, booking)) throw new ServerError(403, 'Not your booking');
  return booking;
};

type Words = Record<'en' | 'fr', string>;
/**
 * The keys double as the kinds that `tell` accepts. Three of them equal the statuses that a device
 * can set, so a status can be passed on as it is. `satisfies` demands both languages for each
 * entry while keeping the exact keys.
 */
const news = {
  made: { en: 'A booking for you', fr: 'Une réservation pour vous' },
  invited: { en: 'You are invited', fr: 'Vous êtes invité·e' },
  asked: { en: 'A booking awaits your answer', fr: 'Une réservation attend votre réponse' },
  changed: { en: 'Your booking has changed', fr: 'Votre réservation a changé' },
  validated: { en: 'Your booking is confirmed', fr: 'Votre réservation est confirmée' },
  rejected: { en: 'Your booking was refused', fr: 'Votre réservation a été refusée' },
  cancelled: { en: 'Your booking was cancelled', fr: 'Votre réservation a été annulée' },
} satisfies Record<string, Words>;

/**
 * An empty title counts as none, hence `||`. The name of the resource takes its place, or an empty
 * text when the resource is gone.
 */
const titleOf = ({ building }: Caller, booking: Booking) =>
  booking.title || (building.get(resources, booking.resourceId)?.name ?? '');

/** `notify` leaves out whoever caused it. */
const tell = (caller: Caller, userIds: string[], booking: Booking, what: keyof typeof news) => {
  const { _id: postId, condoId } = booking;
  const words = wordsFor<string>(caller.building, condoId, news[what]);
  const text = `${words}: ${titleOf(caller, booking)}`;
  notify(caller, userIds, { type: 'reservation', path: 'details', postId, condoId }, text);
  // `addBookingNews` is not told who the caller is, so the caller has to be taken out here.
  const others = userIds.filter((id) => id !== caller.user._id);
  // What awaits an answer has a counter of its own.
  if (what !== 'asked') addBookingNews(caller.building, others, booking);
};

const note = (
  caller: Caller,
  booking: Booking,
  action: 'newResa' | 'newReservation' | 'acceptedResa' | 'rejectedResa',
) =>
  addHistory(caller, {
    condoId: booking.condoId,
    module: 'reservation',
    modulePostId: booking._id,
    action,
    detail: titleOf(caller, booking),
  });

const tellValidators = (caller: Caller, booking: Booking) => {
  const { building } = caller;
  const resource = resourceOf(building, booking);
  // Each manager is put in the place of the caller, so the question is whether they could
  // validate, not whether the present caller could.
  const validators = managersIn(building, booking.condoId).filter((user) => isValidator({ building, user }, resource));
  tell(
    caller,
    validators.map(({ _id }) => _id),
    booking,
    'asked',
  );
};

/**
 * Somebody who books for themselves appears in both fields but is to be told once.
 */
const ownersOf = ({ bookedBy, bookedFor }: Booking) => [...new Set([bookedBy, bookedFor])];

/** Their own bookings, or the building's for managers, from the first. */
const listBookings = (isListed: (booking: Booking, day: unknown) => boolean, isManagers = false) =>
  method([anything, anything], (caller, condoId, day) =>
    caller.building
      .list(bookings)
      .filter((booking) => !condoId || booking.condoId === condoId)
      .filter((booking) => (isManagers ? isBookingManager(caller, booking.condoId) : isOwn(booking, caller.user._id)))
      .filter((booking) => canSeeBooking(caller, booking) && isListed(booking, day))
      .sort((one, other) => one.startUTC - other.startUTC)
      .map((booking) => describeBooking(caller.building, booking)),
  );

/**
 * The end decides, not the start: at 10:30 an open booking from 10:00 to 11:00 is still upcoming.
 * One that is no longer open falls into the history, even when its time lies ahead.
 */
const isUpcoming = (booking: Booking) => isOpen(booking) && booking.endUTC > Date.now();

const feature: Feature = {
  publications: {
    'calendar-days-feed': publication([text], ({ building, user }, condoId) => ({
      reservationCalendarDay: user.condos.includes(condoId)
        ? building.list(changedDays).filter((days) => days.condoId === condoId)
        : [],
    })),
  },
  methods: {
    'book-resource': method([text, text, bookingForm], (caller, resourceId, condoId, form) => {
      checkRight(caller, condoId, 'reservation.see');
      const resource = caller.building.get(resources, resourceId);
      // The right was checked for `condoId`, so the resource has to belong to that building. A
      // resource that does not exist fails the same comparison.
      if (resource?.condoId !== condoId) throw new ServerError(404, 'Resource not found');
      const booking = book(caller, resource, form);
      // Being pending is not enough, the booking must also need validation. Only then are the
      // validators asked, and the history records a request instead of a finished booking.
      const awaitsValidation = booking.status === 'pending' && booking.needValidation;
      note(caller, booking, awaitsValidation ? 'newReservation' : 'newResa');
      if (awaitsValidation) tellValidators(caller, booking);
      tell(caller, [booking.bookedFor], booking, 'made');
      tell(caller, booking.participants, booking, 'invited');
      return booking._id;
    }),
    'edit-booking': method([text, bookingForm, optional(flag)], (caller, id, form, isForAll) => {
      const before = find(caller, id);
      checkEditable(caller, before);
      // Without the flag only this booking is changed.
      const booking = changeBooking(caller, resourceOf(caller.building, before), before, form, isForAll ?? false);
      tell(caller, ownersOf(booking), booking, 'changed');
      // Only those who were added get an invitation: when the participants go from a and b to b
      // and c, only c is invited.
      const invited = booking.participants.filter((userId) => !before.participants.includes(userId));
      tell(caller, invited, booking, 'invited');
      return booking._id;
    }),
    'get-book-details': method([optional(text), text], (caller, _, id) => {
      // An unknown id gives null here, whereas `find` would throw. A booking that exists but is
      // not visible to the caller still ends in the 403 of `find` below.
      const booking = caller.building.get(bookings, id);
      if (!booking) return null;
      const { bookedBy, bookedFor, participants, validatedBy = '' } = find(caller, id);
      // Opening the details marks the news about this booking as read for the caller. It comes
      // after `find`, so a refused caller changes nothing.
      readBookingNews(caller.building, caller.user._id, id);
      const people = describePeople(caller, [bookedBy, bookedFor, ...participants, validatedBy]);
      return {
        reservation: {
          ...describeBooking(caller.building, booking),
          // Devices offer every manager to change it, unless this says no.
          disableEdit: booking.disableEdit || isOnlooker(caller, booking),
        },
        usersData: Object.fromEntries(people.map((person) => [person._id, person])),
        rating: null,
      };
    }),
    'get-calendar-book': method(
      [date, date, text, optional(text), list(text)],
      (caller, start, end, condoId, excludedId, resourceIds) => {
        checkRight(caller, condoId, 'reservation.see');
        const { building } = caller;
        const read = (moment: Date) => readClock(moment.getTime(), zoneOf(building, condoId));
        // Resources of other buildings are dropped silently, because the right was checked for
        // this building alone.
        const asked = resourceIds.filter((id) => building.get(resources, id)?.condoId === condoId);
        // The start is moved back to the beginning of its day on the building's clock: a reading
        // of 90,000,000 ms loses the remainder of 3,600,000 and becomes 86,400,000. The end stays
        // as asked.
        const first = read(start);
        return listCalendar(caller, asked, { start: first - (first % 86_400_000), end: read(end) }, excludedId);
      },
    ),
    update_reservation_status: method(
      [
        text,
        oneOf(['validated', 'rejected', 'cancelled'] as const),
        optional(text),
        optional(text),
        anything,
        refundData,
      ],
      (caller, id, status, message, suggestedId, _, given) => {
        const before = find(caller, id);
        // The decisions are wrapped in functions so that only the chosen one runs. Refund data
        // counts only for a rejection, which then goes through `cancelWithRefund`. An empty
        // message is passed on as undefined.
        const decide = {
          validated: () => validateBooking(caller, before, suggestedId),
          rejected: () =>
            given
              ? cancelWithRefund(caller, before, { note: message || undefined, isRejection: true, given })
              : rejectBooking(caller, before, message || undefined),
          cancelled: () => cancelBooking(caller, before, message || undefined),
        };
        const booking = decide[status]();
        tell(caller, ownersOf(booking), booking, status);
        // A cancellation is told to the owners but gets no entry in the history here.
        if (status !== 'cancelled') note(caller, booking, status === 'validated' ? 'acceptedResa' : 'rejectedResa');
        return true;
      },
    ),
    'cancel-recurring-book': method([text, optional(text)], (caller, id, message) => {
      // A series can hold many bookings, yet the owners hear of the first one only, so they get a
      // single message. When nothing was cancelled nobody is told, and the answer is still true.
      const [booking] = cancelSeries(caller, find(caller, id), message || undefined);
      if (booking) tell(caller, ownersOf(booking), booking, 'cancelled');
      return true;
    }),
    'reservation-can-be-refunded': method([text], (caller, id) => offerRefund(caller, find(caller, id))),
    'cancel-paid-reservation': method(
      [text, optional(text), refundData, optional(flag)],
      (caller, id, message, given, isRejection) => {
        // A missing flag means a cancellation. The choice also decides which words the owners get
        // and whether the history records a rejection.
        const isRejected = isRejection ?? false;
        const options = { note: message || undefined, isRejection: isRejected, given };
        const booking = cancelWithRefund(caller, find(caller, id), options);
        tell(caller, ownersOf(booking), booking, isRejected ? 'rejected' : 'cancelled');
        if (isRejected) note(caller, booking, 'rejectedResa');
        return true;
      },
    ),
    'validate-free-book-after-reductions': method([text], (caller, id) => {
      payByReductions(caller, find(caller, id));
      return true;
    }),
    'validate-inside-payment': method([text], (caller, id) => {
      // Payments inside and outside are recorded in the same way; the two methods differ in name
      // only.
      recordPayment(caller, find(caller, id));
      return true;
    }),
    'validate-outside-payment': method([text], (caller, id) => {
      recordPayment(caller, find(caller, id));
      return true;
    }),
    /** From a link, whoever is signed in. */
    'confirm-reservation-with-no-occupation': openMethod([text], ({ building }, letterId) =>
      confirmByLetter(building, letterId),
    ),
    'WR-replay-call-for-reservation': method([text], (caller, id) => {
      remakeBadge(caller.building, find(caller, id));
      return true;
    }),
    'get-book-list-upcoming': listBookings(isUpcoming),
    'get-book-list-history': listBookings((booking) => !isUpcoming(booking)),
    'get-book-list-for-day': listBookings((booking, day) => {
      // A value with year, month and day stands for the start of that day, as its time is set to
      // '00:00'. Anything else, such as a missing day, falls back to the present moment.
      const asked = record({ year: anything, month: anything, day: anything })(day)
        ? toReading({ ...(day as Booking['startTime']), time: '00:00' })
        : Date.now();
      return isOn(booking, asked);
    }),
    'get-book-list-for-upcoming-manage': listBookings(isUpcoming, true),
    'check-rental-book-exists': method([anything], () => false),
  },
};
export default feature;
