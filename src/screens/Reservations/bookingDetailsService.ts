import { getTextForLang } from '~/core/texts';
import {
  type Booking,
  type BookingDetails,
  type DefaultContacts,
  getCondoDefaultContacts,
  getResourcesData,
  Reservation,
  readReservationDetails,
} from '~/screens/Booking';
import { VaubanGetIdentifiersByUserIds } from '~/server/oneShotQueries';

/** What the details of a booking stand on. */
export interface LoadedBooking {
  reservation: Booking;
  users: NonNullable<BookingDetails['usersData']>;
  /** In the user's language; empty when it isn't known. */
  resourceTypeName: string;
  /** Only managers need them. */
  defaultContacts: DefaultContacts | null;
  /** With what people open the doors of the resource, by their ids. */
  identifiers: Partial<Record<string, string>>;
}

const getResourceTypeName = async ({ resourceId, __resource }: Booking) => {
  const details = await getResourcesData('', resourceId);
  const type = details?.resourceTypeList?.find(({ key }) => key === __resource?.type);
  return getTextForLang({ ...type }, 'value-') ?? '';
};

const getIdentifiers = async ({ condoId, bookedFor, participants, vaubanReservationsData }: Booking) =>
  vaubanReservationsData
    ? VaubanGetIdentifiersByUserIds({ condoId, userIds: [...(bookedFor ? [bookedFor] : []), ...(participants ?? [])] })
    : {};

/** Null when there is no such booking. */
export const loadBooking = async (reservationId: string, isManager: boolean): Promise<LoadedBooking | null> => {
  const details = await readReservationDetails('', reservationId);
  if (!details) return null;
  const { reservation, usersData } = details;
  const [resourceTypeName, defaultContacts, identifiers] = await Promise.all([
    getResourceTypeName(reservation),
    isManager ? getCondoDefaultContacts(reservation.condoId) : null,
    getIdentifiers(reservation),
    // The screen reads its refund rules from the store.
    Reservation.data.creditEuroValue.getCreditsEurovalue(reservation.condoId).catch(() => undefined),
  ]);
  return { reservation, users: usersData ?? {}, resourceTypeName, defaultContacts, identifiers };
};
