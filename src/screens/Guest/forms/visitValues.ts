import {
  add15,
  BACKEND_DATE_FORMAT,
  BACKEND_TIME_FORMAT,
  createDovraDate,
  type Dayjs,
  roundToNearestQuarter,
} from '~/core/dates';
import { getRecurrenceInput, type RecurrenceInput } from '~/core/recurrence';
import type { NewVisitFragment, VisitFieldSettingsFragment } from '~/graphql';
import type { UpdateSingleVisitInput } from '~/graphql/generated/schema';
import type { UserDocument } from '~/server/meteor/documents';

type Person = Pick<UserDocument, '_id' | 'profile'>;

/** The day and its hours are those of the building's clocks. */
export interface VisitTimes {
  day: string;
  arrivalTime: string;
  departureTime: string;
}

const texts = ['licensePlate', 'reason', 'commentForGuest', 'commentForReception'] as const;

/** What the form of a visit holds. */
export interface VisitValues extends VisitTimes, Record<(typeof texts)[number], string> {
  recurrence: RecurrenceInput | null;
  lunch: boolean;
  parking: boolean;
  /** The host, as the picker gives people. */
  invitedBy: Person[];
}
export type VisitSettings = VisitFieldSettingsFragment | null | undefined;

const writeDay = (date: Dayjs) => date.format(BACKEND_DATE_FORMAT);
const writeTime = (date: Dayjs) => date.format(BACKEND_TIME_FORMAT);

/** From the next quarter of an hour on; the last one of a day ends on the next, so that a visit can't begin there. */
const startTimes = (): VisitTimes => {
  const next = createDovraDate(roundToNearestQuarter());
  const end = createDovraDate(add15(next.toDate()));
  const start = writeDay(end) === writeDay(next) ? next : end;
  return {
    day: writeDay(start),
    arrivalTime: writeTime(start),
    departureTime: writeTime(createDovraDate(add15(start.toDate()))),
  };
};

/** A stored hour as the pickers can show it, unless that would be on the next day. */
const toQuarter = (day: string, time?: string | null) => {
  const date = createDovraDate(day, time);
  const quarter = createDovraDate(roundToNearestQuarter(date.toDate()));
  return writeTime(writeDay(quarter) === day ? quarter : date);
};

const readTimes = ({ startDate, startTime, endTime }: NewVisitFragment): VisitTimes => {
  const day = startDate ?? '';
  return { day, arrivalTime: toQuarter(day, startTime), departureTime: toQuarter(day, endTime) };
};

export const startVisit = (user: Person, visit?: NewVisitFragment): VisitValues => {
  const times = visit ? readTimes(visit) : startTimes();
  return {
    ...times,
    recurrence: getRecurrenceInput(visit?.recurrence, times.day),
    lunch: Boolean(visit?.lunch),
    parking: Boolean(visit?.parking),
    licensePlate: visit?.licensePlate ?? '',
    invitedBy: [visit?.invitedBy ? { _id: visit.invitedBy, profile: visit.host?.profile ?? {} } : user] as Person[],
    reason: visit?.reason ?? '',
    commentForGuest: visit?.commentForGuest ?? '',
    commentForReception: visit?.commentForReception ?? '',
  };
};

const quarterAfter = ({ day, arrivalTime }: Omit<VisitTimes, 'departureTime'>) =>
  writeTime(createDovraDate(day, arrivalTime).add(15, 'minute'));

/** Another day shortens the visit to a quarter of an hour, an arrival after the departure too. */
export const moveVisit = (times: VisitTimes, change: Partial<VisitTimes>): VisitTimes => {
  const moved = { ...times, ...change };
  const isKept = moved.day === times.day && ('departureTime' in change || moved.arrivalTime < moved.departureTime);
  return isKept ? moved : { ...moved, departureTime: quarterAfter(moved) };
};

const getRecurrence = ({ recurrence, day }: VisitValues) => getRecurrenceInput(recurrence, day);

/** Whether the form says something else than the visit that was saved. */
export const isVisitChanged = (values: VisitValues, visit: NewVisitFragment) =>
  values.day !== visit.startDate ||
  values.arrivalTime !== visit.startTime ||
  values.departureTime !== visit.endTime ||
  values.parking !== Boolean(visit.parking) ||
  values.lunch !== Boolean(visit.lunch) ||
  values.invitedBy[0]?._id !== visit.invitedBy ||
  texts.some((name) => values[name] !== (visit[name] ?? '')) ||
  JSON.stringify(getRecurrence(values)) !== JSON.stringify(getRecurrenceInput(visit.recurrence, values.day));

export const needsPlate = ({ parking }: Pick<VisitValues, 'parking'>, settings: VisitSettings) =>
  Boolean(parking && settings?.parking?.isEnabled && settings.licensePlate?.isEnabled);

/** What keeps a visit from being sent, by field. One that is only changed must differ. */
export const findVisitFaults = (values: VisitValues, settings: VisitSettings, saved?: NewVisitFragment) => {
  const { day, arrivalTime, departureTime } = values;
  const isPast = createDovraDate(day, arrivalTime).isBefore(createDovraDate(), 'minute');
  const isPlateMissing = needsPlate(values, settings) && settings?.licensePlate?.isMandatory && !values.licensePlate;
  return {
    ...(isPast && { arrivalTime: 'VM__FIELD_ERROR_ARRIVAL_TIME' }),
    ...(arrivalTime >= departureTime && { departureTime: 'ERROR_TIME_RANGE' }),
    ...(!values.invitedBy[0] && { invitedBy: '' }),
    ...(isPlateMissing && { licensePlate: '' }),
    ...(saved && !isVisitChanged(values, saved) && { root: '' }),
  };
};

/** The visit as it is sent, for one of its days. */
export const writeDayOfVisit = (values: VisitValues, documents: string[]): UpdateSingleVisitInput => ({
  day: values.day,
  arrivalTime: values.arrivalTime,
  departureTime: values.departureTime,
  invitedBy: values.invitedBy[0]?._id,
  lunch: values.lunch,
  parking: values.parking,
  ...Object.fromEntries(texts.map((name) => [name, values[name] || null])),
  documents: documents.length > 0 ? documents : null,
});

/** The same for all of its days. */
export const writeVisit = (values: VisitValues, documents: string[], guestId: string) => ({
  ...writeDayOfVisit(values, documents),
  guestId,
  recurrence: getRecurrence(values),
});
