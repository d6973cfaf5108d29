import { dayjs, getWeekdayId, type WeekdayId, weekdayIds } from '~/core/dates';
import { getWeekdayName, orderDayPattern } from '../recurSentence';
import type { MarketService } from '../service';
import type { OrderDraft } from './orderRules';
import type { OrderRecurrence, SeriesCheck } from './orderService';

type OpenDays = MarketService['openedDays'];

const isOpenOn = (openedDays: OpenDays, id: WeekdayId) => Boolean(openedDays?.[id]?.length);

export const getClosedWeekdays = (openedDays: OpenDays) => weekdayIds.filter((id) => !isOpenOn(openedDays, id));

/** The weekdays on which a service is open, in the order in which its record has them. */
export const getDailyFrequency = (openedDays: OpenDays = {}) =>
  (Object.keys(openedDays) as WeekdayId[])
    .filter((id) => isOpenOn(openedDays, id))
    .map((_id) => ({ _id, label: getWeekdayName(_id) }));

/** Of a day as "DD/MM/YYYY". */
export const getWeekday = (day: string) => getWeekdayId(dayjs(day, orderDayPattern).toDate());

type Frequency = OrderRecurrence['recurring_frequency'];

export const changeFrequency = (
  recurring_frequency: Frequency,
  day: string,
  openedDays: OpenDays,
): Pick<OrderRecurrence, 'recurring_frequency' | 'recurring_days'> => {
  const days: Record<Frequency, WeekdayId[]> = {
    daily: getDailyFrequency(openedDays).map(({ _id }) => _id),
    weekly: [getWeekday(day)],
    monthly: [],
  };
  return { recurring_frequency, recurring_days: days[recurring_frequency] };
};

/** On all open days an order is a daily one. None at all is no choice. */
export const changeDays = (
  ids: WeekdayId[],
  { recurring_days }: Pick<OrderRecurrence, 'recurring_days'>,
  openedDays: OpenDays,
): Pick<OrderRecurrence, 'recurring_frequency' | 'recurring_days'> => {
  const days = ids.length > 0 ? ids : recurring_days;
  return {
    recurring_frequency: days.length === getDailyFrequency(openedDays).length ? 'daily' : 'weekly',
    recurring_days: days,
  };
};

/** A typed whole number above 0; -1 for anything else. */
const readCount = (text: string) => {
  const count = Number.parseInt(text, 10);
  return count > 0 ? count : -1;
};

const mostMonths = 12;
export const readInterval = (text: string) => Math.min(readCount(text), mostMonths);

const mostTimes = 999;
/** Nothing for a count that can't be: the field keeps what it has. */
export const readOccurrences = (text: string) => {
  const count = readCount(text);
  return count > mostTimes ? undefined : count;
};

/** What a series is checked for: a count, or else the day on which it ends. */
export type CheckRequest = { count: number } | { endDate: string; isByWeekday?: boolean };

/** After a change of the rule, what was given last stays: the count, or the day on which the series ends. */
export const getCheckAfter = (
  rule: OrderRecurrence,
  change: Partial<OrderRecurrence>,
  isCounted: boolean,
): CheckRequest => {
  const { recurring_end_date: endDate, recurring_occurence: count } = rule;
  if (!endDate || (isCounted && !change.recurring_end_date)) return { count: Math.max(1, count) };
  return { endDate, isByWeekday: change.recurring_month === 'aproximative' };
};

export const getCheckedEnd = (request: CheckRequest) => {
  const count = 'count' in request ? Math.max(0, request.count) : 0;
  return { count, date: count || !('endDate' in request) ? '' : request.endDate };
};

/** What the form takes over from the server's answer. */
export const applyCheck = (
  request: CheckRequest,
  { occurences, endDate }: SeriesCheck,
): Partial<Pick<OrderDraft, 'recurring_end_date' | 'recurring_occurence'>> => {
  if ('count' in request) return { recurring_occurence: request.count, recurring_end_date: endDate ?? '' };
  if (occurences === undefined) return {};
  // The first time isn't counted in the answer.
  return { recurring_occurence: occurences + 1 + (request.isByWeekday ? 1 : 0) };
};
