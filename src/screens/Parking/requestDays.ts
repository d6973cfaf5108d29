import { dayStringAddDay, dayStringToDate, getWeekdayId } from '~/core/dates';
import type { GetParkingZoneWorkingDaysQuery, ParkingZoneFragment } from '~/graphql';

type ZonesByDay = GetParkingZoneWorkingDaysQuery['getParkingZoneWorkingDays'];

/** Whether a space of the zone can be asked for on a day: one to come, on which it is open and already offered. */
export const isDayOffered = (
  day: string,
  today: string,
  zone: ParkingZoneFragment | undefined,
  zonesByDay: ZonesByDay | undefined,
) => {
  if (!zone || day <= today || day > dayStringAddDay(today, zone.maxFutureBookingDays ?? 0)) return false;
  const offered = zonesByDay?.find(({ date }) => date === day)?.zones ?? [];
  return (
    Boolean(zone.workingDays?.includes(getWeekdayId(dayStringToDate(day)))) && offered.some(({ id }) => id === zone.id)
  );
};
