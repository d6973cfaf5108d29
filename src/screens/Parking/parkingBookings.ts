import type { ParkingBookingFragment } from '~/graphql';
import { color } from '~/theme';

export const Status = {
  pending: 'pending',
  approved: 'approved',
  admin_cancelled: 'admin_cancelled',
  rejected: 'rejected',
  cancelled: 'cancelled',
  released: 'released',
} as const;

const gray = { background: color.lightGray, dot: color.status.gray };
const yellow = { background: color.lightYellow, dot: color.status.yellow };
const green = { background: color.lightGreen, dot: color.status.green };
const red = { background: color.lightRed, dot: color.status.red };

const colors: Partial<Record<string, { background: string; dot: string }>> = {
  [Status.pending]: yellow,
  [Status.approved]: green,
  [Status.admin_cancelled]: red,
  [Status.rejected]: red,
};

export const getStatusColor = (status?: string | null) => colors[status ?? ''] ?? gray;

type Booking = Pick<ParkingBookingFragment, 'status'>;

/** What was cancelled or given back is listed nowhere. */
export const isVisible = ({ status }: Booking) => status !== Status.cancelled && status !== Status.released;

/** The booking by which a day goes: the first approved one, else the last that has a colour of its own. */
export const findDecisiveBooking = <One extends Booking>(bookings: readonly One[]) =>
  bookings.find(({ status }) => status === Status.approved) ??
  bookings.findLast(({ status }) => colors[status ?? ''] !== undefined);
