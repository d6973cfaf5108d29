import { getMonthWeeks } from '~/components/PvCalendar';
import { dayjs, dayStringToDate, toISOShortDate } from '~/core/dates';
import { parseUnicodeToEmoji } from '~/core/texts';
import type {
  AttendanceConfigFillFragment,
  AttendanceConfigFragment,
  AttendanceFragment,
  AttendanceOccupationFragment,
} from '~/graphql';
import type { AttendanceStatusEntry } from '~/server/attendance';
import type {
  AttendanceCapacity,
  AttendanceDefaultWeek,
  AttendanceEntry,
  AttendanceStatusId,
  DayStatus,
  MarkedDay,
  MarkedDays,
} from './attendanceTypes';

/** What several days have in common when they are chosen together. */
export const defaultMarkedDay: MarkedDay = {
  fullday: null,
  morning: null,
  afternoon: null,
  reservation: { _id: '', name: '' },
  canBook: false,
};

/** A typical week in which nothing is declared yet. */
export const base_default_week: AttendanceDefaultWeek[] = [1, 2, 3, 4, 5, 6, 0].map((day) => ({
  day,
  status: ['undeclared'],
}));

/** The weekday of a day string; Sunday is 0. */
export const getWeekDay = (day: string) => dayStringToDate(day).getDay();

/** "YYYY-MM" */
export const getMonthOf = (day: string) => day.slice(0, 7);

/** The days that the page of a month, "YYYY-MM", shows: its weeks from Monday to Sunday. */
export const getMonthRange = (month: string) => {
  const weeks = getMonthWeeks(`${month}-01`);
  return { startDay: weeks[0]?.[0] ?? '', endDay: weeks.at(-1)?.[6] ?? '' };
};

/** "onSite" for the building itself; those of other buildings keep their id. */
export const shortenStatus = (status: AttendanceStatusId, condoId?: string | null): AttendanceStatusId =>
  condoId && status.includes(condoId) ? (status.split(' - ')[0] ?? status) : status;

/** How the calendar marks a day with these statuses: one for the whole day, or one for each half. */
export const dayStatusToCalendarMarking = (
  statusList: readonly AttendanceStatusId[] | null | undefined,
  condoId?: string | null,
) => {
  const [first = 'undeclared', second] = (statusList ?? []).map((status) => shortenStatus(status, condoId));
  return second === undefined
    ? { fullday: first, morning: null, afternoon: null }
    : { fullday: null, morning: first, afternoon: second };
};

/** Whether the building is full on a day, or full enough to say so. */
export const getCapacityFlags = (
  occupation: number | null | undefined,
  capacity: number,
  warningPercentage: number,
) => {
  const threshold = (warningPercentage * capacity) / 100;
  const isKnown = capacity > 0 && typeof occupation === 'number';
  const showBlocked = isKnown && occupation >= capacity;
  return { showBlocked, showWarning: isKnown && !showBlocked && threshold > 0 && occupation >= threshold };
};

/** The user's days, with what is known of the building on each. */
export const getMarkedDays = (
  records: readonly AttendanceFragment[],
  occupation: readonly AttendanceOccupationFragment[],
  { capacity, overCapacityWarning }: Pick<AttendanceCapacity, 'capacity' | 'overCapacityWarning'>,
  condoId?: string | null,
): MarkedDays => {
  const occupationByDay = new Map(occupation.map((entry) => [entry.day, entry]));
  const marked = records.flatMap((record) => {
    if (!record.day) return [];
    const ofDay = occupationByDay.get(record.day);
    const seats = ofDay?.capacityConfig?.capacity ?? capacity;
    const day: MarkedDay = {
      ...(record.statusList?.length && dayStatusToCalendarMarking(record.statusList, condoId)),
      reservation: record.reservation,
      ...getCapacityFlags(ofDay?.occupation, seats, overCapacityWarning),
      isSynced: record.source?.isLocked === true,
    };
    return [[record.day, day] as const];
  });
  return Object.fromEntries(marked);
};

