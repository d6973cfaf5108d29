const minute = 60_000;
const [hours, days] = [60, 1440];

/** How many minutes each unit of a reminder has, and what it is called. */
const units = [
  { units: 1, label: 'MINUTES', neededMinutes: 0 },
  { units: hours, label: 'HOURS', neededMinutes: hours },
  { units: days, label: 'DAYS', neededMinutes: 2 * days },
];

export interface ReminderValues {
  /** As typed: digits. */
  reminderTime: string;
  /** Minutes in a unit. */
  reminderUnits: number;
  /** Whole minutes left before the start. */
  reminderMaxValue: number;
}

/** The units that are offered; anything else counts as days. */
export const getReminderUnits = (stored?: number) => units.find((unit) => unit.units === stored)?.units ?? days;

export const getReminderLabel = (reminderUnits: number) =>
  units.find((unit) => unit.units === reminderUnits)?.label ?? 'DAYS';

/** Units that fit before the start, and the one that the event has. */
export const getReminderOptions = (reminderMaxValue: number, stored?: number) =>
  units.filter((unit) => reminderMaxValue > unit.neededMinutes || unit.units === stored || unit.units === 1);

export const getReminderMaxValue = (start: Date, now = Date.now()) =>
  Math.abs(Math.ceil((now - start.getTime()) / minute));

/** What suits the time that is left. */
export const calculateOptimalReminder = (start: Date, now = Date.now()): ReminderValues => {
  const reminderMaxValue = getReminderMaxValue(start, now);
  if (reminderMaxValue > 2 * days) return { reminderTime: '2', reminderUnits: days, reminderMaxValue };
  if (reminderMaxValue < hours) return { reminderTime: '2', reminderUnits: 1, reminderMaxValue };
  const hoursLeft = Math.abs(Math.ceil((now - start.getTime()) / (hours * minute)));
  return { reminderTime: `${hoursLeft}`, reminderUnits: hours, reminderMaxValue };
};

export const getDelayMinutes = ({ reminderTime, reminderUnits }: ReminderValues) =>
  Number(reminderTime) * reminderUnits;

export const fitsBeforeStart = (values: ReminderValues) =>
  values.reminderTime !== '' && getDelayMinutes(values) <= values.reminderMaxValue;
