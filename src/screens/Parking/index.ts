export { findDecisiveBooking, getStatusColor, getStatusLabel, Status } from './parkingBookings';
export { useBookings } from './useBookings';
