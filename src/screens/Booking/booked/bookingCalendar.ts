/*
 * Turns a booking into a calendar event and saves it once the user agrees. Start and end are read
 * on the building's clock and converted to instants, so the phone's own zone does not shift them.
 */
import { Alerts } from '~/components/alerts';
import { fromCondoClock } from '~/core/buildings';
import { addToCalendar, getCalendarPlace } from '~/core/calendar';
import { type BookingDateObject, resaTimeToDate } from '~/core/dates';
import { t } from '~/translations';
import type { Booking } from '../bookingTypes';

const getEvent = ({ condoId, title, message, startTime, endTime, endUTC, __resource: resource }: Booking) => {
  // `addHour` is set when `endUTC` is missing or 0: an end of 24:00 then becomes 01:00.
  const toInstant = (time: BookingDateObject, addHour = false) =>
    fromCondoClock(resaTimeToDate(time, addHour), condoId);
  return {
    title: title || resource?.name || '',
    start: toInstant(startTime),
    end: toInstant(endTime ?? startTime, !endUTC),
    location: getCalendarPlace(condoId),
    notes: [message, resource?.description].filter(Boolean).join('\n\n'),
  };
};

/** Asks first, and tells how it went. */
export const addResaToCalendar = (booking: Booking) =>
  Alerts.confirm(t('CONFIRM'), t('CALENDAR_CONFIRM'), () => addToCalendar(getEvent(booking), 'RESA_CALENDAR_SUCCESS'));
