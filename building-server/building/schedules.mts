import { createRequire } from 'node:module';
import type { Period, RecurrenceInput } from '../../src/graphql/generated/schema.ts';
import type { Building, Row, Table } from './building.mts';
import { dayAfter } from './days.mts';
import { newId } from './ids.mts';
import { Refusal } from './refusal.mts';

// Node finds no names in this package.
const { RRule, rrulestr }: typeof import('rrule') = createRequire(import.meta.url)('rrule');

interface Recurrence extends RecurrenceInput {
  /** The rule as in a calendar file, with the days that were taken out. */
  rruleString: string;
}

/** When a visit takes place: on one day, or on all days of its recurrence. */
export interface Times {
  startDate: string;
  endDate: string;
  startTime: string;
  endTime: string;
  recurrence: Recurrence | null;
}

export interface Schedule extends Row, Times {}

const toInstant = (day: string) => new Date(`${day}T00:00:00Z`);
const toText = (day: string) => `${day.replaceAll('-', '')}T000000Z`;

const createRecurrence = (input: RecurrenceInput): Recurrence => {
  const rule = new RRule({
    freq: RRule[input.frequency as 'DAILY' | 'WEEKLY' | 'MONTHLY' | 'YEARLY'],
    interval: input.interval ?? 1,
    dtstart: toInstant(input.startDate),
    until: toInstant(input.endDate),
    byweekday: input.byweekday?.length ? input.byweekday.map((day) => (day + 6) % 7) : null, // there Monday is 0
    bymonthday: input.byMonthDay?.length ? input.byMonthDay : null,
    bysetpos: input.byPosInMonth?.length ? input.byPosInMonth : null,
  });
  return { ...input, rruleString: rule.toString() };
};

interface Plan {
  day: string;
  arrivalTime: string;
  departureTime: string;
  recurrence?: RecurrenceInput | null;
}

/** A series that would end before its first visit is refused. */
export const createSchedule = ({ day, arrivalTime, departureTime, recurrence }: Plan): Times => {
  const times = {
    startDate: day,
    endDate: recurrence?.endDate ?? day,
    startTime: arrivalTime,
    endTime: departureTime,
    recurrence: recurrence ? createRecurrence(recurrence) : null,
  };
  if (daysOf(times).length === 0) throw new Refusal('VM__VISIT_RECURRENCE_STARTDATE_SHOULD_NOT_BE_SAME_ENDDATE');
  return times;
};

/** Every week, on the weekday of the first day. */
export const weeklyFrom = (day: string, days: number): RecurrenceInput => ({
  frequency: 'WEEKLY',
  interval: 1,
  startDate: day,
  endDate: dayAfter(day, days),
  byweekday: [new Date(day).getUTCDay()],
});

interface Month {
  year: number;
  month: number;
  /** Whoever knows the month before wants only what begins in this one. */
  period?: Period | null;
}

export const isInMonth = ({ startDate, endDate }: Times, { year, month, period }: Month) => {
  const asked = `${year}-${String(month).padStart(2, '0')}`;
  const first = startDate.slice(0, 7);
  return first === asked || (period !== 'future' && first < asked && endDate.slice(0, 7) >= asked);
};

export const daysOf = ({ startDate, recurrence }: Pick<Times, 'startDate' | 'recurrence'>) =>
  recurrence
    ? rrulestr(recurrence.rruleString, { forceset: true })
        .all()
        .map((date) => date.toISOString().slice(0, 10))
    : [startDate];

/** The days of a rule, the first one included. */
export const daysBy = (rule: RecurrenceInput) =>
  daysOf({ startDate: rule.startDate, recurrence: createRecurrence(rule) });

/** What is left when one of the days is taken out; nothing when it was the last. */
export const withoutDay = <Visit extends Times>(visit: Visit, day: string): Visit | undefined => {
  const { recurrence } = visit;
  if (!recurrence || daysOf(visit).every((one) => one === day)) return undefined;
  const rruleString = `${recurrence.rruleString}\nEXDATE:${toText(day)}`;
  return { ...visit, recurrence: { ...recurrence, rruleString } };
};

/** What is left when all days from this one on are taken out. */
export const beforeDay = <Visit extends Times>(visit: Visit, day: string): Visit | undefined => {
  const { recurrence } = visit;
  const endDate = daysOf(visit).findLast((one) => one < day);
  if (!recurrence || !endDate) return undefined;
  const rruleString = recurrence.rruleString.replace(/UNTIL=\w+/, `UNTIL=${toText(endDate)}`);
  return { ...visit, endDate, recurrence: { ...recurrence, endDate, rruleString } };
};

/** Days that were taken out of a series don't come back when it is planned anew. */
export const replan = (before: Recurrence | null | undefined, plan: Plan): Times => {
  const takenOut = (before?.rruleString ?? '').matchAll(/EXDATE:(\d{4})(\d\d)(\d\d)/g);
  return [...takenOut].reduce((times, [, ...date]) => {
    const day = date.join('-');
    return times.recurrence && daysOf(times).includes(day) ? (withoutDay(times, day) ?? times) : times;
  }, createSchedule(plan));
};

/** Refuses a change of a day that the visit lacks, as when somebody else has just taken it out. */
export const checkDay = (visit: Times, day: string) => {
  if (!daysOf(visit).includes(day)) throw new Refusal('NOT_FOUND', 'No visit on that day');
};

/** Keeps what is left of a visit, if anything is. */
export const keepRest = <Visit extends Schedule>(
  building: Building,
  table: Table<Visit>,
  { _id }: Visit,
  rest: Visit | undefined,
) => {
  if (!rest) building.remove(table, _id);
  return rest && building.put(table, rest);
};

/** Changes a visit, or only the days that `rest` lacks, which become a visit of their own. */
export const changeVisit = <Visit extends Schedule>(
  building: Building,
  table: Table<Visit>,
  changed: Visit,
  rest: Visit | undefined,
) => ({
  rest: rest && building.put(table, rest),
  changed: building.put(table, rest ? { ...changed, _id: newId() } : changed),
});
