import { getLocalHour, integerAsTwoDigits, readDate, readText } from '~/core/dates';
import { toWord } from '~/core/texts';
import { t } from '~/translations';
import type { MarketOrder } from '../order';
import { orderDayPattern } from '../recurSentence';
import type { MarketService } from '../service';

type Slot = Pick<MarketOrder, 'day_selected' | 'time_slot' | 'time_slot_duration' | 'time_slot_scale'>;

/** When an order is due on the phone's clock: its day, at its hour if it has one. */
export const getStart = ({ day_selected: day, time_slot: hour }: Slot) => {
  if (!day) return readDate(null);
  return hour ? readText(`${day} ${hour}`, `${orderDayPattern} HH:mm`) : readText(day, orderDayPattern);
};

const minutesOfDay = 24 * 60;

/** In minutes. */
const getLength = ({ time_slot_duration: duration, time_slot_scale: scale }: Slot, isExact = false) => {
  const count = isExact ? Number(duration) : Number.parseInt(`${duration}`, 10);
  return (count || 0) * (scale === 'days' ? minutesOfDay : scale === 'hours' ? 60 : 1);
};

export const getEnd = (slot: Slot) => getStart(slot).add(getLength(slot), 'minute');

/** The hour at which a slot ends. Its length is cut to whole units, unless it is to be exact. */
export const getEndTime = (slot: Slot, isExact?: boolean) => {
  const [hour = 0, minute = 0] = (slot.time_slot ?? '').split(':').map(Number);
  const end = Math.round(hour * 60 + minute + getLength(slot, isExact)) % minutesOfDay;
  return getLocalHour([Math.floor(end / 60), end % 60].map(integerAsTwoDigits).join(':'));
};

/** "09:00 - 10:30" */
export const getHours = (slot: Slot, isExact?: boolean) =>
  `${getLocalHour(slot.time_slot)} - ${getEndTime(slot, isExact)}`;

type DueOrder = Slot & Pick<MarketOrder, 'archivedAt' | 'validatedAt' | 'use_time_slot'>;

/** An order without a slot is due as soon as it is placed; one that was served, or isn't placed yet, never. */
const getDue = (order: DueOrder) => {
  if (order.archivedAt || !order.validatedAt) return undefined;
  return order.use_time_slot ? getStart(order) : readDate(order.validatedAt);
};

export const isOnTime = (order: DueOrder, now = readDate()) => getDue(order)?.isBefore(now, 'minute') === false;

/** How long an order has been overdue; nothing for one that isn't. */
export const getDueTime = (order: DueOrder, now = readDate()) => {
  const due = getDue(order);
  if (!due?.isBefore(now, 'minute')) return '';
  const minutes = now.diff(due.startOf('minute'), 'minute');
  const days = Math.floor(minutes / minutesOfDay);
  if (days > 3) return t('OUTDATED');
  const parts: [number, string][] = days
    ? [[days, toWord(t('DAY_S'))]]
    : [
        [Math.floor(minutes / 60), t('HOURS')],
        [minutes % 60, t('MINUTES')],
      ];
  const elapsed = parts.filter(([count]) => count > 0).map(([count, unit]) => `${count} ${unit}`);
  return `${t('DUE_LONG')}${elapsed.join(' ')}${t('DATES_AGO')}`;
};

/** An order without a slot lasts all day; one without a day has begun. */
export const hasStarted = ({ use_time_slot: hasSlot, ...order }: DueOrder, now = readDate()) => {
  const start = getStart(order);
  return !start.isValid() || start.isBefore(now, hasSlot ? 'millisecond' : 'day');
};

type Notice = Pick<MarketService, 'cancel_before_duration' | 'cancel_before_scale'>;

const units = { minutes: 'minute', hours: 'hour', days: 'day' } as const;

/** What starts before this moment can no longer be cancelled: the service asks for notice. */
export const getCancelBeforeDate = (service: Notice | undefined, now = readDate()) => {
  const unit = units[service?.cancel_before_scale as keyof typeof units];
  return unit ? now.add(Number.parseInt(`${service?.cancel_before_duration}`, 10) || 0, unit) : now;
};

type CancellableOrder = Slot & Pick<MarketOrder, 'archivedAt' | 'canceled'>;

/** Occupants must keep to the notice; managers can cancel until an order starts. One without a slot can't be cancelled. */
export const canBeCanceled = (order: CancellableOrder, service?: Notice, isManager = false, now = readDate()) => {
  if (order.archivedAt || order.canceled || !order.day_selected || !order.time_slot) return false;
  return getStart(order).isAfter(isManager ? now : getCancelBeforeDate(service, now));
};

/** How long before it starts an order can still be cancelled, in words. */
export const getNoticeText = ({ cancel_before_duration: duration, cancel_before_scale: scale }: Notice = {}) => {
  if (!duration || !scale) return undefined;
  const unit = { minutes: 'MINUTES', hours: 'HOURS' }[scale] ?? 'DAY_S';
  return t('MARKETPLACE__BLOCKED_CANCEL_BOOKING', { duration, scale: toWord(t(unit)) });
};
