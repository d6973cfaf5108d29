import { getNextQuarterDate, moveClock } from '~/core/dates';
import { numberFormat, toWord } from '~/core/texts';
import { DEFAULT_DURATION, type HalfDaySlot, type ResourceFilterCriteria } from '~/screens/Booking';
import { t } from '~/translations';

// What somebody looks for, whichever screen asks. All dates read the building's clock, and so does `now`.

/** Where a search begins, and where clearing its filters leads back to. */
export const getDefaultResourceFilters = (): ResourceFilterCriteria => ({
  criteriaType: 'later',
  searchText: '',
  tags: [],
  services: [],
  favorite: false,
});

const wantsSomething = (value: unknown) => (Array.isArray(value) ? value.length > 0 : value === 0 || Boolean(value));

const toComparable = (criteria: ResourceFilterCriteria) =>
  JSON.stringify(
    Object.entries(criteria)
      .filter(([, value]) => wantsSomething(value))
      .sort(([one], [other]) => (one < other ? -1 : 1)),
  );

/** Whether two searches want the same, also when one of them says of something that it doesn't matter. */
export const isSameSearch = (one: ResourceFilterCriteria, other: ResourceFilterCriteria) =>
  toComparable(one) === toComparable(other);

/** The length of a booking as a choice: in minutes, or one of these. */
export const durationChoices = { wholeDay: 0, other: -1, morning: -2, afternoon: -3 } as const;

export const durationOptions: readonly { label: string; value: number }[] = [
  ...[15, 30, 45].map((value) => ({ label: `${value} ${toWord(t('RESA__MINUTES'))}`, value })),
  { label: `1 ${toWord(t('RESA__HOUR'))}`, value: 60 },
  { label: `${numberFormat(1.5)} ${toWord(t('RESA__HOURS'))}`, value: 90 },
  { label: t('MORNING'), value: durationChoices.morning },
  { label: t('AFTERNOON'), value: durationChoices.afternoon },
  { label: t('RESERVATION__ALL_DAY'), value: durationChoices.wholeDay },
  { label: t('OTHER'), value: durationChoices.other },
];

const halfDays: Partial<Record<number, HalfDaySlot>> = {
  [durationChoices.morning]: 'morning',
  [durationChoices.afternoon]: 'afternoon',
};

export const isHalfDay = (duration?: number) => duration !== undefined && duration in halfDays;

/** What a choice of duration says of the search. */
export const chooseDuration = (duration: number) => ({
  duration,
  wholeDay: duration === durationChoices.wholeDay,
  halfDaySlot: halfDays[duration],
});

const getEndOfDay = (date: Date) => new Date(new Date(date).setHours(23, 59, 59, 999));

const getFittingEnd = ({ endDate, duration = durationChoices.other }: ResourceFilterCriteria, start: Date) => {
  if (isHalfDay(duration)) return getEndOfDay(start);
  if (duration > 0) return moveClock(start, duration);
  return endDate && endDate <= start ? moveClock(start, 15) : endDate;
};

const isSameTime = (one?: Date, other?: Date) => one?.getTime() === other?.getTime();

/** Moves the start to a quarter of an hour, and the end to where the duration puts it. */
export const fitSearchDates = (criteria: ResourceFilterCriteria, now: Date): ResourceFilterCriteria => {
  if (!criteria.startDate && !criteria.duration) return criteria;
  const startDate = getNextQuarterDate(criteria.startDate ?? now);
  const endDate = getFittingEnd(criteria, startDate);
  const isFitting = isSameTime(startDate, criteria.startDate) && isSameTime(endDate, criteria.endDate);
  return isFitting ? criteria : { ...criteria, startDate, endDate };
};

/** The time in question: without an end, an hour. */
export const getSearchEnd = ({ endDate }: ResourceFilterCriteria, start: Date) =>
  endDate ?? moveClock(getNextQuarterDate(start), DEFAULT_DURATION);
