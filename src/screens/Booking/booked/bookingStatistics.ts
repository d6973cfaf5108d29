import { StatsService } from '~/core/reports';
import type { Booking, BookingFormData } from '../bookingTypes';
import { getBookingDuration } from '../prices/priceSummary';
import type { Resource, ResourceDetails } from '../resourceTypes';

type Booked = Resource | ResourceDetails | null | undefined;

/** Filter 1 is the type of the resource, 2 the kind of payment. */
const getTags = (resource: Booked, targetId: string | undefined, payment?: string) => ({
  objectId: resource?._id,
  objectLabel: resource?.name,
  filters: { 1: resource?.type, ...(payment && { 2: payment }) },
  targetId,
});

/** The seconds for which all units of the resource are booked. */
const getBookTime = (
  booking: Pick<Booking | BookingFormData, 'startTime' | 'endTime' | 'quantity'>,
  resource: Booked,
) => (getBookingDuration(booking, resource ?? {}) / 1000) * (booking.quantity || 1);

const getBooker = ({ bookedBy, condoId }: Booking) => ({ userId: bookedBy ?? undefined, condoIds: [condoId] });

/** A booking has been made. */
export const setStatsAnalytics = (bookingId: string, form: BookingFormData, resource: Resource) => {
  const { condoId } = resource;
  const tags = getTags(resource, bookingId);
  const target = { userId: form.bookedFor, condoIds: [condoId] };
  StatsService.addRecord('resource.meanBookTime', { condoId, value: getBookTime(form, resource), tags }, target);
  StatsService.addRecord('resource.bookQty', { condoId, value: form.quantity, tags }, target);
};

/** A manager has recorded a payment. */
export const __updateStatsFromValidPayment = (booking: Booking) => {
  const { _id, condoId, __resource: resource, bookedFor, quantity, priceDetails } = booking;
  const record = { condoId, tags: getTags(resource, _id, 'outside'), user: { userId: bookedFor ?? undefined } };
  const price = (priceDetails ?? []).reduce((sum, { priceInclVat }) => sum + priceInclVat, 0);
  StatsService.addRecord('resource.meanBookTime', { ...record, value: getBookTime(booking, resource) });
  StatsService.addRecord('resource.bookPrice', { ...record, value: price / 100 });
  StatsService.addRecord('resource.bookQty', { ...record, value: quantity || 1 });
};

const addBooking = (booking: Booking, resource: Booked) => {
  const { _id, condoId, quantity } = booking;
  const record = { condoId, tags: getTags(resource, _id) };
  StatsService.addRecord('resource.bookQty', { ...record, value: quantity || 1 }, getBooker(booking));
  if (!resource) return;
  StatsService.addRecord(
    'resource.meanBookTime',
    { ...record, value: getBookTime(booking, resource) },
    getBooker(booking),
  );
};

/** A manager has validated a booking. */
export const __updateSendManagerActionStats = (booking: Booking) => addBooking(booking, booking.__resource);

/** A manager has rejected a booking and suggested another resource for it. */
export const __updateReservationRejectionSuggestionStats = (booking: Booking, suggested?: Booked) =>
  addBooking(booking, suggested);

/** A booking was cancelled, or rejected without a suggestion: it no longer counts. */
export const __updateCancelReservationStats = (booking: Booking) => {
  const { _id, condoId, resourceId, __resource } = booking;
  StatsService.removeRecord('resource', _id);
  StatsService.addRecord('resource.canceled', { condoId, tags: getTags(__resource, resourceId) }, getBooker(booking));
};
