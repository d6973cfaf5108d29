import { add15, dayjs } from '~/core/dates';
import { fileListIsValid } from '~/server/attachments';
import { t } from '~/translations';
import { changeEventOnEdit, isSameMoment } from './eventRecord';
import { type EditedEvent, type EditType, type EventValues, endOfDay } from './eventValues';
import { calculateOptimalReminder, fitsBeforeStart } from './reminderRules';

type Change = Partial<EventValues>;

// What a choice changes beside itself

/** An end that would come too early moves to a quarter of an hour after the start. */
export const chooseStart = ({ startDate, endDate }: EventValues, picked: Date, now = Date.now()): Change => {
  // A picker tells its value as soon as it opens: that is no choice yet.
  if (isSameMoment(startDate, picked)) return {};
  const start = new Date(Math.max(picked.getTime(), now));
  return {
    startDate: start,
    endDate: endDate && start < endDate ? endDate : add15(start),
    ...calculateOptimalReminder(start, now),
  };
};

export const chooseAllDay = ({ startDate, endDate }: EventValues, isAllDay: boolean): Change => {
  const isTooEarly = !isAllDay && startDate && endDate && endDate <= startDate;
  return isTooEarly ? { isAllDay, endDate: add15(startDate) } : { isAllDay };
};

export const chooseRecurringEnd = (picked: Date): Change => ({ recurringEnd: endOfDay(picked) });

/** The invited people and groups were another building's. */
export const chooseCondos = (condoIds: string[]): Change => ({
  condoIds,
  guests: [],
  participants: [],
  selectedUserGroups: [],
  visibility: 'public',
});

export const chooseVisibility = ({ guests }: EventValues, isPrivate: boolean, userId: string): Change =>
  isPrivate
    ? { visibility: 'private', isLimited: false, participants: [...new Set([...guests, userId])], visibleTo: [] }
    : { visibility: 'public', participants: [userId], selectedUserGroups: [], visibleTo: [] };

export const invite = (participants: string[], selectedUserGroups: string[], userId: string): Change => ({
  participants,
  selectedUserGroups,
  guests: participants.filter((id) => id !== userId),
});

/** Takes whole numbers and such with up to two decimals; nothing for any other text. */
export const readSeats = (text: string): Change =>
  /^\d*\.?\d{0,2}$/.test(text) ? { participantLimit: +text || 0 } : {};

// What keeps the event from being saved

const inMinutes = (date: Date | number) => Math.floor(Number(date) / 60_000);

export const getEndError = () => [t('END_DATE'), t('GREATER_THAN'), t('START_DATE')].join(' ');

/** Tells of a start that has passed, or an end before the start. Of an event that takes all day only the days count. */
export const getDateError = (
  { startDate, endDate, isAllDay }: Pick<EventValues, 'startDate' | 'endDate' | 'isAllDay'>,
  isEdit: boolean,
  now = Date.now(),
) => {
  if (!startDate || !endDate) return '';
  const isLate = !isAllDay && inMinutes(startDate) < inMinutes(now) + (isEdit ? 1 : 0);
  if (isLate) return [t('START_DATE'), t('GREATER_THAN'), t('NOW')].join(' ');
  const endsEarly = isAllDay ? dayjs(endDate).isBefore(startDate, 'day') : endDate < startDate;
  return endsEarly ? getEndError() : '';
};

const areDatesComplete = ({ startDate, endDate, isRecurring, frequency, recurringEnd }: EventValues) =>
  startDate !== null && endDate !== null && (!isRecurring || (frequency !== undefined && recurringEnd !== null));

const isForNobody = ({ visibility, participants, selectedUserGroups, visibleTo }: EventValues) =>
  visibility === 'private' && participants.length < 2 && selectedUserGroups.length === 0 && visibleTo?.length === 0;

/** Nobody who is coming loses the seat. */
export const countGoing = ({ participantResponse, peopleGoing }: EditedEvent) =>
  (participantResponse?.going ?? peopleGoing ?? []).length;

const hasTooFewSeats = ({ isLimited, participantLimit }: EventValues, event?: EditedEvent) => {
  const fewest = Math.max(1, event ? countGoing(event) : 0);
  return isLimited && !(Number.isInteger(participantLimit) && participantLimit >= fewest);
};

interface Edition {
  event: EditedEvent;
  editType: EditType;
  /** Left out once the form was sent: nobody may know what is saved then. */
  before?: EventValues;
}

/** What still keeps the form from being sent. */
export const findMissing = (given: EventValues, edition?: Edition, now = Date.now()) => {
  // A single event of a series is taken out of its rhythm.
  const values = edition?.editType === 'one' ? { ...given, isRecurring: false } : given;
  const { title, description, condoIds, files, hasReminder, isRecurring, startDate, recurringEnd } = values;
  const hasDates = areDatesComplete(values) && getDateError(values, edition !== undefined, now) === '';
  return {
    ...(condoIds.length === 0 && { condoIds: 'SELECT_BUILDING' }),
    ...(!title.trim() && { title: 'REQUIRED' }),
    ...(!description.trim() && { description: 'REQUIRED' }),
    ...(!fileListIsValid(files) && { files: 'FILE_UPLOAD_ERROR_TEMP' }),
    ...(!hasDates && { startDate: 'REQUIRED' }),
    ...(isRecurring && startDate && recurringEnd && startDate > recurringEnd && { recurringEnd: 'REQUIRED' }),
    ...(hasReminder && !fitsBeforeStart(values) && { reminderTime: 'REQUIRED' }),
    ...(isForNobody(values) && { participants: 'REQUIRED' }),
    ...(hasTooFewSeats(values, edition?.event) && { participantLimit: 'REQUIRED' }),
    ...(edition?.before && !changeEventOnEdit(given, edition.before, edition.event) && { root: 'REQUIRED' }),
  };
};
