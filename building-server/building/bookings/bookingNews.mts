/*
 * Keeps a row for each person and booking with unread news, and counts these rows for two badges.
 * addBookingNews puts rows, readBookingNews removes them, and isOpen decides which badge a row
 * counts for.
 */
import { countBadge } from '../badges.mts';
import { type Building, type Row, table } from '../building.mts';
import type { Asker } from '../rights.mts';
import { type Booking, bookings, isOpen } from './bookings.mts';

/** What others have done with somebody's booking, until that person opens it. */
interface BookingNews extends Row {
  userId: string;
  bookingId: string;
}
const bookingNews = table<BookingNews>();

/**
 * Made from both ids, so further news about the same booking replaces the row and counts once.
 */
const newsId = (userId: string, bookingId: string) => `${userId} ${bookingId}`;

export const addBookingNews = (building: Building, userIds: string[], { _id: bookingId }: Booking) => {
  for (const userId of userIds) building.put(bookingNews, { _id: newsId(userId, bookingId), userId, bookingId });
};

export const readBookingNews = (building: Building, userId: string, bookingId: string) =>
  building.remove(bookingNews, newsId(userId, bookingId));

const countNews = (isCounted: (booking: Booking) => boolean) => (asker: Asker, condoId: string) =>
  asker.building
    .list(bookingNews)
    .filter(({ userId }) => userId === asker.user._id)
    .filter(({ bookingId }) => {
      // Rows whose booking is gone, over or in another condo stay in the table but don't count.
      const booking = asker.building.get(bookings, bookingId);
      return booking?.condoId === condoId && booking.endUTC > Date.now() && isCounted(booking);
    }).length;

countBadge('reservation', countNews(isOpen));
countBadge(
  'reservation_reject',
  countNews((booking) => !isOpen(booking)),
);
