/*
 * Publishes two paged lists of bookings: those that concern the caller, and for managers those of
 * the buildings. Both go through `list`, which keeps the bookings of the asked buildings that the
 * caller may see and then applies the search. `describe` adds the people and companies that the
 * shown bookings refer to, so a device can display them without asking again.
 */
import { type BookingSearch, searchBookings } from '../../building/bookings/bookingSearch.mts';
import { type Booking, bookings, canSeeBooking, isOwn } from '../../building/bookings/bookings.mts';
import { companies } from '../../building/companies.mts';
import { users } from '../../building/people.mts';
import { describeBooking } from '../describeBookings.mts';
import { describePeople } from '../describePerson.mts';
import type { Caller, Feature } from '../feature.mts';
import { condosOf, listOf, pagedPublications } from '../pagedLists.mts';
import { ServerError } from '../serverError.mts';

/** Bookings with their people, and these people's companies there. */
const describe = (caller: Caller, shown: Booking[]) => {
  const { building } = caller;
  const peopleOf = ({ bookedBy, bookedFor, participants, validatedBy = '' }: Booking) => [
    bookedBy,
    bookedFor,
    validatedBy,
    ...participants,
  ];
  // The company is the one that a person has in the building of the booking, so somebody with
  // companies in two buildings adds only the fitting one. Ids may repeat here and are made unique
  // below.
  const companyIds = shown.flatMap((booking) =>
    peopleOf(booking).flatMap((id) => building.get(users, id)?.companyByCondo?.[booking.condoId] ?? []),
  );
  return {
    reservations: shown.map((booking) => describeBooking(building, booking)),
    users: describePeople(caller, shown.flatMap(peopleOf)),
    companies: [...new Set(companyIds)].flatMap((id) => {
      // An id whose company no longer exists is left out.
      const company = building.get(companies, id);
      return company ? { _id: id, name: company.name } : [];
    }),
  };
};

const list = (caller: Caller, condoIds: string[], criteria: BookingSearch, isListed: (booking: Booking) => boolean) => {
  // What the caller may not see is removed before the search, so it cannot show in the results.
  const visible = caller.building
    .list(bookings)
    .filter((booking) => condoIds.includes(booking.condoId) && isListed(booking) && canSeeBooking(caller, booking));
  return listOf(
    searchBookings(caller.building, visible, criteria),
    (shown) => describe(caller, shown),
    ({ startUTC }) => ({ date: new Date(startUTC) }),
  );
};

const feature: Feature = {
  publications: pagedPublications({
    /** What somebody has booked, what is booked for them, and where they take part. */
    'myresa-feed': {
      list: (caller, value, criteria) => {
        const { _id } = caller.user;
        // Taking part is enough, even when somebody else made the booking.
        const isTheirs = (booking: Booking) => isOwn(booking, _id) || booking.participants.includes(_id);
        return list(caller, condosOf(caller, value), criteria, isTheirs);
      },
    },
    'resa-feed': {
      list: (caller, value, criteria) => {
        // The role is checked before the list is built. `canSeeBooking` still applies in `list`,
        // so the open condition below does not widen what a manager sees.
        if (caller.user.role !== 'manager') throw new ServerError(403, 'Only managers see what others have booked');
        return list(caller, condosOf(caller, value), criteria, () => true);
      },
    },
  }),
};
export default feature;
