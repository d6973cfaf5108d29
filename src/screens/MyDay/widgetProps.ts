import type { BookedType } from './dayBookings';

/** What every widget of My Day is given. */
export interface WidgetProps {
  /** The selected day: its beginning on the phone's clock. */
  date: Date;
  /** Of My Day, which is told when it comes back into view. */
  componentId: string;
  /** The day's bookings are on their way. */
  loadingReservation: boolean;
  /** They were refused; this asks again. */
  retryReservation?: () => void;
  /** Unknown at first. */
  resourcesWithMap?: readonly BookedType[];
}
