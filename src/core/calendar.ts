import { Alerts } from '~/components/alerts';
import { type CalendarEvent, CalendarRefused, saveCalendarEvent } from '~/platform/calendar';
import { t } from '~/translations';
import { Condo } from './buildings';
import { BuildInfo } from './config';

/** Where something takes place, as a calendar shows it: the building's address, and the place in it. */
export const getCalendarPlace = (condoId: string, place?: string) => {
  const { address = '', code = '', city = '' } = Condo.get(condoId).info ?? {};
  const building = address || code || city ? `${address} - ${code}, ${city}` : '';
  return [building, place].filter(Boolean).join(' - ');
};

/** Writes into the phone's calendar and tells the user how that went; the key's text takes a `name`. */
export const addToCalendar = async (event: CalendarEvent, successKey: string) => {
  try {
    await saveCalendarEvent(event);
    Alerts.standard(t('SUCCESS'), t(successKey, { name: event.title || event.location || '' }));
  } catch (error) {
    if (error instanceof CalendarRefused) {
      Alerts.standard(t('ERROR'), t('CALENDAR_PERMISSION_ERROR', { companyName: BuildInfo.NAME }));
    } else {
      console.warn('The calendar took no event', error);
      Alerts.standard(t('ERROR'), t('ERROR_OCCURED'));
    }
  }
};
