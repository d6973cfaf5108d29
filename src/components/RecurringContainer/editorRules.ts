import { createDovraDate, type DateInput } from '~/core/dates';
import {
  convertToRRuleFrequency,
  convertToRRuleWeekdays,
  MonthMode,
  ONLY_WORKING_DAYS,
  type RecurrenceInput,
  RRuleToText,
  readRecurrence,
} from '~/core/recurrence';

/** What the editor is opened with. */
export interface EditedVisit {
  /** The recurrence as it stands in the form. */
  recurrenceInput?: RecurrenceInput | null;
  /** The recurrence that is stored with the visit. */
  originRecurrenceInput?: RecurrenceInput | null;
  startDate: DateInput;
}

/** A recurrence while it is edited; its frequency can be NO. */
type EditedRecurrence = RecurrenceInput;

const noDays = { byweekday: [], byPosInMonth: [], byMonthDay: [] };

const hasDays = ({ byweekday, byPosInMonth, byMonthDay }: RecurrenceInput) =>
  byweekday.length + byPosInMonth.length + byMonthDay.length > 0;

/** Begins with one of the two as a whole: what is stored must not come back over a change. */
export const startEditing = ({ recurrenceInput, originRecurrenceInput, startDate }: EditedVisit): EditedRecurrence => {
  const isCurrent = recurrenceInput && hasDays(recurrenceInput);
  const source = isCurrent ? recurrenceInput : (originRecurrenceInput ?? recurrenceInput);
  return readRecurrence(
    source ?? { frequency: 'NO', endDate: createDovraDate(startDate ?? undefined).format() },
    startDate,
  );
};

const getStart = ({ startDate }: EditedRecurrence) => {
  const start = createDovraDate(startDate);
  return { weekday: start.day(), monthDay: start.date() };
};

export const changeFrequency = (edited: EditedRecurrence, frequency: string): EditedRecurrence => {
  const weekdays = frequency === 'DAILY' ? ONLY_WORKING_DAYS : [getStart(edited).weekday];
  return {
    ...edited,
    ...noDays,
    frequency,
    interval: 1,
    byweekday: frequency === 'NO' ? edited.byweekday : weekdays,
    byPosInMonth: frequency === 'MONTHLY' ? [1] : [],
  };
};

export const getMonthMode = ({ byMonthDay }: EditedRecurrence) =>
  byMonthDay.length > 0 ? MonthMode.day : MonthMode.weekday;

export const changeMonthMode = (edited: EditedRecurrence, mode: MonthMode): EditedRecurrence => {
  const { weekday, monthDay } = getStart(edited);
  const days = mode === MonthMode.day ? { byMonthDay: [monthDay] } : { byweekday: [weekday], byPosInMonth: [1] };
  return { ...edited, ...noDays, ...days };
};

/** The day of the month, or the weekday with its position, that the editor shows. */
export const getShownDays = (edited: EditedRecurrence) => {
  const { weekday, monthDay } = getStart(edited);
  return {
    weekday: edited.byweekday[0] ?? weekday,
    position: edited.byPosInMonth[0] ?? 1,
    monthDay: edited.byMonthDay[0] ?? monthDay,
  };
};

export const describe = (edited: EditedRecurrence) =>
  RRuleToText({
    freq: convertToRRuleFrequency(edited.frequency),
    dtstart: edited.startDate,
    until: edited.endDate,
    interval: edited.interval,
    byweekday: convertToRRuleWeekdays(edited.byweekday),
    bymonthday: edited.byMonthDay,
    bysetpos: edited.byPosInMonth,
  });