/** The marked days, from the first to the last. */
export const markedDaysToAttendances = (markedDays: MarkedDays): AttendanceEntry[] =>
  Object.entries(markedDays)
    .sort(([one], [other]) => (one < other ? -1 : 1))
    .map(([dayString, { morning, afternoon, fullday }]) => ({
      day: getWeekDay(dayString) || 7,
      dayString,
      status: [morning, afternoon, fullday].flatMap((status) => status || []),
    }));

/** Whether the new value declares what the day already has; one with nothing chosen changes no halves. */
export const compareAttendances = (next: DayStatus, current: DayStatus) => {
  const areBoth = ({ morning, afternoon }: DayStatus, status: AttendanceStatusId | null) =>
    (morning || null) === status && (afternoon || null) === status;
  if (next.fullday) return next.fullday === current.fullday || areBoth(current, next.fullday);
  if (current.fullday) return false;
  const isSame = (half: 'morning' | 'afternoon') => (next[half] || null) === (current[half] || null);
  return (isSame('morning') && isSame('afternoon')) || areBoth(next, null);
};

/** What the server is told of a value: one status for the whole day, or one for each half. */
export const toStatusList = ({ fullday, morning, afternoon }: DayStatus): AttendanceStatusId[] => {
  if (fullday) return [fullday];
  const halves = [morning || 'undeclared', afternoon || 'undeclared'];
  return halves[0] === halves[1] ? halves.slice(1) : halves;
};

/** Two halves with the same status are a whole day. */
export const toWholeDay = ({ fullday, morning, afternoon }: DayStatus): DayStatus =>
  fullday || (morning && morning === afternoon)
    ? { fullday: fullday || morning }
    : { morning: morning || null, afternoon: afternoon || null };

type Unit = 'day' | 'week' | 'month';

/** The first or last day of the unit that lies so many units before or after now. */
const getEdge = (now: Date, { value, unit }: AttendanceConfigFillFragment, direction: 1 | -1) => {
  const moved = dayjs(now).add(direction * (value ?? 0), (unit ?? 'day') as Unit);
  const boundary = unit?.toLowerCase().startsWith('week') ? 'isoWeek' : ((unit ?? 'day') as Unit);
  return toISOShortDate((direction < 0 ? moved.startOf(boundary) : moved.endOf(boundary)).toDate());
};

/** Whether the company lets nobody change the day any more, or yet. */
export const isDayLocked = (
  day: Date | string,
  config?: Pick<AttendanceConfigFragment, 'modifyPrevious' | 'fillInAdvance'> | null,
  now = new Date(),
) => {
  const asked = typeof day === 'string' ? day : toISOShortDate(day);
  if (asked < toISOShortDate(now)) {
    return Boolean(config?.modifyPrevious && asked < getEdge(now, config.modifyPrevious, -1));
  }
  return Boolean(config?.fillInAdvance && asked > getEdge(now, config.fillInAdvance, 1));
};

/** The emoji of a day's statuses, one for the whole day or one for each half, and what they lie on. */
export const getAttendanceImage = (
  { fullday, morning, afternoon }: DayStatus = {},
  statusList: readonly AttendanceStatusEntry[] = [],
) => {
  const toEmoji = (status: AttendanceStatusId | null | undefined) => {
    const code = statusList.find(({ _id }) => _id === status)?.emojiCode;
    return code ? parseUnicodeToEmoji(code) : null;
  };
  if (fullday) {
    const emoji = toEmoji(fullday);
    return { keys: [emoji], background: emoji ? 'attendance-empty-bordered' : 'attendance-undeclared' };
  }
  if (!morning && !afternoon) return { keys: [], background: 'attendance-undeclared' };
  const keys = [toEmoji(morning), toEmoji(afternoon)];
  if (!keys[1]) return { keys, background: 'attendance-afternoon-undec-bordered' };
  return { keys, background: keys[0] ? 'attendance-empty-half-bordered' : 'attendance-morning-undec-bordered' };
};
