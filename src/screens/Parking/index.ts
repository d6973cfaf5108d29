export { findDecisiveBooking, getStatusColor, Status } from './parkingBookings';
export { useBookings } from './useBookings';
