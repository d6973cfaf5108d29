import { moveClock, toISOShortDate } from '~/core/dates';
import { t } from '~/translations';
import type { DaySlot, Resource } from '../resourceTypes';

// All dates read the building's clock.

/** A day's slots as they can be booked now: those that have passed since, or begin too soon, can't be. */
export const getShownSlots = (
  {
    slotsByDay,
    blockedHoursFromNow,
    durationMin,
  }: Pick<Resource, 'slotsByDay' | 'blockedHoursFromNow' | 'durationMin'>,
  date: Date,
  now: Date,
): DaySlot[] => {
  const slots = slotsByDay?.find(({ day }) => day === toISOShortDate(date))?.slots ?? [];
  const [from, to] = [moveClock(now, -(durationMin || 15)), moveClock(now, (blockedHoursFromNow ?? 0) * 60)];
  return slots.map((slot) => {
    const isTooSoon = blockedHoursFromNow && from < slot.start && slot.start <= to;
    const isBlocked = slot.status === 'available' && (isTooSoon || slot.end < now);
    return isBlocked ? { ...slot, status: 'unavailable' } : slot;
  });
};

export const findPresentSlot = (slots: readonly DaySlot[], now: Date) => {
  const minute = new Date(now).setSeconds(0, 0);
  return slots.find(({ start, end }) => start.getTime() <= minute && minute <= end.getTime());
};

const getBookerText = ({ userId, firstname, lastname }: DaySlot, ownId?: string) => {
  if (!userId) return t('BOOKED');
  if (userId === ownId) return `${t('BOOKED_BY')} ${t('YOU')}`;
  return firstname && lastname ? `${t('BOOKED_BY')} ${firstname} ${lastname}` : t('BOOKED');
};

/** What a slot says of itself; `ownId` is the signed-in user's. */
export const getSlotText = (slot: DaySlot, ownId?: string) => {
  if (slot.status === 'booked') {
    if (slot.pendingPayement) return t('RESERVATION__PENDING_PAYMENT');
    return slot.pending ? t('RESERVATION__PENDING_VALIDATION') : getBookerText(slot, ownId);
  }
  const keys = { closed: 'CLOSED', unavailable: 'UNAVAILABLE', available: 'RESA_TAP_TO_BOOK' } as const;
  const key = keys[slot.status];
  return key ? t(key) : '';
};
