export { default as AttendanceProvider } from './Context';
export { useAttendanceContext } from './Context/attendanceContext';
export { AttendanceCalendarWeek } from './components/AttendanceCalendarWeek';
export { AttendanceStatusImage } from './components/AttendanceStatusImage';
export { DeskBookingItem, type EmptyCardData } from './components/DeskBookingItem';
export { WidgetWrapper } from './components/WidgetWrapper';
export { createNewResa, getHourReservation, onPressItemResa } from './deskBooking';
export { useAttendanceMarketDays, useNeighbouringMonths } from './useMarkedDays';
