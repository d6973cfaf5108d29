import type { WeekdayId } from '~/core/dates';
import { dayjs } from '~/core/dates';
import type { AttachmentReference } from '~/server/attachments';
import { Meteor } from '~/server/meteor';
import { orderDayPattern } from '../recurSentence';

/** How an order repeats. It keeps what was chosen even while it doesn't. */
export interface OrderRecurrence {
  use_recurring_service: boolean;
  recurring_frequency: 'daily' | 'weekly' | 'monthly';
  /** Every so many months; -1 while nothing is typed. */
  recurring_frequency_nb: number;
  /** "exact": on the same day of the month; "aproximative": on the same weekday of the same week. */
  recurring_month: 'exact' | 'aproximative';
  recurring_days: WeekdayId[];
  /** "DD/MM/YYYY"; the empty text for none. */
  recurring_end_date: string;
  /** How often in all; -1 while nothing is typed. */
  recurring_occurence: number;
}

/** A line of the basket as it is ordered. Prices aren't sent: the server knows them. */
export interface MarketOrderRequest extends OrderRecurrence {
  pick_up: boolean;
  drop_off: boolean;
  delivered_by_staff: boolean;
  picked_up_by_staff: boolean;
  special_request: string;
  /** A whole number. */
  quantity: string;
  /** "DD/MM/YYYY" */
  day_selected: string | null;
  time_slot: string;
  useCredits: boolean;
  useCompanyTab: boolean;
  usePersoCredits: boolean;
  promoCode: string | null;
  filesId: AttachmentReference[];
}

/** Gives the line's id, or nothing when its slot is gone. `validateNow` books it without a checkout. */
export const saveItemToBasket = (
  condoId: string,
  serviceId: string,
  order: MarketOrderRequest,
  lineId: string | null,
  validateNow = false,
) => Meteor.call<string | null>('saveItemToBasket', serviceId, condoId, order, lineId, validateNow);

const halfDay = 12 * 60 * 60 * 1000;

/** The day of which a date is the midnight, on the building's clock or in UTC. */
const dayOfMidnight = (date: Date | string | number) =>
  new Date(new Date(date).getTime() + halfDay).toISOString().slice(0, 'YYYY-MM-DD'.length);

/** The days of a month ("YYYY-MM-...") on which a service is closed for once, as "YYYY-MM-DD". */
export const getClosedDates = async (serviceId: string, monthDay: string) => {
  const month = dayjs(monthDay).format('MM/YYYY');
  const dates = await Meteor.call<(Date | string | number)[] | null>('get-closed-dates', serviceId, month);
  return (dates ?? []).map(dayOfMidnight);
};

interface TimeSlot {
  /** Begins with "HH:mm". */
  slot: string;
  /** It is taken. */
  restricted?: boolean;
}

/** The slots of a day ("DD/MM/YYYY"); those of today that have passed are left out. */
export const getSlotsForDay = (serviceId: string, day: string, now = dayjs()) => {
  const start = dayjs(day, orderDayPattern);
  const isToday = start.isSame(now, 'day');
  const moment = isToday ? now : start;
  // The server reads the clock of this date in UTC.
  const reading = moment.utc(true).toDate();
  return Meteor.call<TimeSlot[]>('get-slots-for-day', reading, serviceId, isToday ? now.valueOf() : 0, false);
};

/** What the server says of a series. */
export interface SeriesCheck {
  occurences?: number;
  /** "DD/MM/YYYY" */
  endDate?: string;
  /** Why it can't be ordered: a slot is taken, say. */
  error?: string;
}

/** It ends on a day, or else after so many times. */
export const checkRecurringTimeslotAvailability = (
  serviceId: string,
  { day_selected, time_slot }: Pick<MarketOrderRequest, 'day_selected' | 'time_slot'>,
  rule: OrderRecurrence,
  end: { date: string; count: number },
) =>
  Meteor.call<SeriesCheck>(
    'checkRecurringTimeslotAvailability',
    serviceId,
    day_selected,
    time_slot,
    end.date,
    end.count,
    rule.recurring_frequency,
    Math.max(1, rule.recurring_frequency_nb),
    rule.recurring_month,
    rule.recurring_days,
  );
