export {
  type BookingDateObject,
  convertDateObject,
  convertToCondoTz,
  convertToLocalTz,
  convertToUtcTz,
  createDateObject,
  getLocalReservationTimeString,
  isSameDay,
  moveClock,
  resaTimeToDate,
  setDateHoursMins,
} from './bookingTime';
export {
  BACKEND_DATE_FORMAT,
  BACKEND_DATE_TIME_FORMAT,
  BACKEND_TIME_FORMAT,
  createDovraDate,
  createDovraDateRound,
  getBuildingDay,
} from './buildingTime';
export { type DateInput, type Dayjs, dayjs, getUserTimezone, readDate, readText, setDefaultZone } from './dateLibrary';
export * from './dayStrings';
export { DateFormat, getLocalDate, getLocalDateWithFormat, nameOfDay, parseDate } from './displayDates';
export * from './eventDates';
export { displayHourFromString, getLocalHour, normalizeHour, setHour } from './hourTexts';
export * from './quarters';
export * from './ranges';
export { convertStringToDate, returnIsValidDate } from './serverTexts';
