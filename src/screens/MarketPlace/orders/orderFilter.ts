import { openSelectList } from '~/components/selectOptions';
import { readDate } from '~/core/dates';
import { t } from '~/translations';
import type { OrderDateFilter } from '../mpMenuSub';
import type { MarketOrder } from '../order';

/** A moment as orders keep theirs: what the phone's clock reads, as if that were UTC. */
const toReading = (moment = readDate()) => moment.valueOf() + moment.utcOffset() * 60_000;

/** What "today" and "upcoming" mean, as long as a list is open. */
export const getDayTime = (now = readDate()) => ({
  todayInit: toReading(now.startOf('day')),
  todayEnd: toReading(now.endOf('day').startOf('second')),
  now: toReading(now.startOf('second')),
});
type DayTime = ReturnType<typeof getDayTime>;

type ExpectedOrder = Pick<MarketOrder, 'expectedDate' | 'endDurationAt' | 'use_time_slot'>;

/** Whether an order belongs to a choice of the filter. Only those with a slot are upcoming: the others are due at once. */
export const isInFilter = (order: ExpectedOrder, filter: OrderDateFilter, { todayInit, todayEnd, now }: DayTime) => {
  const { expectedDate, endDurationAt, use_time_slot: hasSlot } = order;
  if (typeof expectedDate !== 'number') return false;
  if (filter === 'today') return expectedDate >= todayInit && expectedDate <= todayEnd;
  if (filter === 'past') return expectedDate <= todayInit;
  return !filter || (hasSlot === true && Math.max(expectedDate, endDurationAt ?? 0) >= now);
};

/** Lets the user choose which orders are shown; pressing the chosen entry again shows all. */
export const openOrderFilter = (selected: OrderDateFilter, onSelect: (filter: OrderDateFilter) => void) =>
  openSelectList<Exclude<OrderDateFilter, ''>>({
    title: t('FILTER_BY'),
    selected,
    options: [
      { _id: 'upcoming', label: t('MARKETPLACE__UPCOMING') },
      { _id: 'today', label: t('MARKETPLACE__TODAYS_ORDERS') },
      { _id: 'past', label: t('MARKETPLACE__PAST_ORDERS') },
    ],
    onSelect,
  });
