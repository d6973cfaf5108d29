import {
  BACKEND_DATE_FORMAT,
  BACKEND_TIME_FORMAT,
  createDovraDate,
  createDovraDateRound,
  type Dayjs,
  getBuildingDay,
} from '~/core/dates';

/** What bounds a field, all in the building's time zone. */
export interface DateRules {
  mode: 'date' | 'time';
  /** The day of a time; today without one. */
  day?: string;
  /** The time after which the field's own must lie. */
  start?: string;
  /** In minutes. */
  minInterval?: number;
  maxHour?: string;
}

const quarter = 15;
const lateEvening = '23:30';

const getDay = (day?: string) => day || getBuildingDay();

/** The moment that a field's text stands for; nothing while it is empty. */
export const readField = (text: string | undefined, { mode, day }: DateRules) => {
  if (!text) return undefined;
  return mode === 'time' ? createDovraDate(getDay(day), text) : createDovraDate(text);
};

const writeField = (moment: Dayjs, { mode }: DateRules) =>
  moment.format(mode === 'time' ? BACKEND_TIME_FORMAT : BACKEND_DATE_FORMAT);

export const getMinimum = ({ day, start, minInterval = quarter }: DateRules) => {
  if (start) return createDovraDate(getDay(day), start).add(minInterval, 'minute');
  const isLate = createDovraDate().format(BACKEND_TIME_FORMAT) >= lateEvening;
  return createDovraDateRound().add(isLate ? quarter : 0, 'minute');
};

export const getMaximum = ({ mode, day, maxHour }: DateRules) =>
  mode === 'time' && maxHour ? createDovraDate(getDay(day), maxHour) : undefined;

/** The text that takes the place of one that lies before the minimum. */
export const getCorrection = (text: string | undefined, rules: DateRules) => {
  const minimum = getMinimum(rules);
  const isTooEarly = readField(text, rules)?.isBefore(minimum, rules.mode === 'time' ? 'minute' : 'day');
  return isTooEarly ? writeField(minimum, rules) : undefined;
};

/** The text of a moment chosen in the picker. */
export const getPicked = (moment: Date, rules: DateRules) => {
  const picked = createDovraDate(moment);
  const maximum = getMaximum(rules);
  return writeField(maximum && picked.isAfter(maximum) ? maximum : picked, rules);
};
