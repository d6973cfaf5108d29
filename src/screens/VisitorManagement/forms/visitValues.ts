import { getCorrection } from '~/components/Form/dateRules';
import { BACKEND_DATE_FORMAT, BACKEND_TIME_FORMAT, createDovraDate, createDovraDateRound } from '~/core/dates';
import { getRecurrenceInput, type RecurrenceInput } from '~/core/recurrence';
import type { UpdateVmVisitsInput, VmFieldsFragment } from '~/graphql';
import type { UserDocument } from '~/server/meteor/documents';
import { defaultInvitedByValue, defaultPossibleHostValue } from '../visitHosts';
import type { VisitOccurrence } from '../visitOccurrences';
import { cfDefaultValues, readFields, type VmFieldValue, validateFields } from './fieldValues';

type Person = Pick<UserDocument, '_id' | 'profile'>;

/** What the form of a visit holds: the day and its hours are those of the building's clocks. */
export interface VisitFormValues {
  day: string;
  arrivalTime: string;
  departureTime: string;
  /** The host, as the picker gives people. */
  invitedByData: Person[];
  possibleHostData: Person[];
  recurrence?: RecurrenceInput | null;
  fields: VmFieldValue[];
}

type Times = Pick<VisitFormValues, 'day' | 'arrivalTime' | 'departureTime'>;

/** The latest moment for which a visit is still planned on the same day. */
const lastArrival = '21:45';

/** When the visit takes place; a new one soon, or on the morning of a later day that was chosen. */
export const defaultVisitTimeValues = (visitView?: VisitOccurrence, selectedDay = '') => {
  if (visitView?.visit) {
    const { startTime, endTime } = visitView.visit;
    return { day: visitView.date, arrivalTime: startTime ?? '', departureTime: endTime ?? '' };
  }
  const now = createDovraDate();
  const next = createDovraDateRound();
  const [today, nextDay] = [now, next].map((date) => date.format(BACKEND_DATE_FORMAT)) as [string, string];
  const morning = { arrivalTime: '09:00', departureTime: '11:00' };
  if (selectedDay > nextDay) return { day: selectedDay, ...morning };
  const arrivalTime = next.format(BACKEND_TIME_FORMAT);
  if (nextDay > today || arrivalTime > lastArrival) {
    return { day: now.add(1, 'day').format(BACKEND_DATE_FORMAT), ...morning };
  }
  return { day: today, arrivalTime, departureTime: next.add(2, 'hour').format(BACKEND_TIME_FORMAT) };
};

/** A planned visit whose hour has passed, moved on as its fields would: so that this counts as nobody's change. */
const moveOn = (visitView: VisitOccurrence): Times => {
  const planned = defaultVisitTimeValues(visitView);
  const day = (!visitView.visit?.recurrence && getCorrection(planned.day, { mode: 'date' })) || planned.day;
  const arrivalTime = getCorrection(planned.arrivalTime, { mode: 'time', day }) ?? planned.arrivalTime;
  const rules = { mode: 'time', day, start: arrivalTime } as const;
  return { day, arrivalTime, departureTime: getCorrection(planned.departureTime, rules) ?? planned.departureTime };
};

interface Start {
  visitView?: VisitOccurrence;
  isSingleVisit: boolean;
  selectedDay: string;
  user: Person;
  fields: readonly VmFieldsFragment[];
  countryIso?: string | null;
}

export const beginVisit = ({ visitView, selectedDay, isSingleVisit, user, ...own }: Start): VisitFormValues => {
  const times = visitView ? moveOn(visitView) : defaultVisitTimeValues(undefined, selectedDay);
  return {
    ...times,
    invitedByData: defaultInvitedByValue(visitView?.host, user) ?? [],
    possibleHostData: defaultPossibleHostValue(visitView?.possibleHost),
    recurrence: isSingleVisit ? undefined : getRecurrenceInput(visitView?.visit?.recurrence, times.day),
    fields: cfDefaultValues(own.fields, own.countryIso, visitView?.visit?.fields),
  };
};

/** What is wrong with the times, by field. */
export const visitTimeValidator = ({ day, arrivalTime, departureTime }: Times) => {
  const now = createDovraDate();
  const arrival = createDovraDate(day, arrivalTime);
  return {
    ...(day < now.format(BACKEND_DATE_FORMAT) && { day: 'VM__FIELD_ERROR_DAY' }),
    ...(!arrival.isAfter(now) && { arrivalTime: 'VM__FIELD_ERROR_ARRIVAL_TIME' }),
    ...(!createDovraDate(day, departureTime).isAfter(arrival) && { departureTime: 'VM__FIELD_ERROR_DEPARTURE_TIME' }),
  };
};

const isWithin = (numbers: readonly number[] | null, least: number, most: number) =>
  (numbers ?? []).every((number) => number >= least && number <= most);

/** Stored rules may say more than can be edited and sent. */
export const isValidRecurrence = (recurrence: RecurrenceInput) =>
  ['DAILY', 'WEEKLY', 'MONTHLY'].includes(recurrence.frequency) &&
  isWithin([recurrence.interval], 1, 10) &&
  isWithin(recurrence.byweekday, 0, 6) &&
  isWithin(recurrence.byMonthDay, 1, 31) &&
  isWithin(recurrence.byPosInMonth, -1, 4);

const hasName = ({ _id, profile }: Person) => Boolean(_id && profile?.firstname?.trim() && profile.lastname?.trim());

/** What keeps a visit from being sent, by field. */
export const findVisitFaults = (values: VisitFormValues, fields: readonly VmFieldsFragment[]) => {
  const { invitedByData, possibleHostData, recurrence } = values;
  return {
    ...visitTimeValidator(values),
    ...(!(invitedByData.length > 0 && invitedByData.every(hasName)) && { invitedByData: '' }),
    ...(!possibleHostData.every(hasName) && { possibleHostData: '' }),
    ...(recurrence && !isValidRecurrence(recurrence) && { recurrence: '' }),
    ...validateFields(values.fields, fields),
  };
};

/** The visit as it is sent. */
export const readVisit = ({
  invitedByData,
  possibleHostData,
  fields,
  recurrence,
  ...times
}: VisitFormValues): UpdateVmVisitsInput => ({
  ...times,
  recurrence: recurrence && getRecurrenceInput(recurrence, times.day), // the day may have changed since
  invitedBy: invitedByData[0]?._id,
  possibleHostId: possibleHostData[0]?._id ?? null,
  fields: readFields(fields),
});
