/*
 * Builds a calendar event from an order and adds it only once the user has confirmed.
 */
import { Alerts } from '~/components/alerts';
import { addToCalendar, getCalendarPlace } from '~/core/calendar';
import { t } from '~/translations';
import type { MarketOrder } from '../order';
import { getEnd, getStart } from './orderTimes';

/** Asks first, and tells how it went. */
export const addOrderToCalendar = (order: MarketOrder) => {
  // The drop-off place is passed on only if `drop_off` is set, so a leftover location isn't used
  // otherwise.
  const event = {
    title: order.title,
    start: getStart(order).toDate(),
    end: getEnd(order).toDate(),
    location: getCalendarPlace(order.condoId, order.drop_off ? order.drop_off_location : undefined),
    notes: order.special_request ?? '',
  };
  Alerts.confirm(t('CONFIRM'), t('EVENT_BOOKING_CONFIRMATION'), () => addToCalendar(event, 'EVENT_CALENDAR_SUCCESS'));
};
