import { dayjs } from '~/core/dates';
import { isEqual } from '~/core/values';
import { type AttachmentReference, idOf, type StoredEntry } from '~/server/attachments';
import type { BuildingEventInput } from './buildingEvent';
import type { EditedEvent, EditType, EventValues } from './eventValues';
import { getDelayMinutes } from './reminderRules';

const writeDay = (date: Date | null) => (date ? dayjs(date).format('DD/MM/YYYY') : '');
const writeHour = (date: Date | null, isAllDay: boolean) => (date && !isAllDay ? dayjs(date).format('HH:mm') : '-1');
const readDay = (date: Date | null) => {
  const [year = 1, month = 0, day = 1] = date ? [date.getFullYear(), date.getMonth(), date.getDate()] : [];
  return { year, month: month + 1, day };
};

/** The event as the server takes it, but for its buildings. */
export const readEvent = (
  values: EventValues,
  files: AttachmentReference[],
  editType?: EditType,
): BuildingEventInput => {
  const { isAllDay, startDate, endDate, isRecurring, visibility, selectedUserGroups } = values;
  return {
    title: values.title.trim(),
    locate: values.locate.trim(),
    description: values.description.trim(),
    files,
    startDate: writeDay(startDate),
    startHour: writeHour(startDate, isAllDay),
    endDate: writeDay(endDate),
    endHour: writeHour(endDate, isAllDay),
    isRecurring: isRecurring && editType !== 'one',
    recurringFrequency: values.frequency,
    recurringEnd: isRecurring ? readDay(values.recurringEnd) : undefined,
    reminder: {
      enabled: values.hasReminder,
      time: Number(values.reminderTime),
      units: values.reminderUnits,
      delayMinutes: getDelayMinutes(values),
    },
    allowComment: values.allowComment,
    allowAction: values.allowAction,
    isLimited: values.isLimited,
    participantLimit: values.participantLimit || undefined,
    visibility,
    participants: values.participants,
    visibleToUserGroups: selectedUserGroups,
    isVisibleToSelectedUserGroups: selectedUserGroups.length > 0,
    visibleTo: visibility === 'public' ? [] : values.visibleTo,
    pinned: values.isPinned,
  };
};

export const isSameMoment = (one: Date | null, other: Date | null) => one?.getTime() === other?.getTime();

const compared = [
  'title',
  'description',
  'locate',
  'isAllDay',
  'isRecurring',
  'frequency',
  'hasReminder',
  'allowComment',
  'allowAction',
  'isPinned',
  'visibility',
  'isLimited',
  'participantLimit',
] as const;

/** New files have none yet. */
const getFileIds = ({ files }: EventValues) => files.map((file) => idOf(file as StoredEntry));

/** Whether the form says anything else than the stored event, from which it started. */
export const changeEventOnEdit = (values: EventValues, before: EventValues, { reminder }: EditedEvent) =>
  compared.some((name) => values[name] !== before[name]) ||
  (['startDate', 'endDate', 'recurringEnd'] as const).some((name) => !isSameMoment(values[name], before[name])) ||
  !isEqual(values.condoIds, before.condoIds) ||
  !isEqual(getFileIds(values), getFileIds(before)) ||
  (reminder?.enabled === true && getDelayMinutes(values) !== reminder.delayMinutes) ||
  (values.visibility === 'private' &&
    (!isEqual(values.participants, before.participants) ||
      !isEqual(values.selectedUserGroups, before.selectedUserGroups) ||
      values.visibleTo?.length !== before.visibleTo?.length));
