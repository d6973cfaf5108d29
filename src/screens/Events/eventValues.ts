import { getCalendarDay } from '~/components/PvCalendar';
import { add15, dayjs, roundToNearestQuarter } from '~/core/dates';
import { type PickedFile, parseAttachments, type StoredEntry } from '~/server/attachments';
import type { BuildingEvent, EventFrequency, ListedEvent, OpenedEvent } from './buildingEvent';
import { toMoment } from './detailRules';
import { getReminderMaxValue, getReminderUnits, type ReminderValues } from './reminderRules';

/** Which events of a series a change is for; nothing for a single event. */
export type EditType = 'one' | 'next' | 'all' | '';

/** The calendar and the event's own screen tell the answers in ways of their own. */
export type EditedEvent = Omit<ListedEvent, 'start'> & OpenedEvent;

export interface EventValues extends ReminderValues {
  condoIds: string[];
  title: string;
  locate: string;
  /** In markdown. */
  description: string;
  files: (PickedFile | StoredEntry)[];
  isAllDay: boolean;
  startDate: Date | null;
  endDate: Date | null;
  isRecurring: boolean;
  frequency?: EventFrequency;
  /** The end of the last day on which the series may take place. */
  recurringEnd: Date | null;
  hasReminder: boolean;
  visibility: 'public' | 'private';
  /** Those who see a private event. */
  participants: string[];
  /** The people to invite: they are remembered while the event is for everybody. */
  guests: string[];
  selectedUserGroups: string[];
  visibleTo?: BuildingEvent['visibleTo'];
  allowComment: boolean;
  allowAction: boolean;
  isLimited: boolean;
  participantLimit: number;
  isPinned: boolean;
}

export const endOfDay = (date: Date) => dayjs(date).endOf('day').toDate();

interface Opening {
  userId: string;
  /** Where a new event takes place, unless all buildings are selected. */
  condoId?: string | null;
  /** The calendar's, as "YYYY-MM-DD". */
  selectedDay?: string;
}

/** On a later day a new event begins with the day, today with the next quarter of an hour. */
const getFirstStart = (selectedDay: string | undefined, now: number) => {
  const day = selectedDay && toMoment(getCalendarDay(selectedDay));
  return day && day.getTime() > now ? day : roundToNearestQuarter(new Date(now));
};

const startNewEvent = ({ condoId, selectedDay }: Opening, now: number): EventValues => {
  const startDate = getFirstStart(selectedDay, now);
  return {
    condoIds: condoId ? [condoId] : [],
    title: '',
    locate: '',
    description: '',
    files: [],
    isAllDay: false,
    startDate,
    endDate: add15(startDate),
    isRecurring: false,
    recurringEnd: null,
    hasReminder: false,
    reminderTime: '2',
    reminderUnits: getReminderUnits(),
    reminderMaxValue: getReminderMaxValue(startDate, now),
    visibility: 'public',
    participants: [],
    guests: [],
    selectedUserGroups: [],
    allowComment: false,
    allowAction: false,
    isLimited: false,
    participantLimit: 20,
    isPinned: false,
  };
};

export const getStartValues = (event: EditedEvent | undefined, opening: Opening, now = Date.now()): EventValues => {
  const empty = startNewEvent(opening, now);
  if (!event) return empty;
  const { recurringEnd, reminder, participants = [] } = event;
  const startDate = event.start ? toMoment(event.start) : getFirstStart(opening.selectedDay, now);
  return {
    ...empty,
    condoIds: event.condoIds?.length ? event.condoIds : [event.condoId],
    title: event.title,
    locate: event.location ?? '',
    description: event.description ?? '',
    files: parseAttachments(event.attachments, 'info'),
    isAllDay: event.start?.allday === true,
    startDate,
    endDate: event.end ? toMoment(event.end) : null,
    isRecurring: event.isRecurring === true,
    frequency: event.recurringFrequency ?? undefined,
    recurringEnd: recurringEnd ? endOfDay(toMoment(recurringEnd)) : null,
    hasReminder: reminder?.enabled === true,
    reminderTime: `${reminder?.time || 2}`,
    reminderUnits: getReminderUnits(reminder?.units),
    reminderMaxValue: getReminderMaxValue(startDate, now),
    visibility: event.visibility ?? 'public',
    participants,
    guests: participants.filter((id) => id !== opening.userId),
    selectedUserGroups: event.visibleToUserGroups ?? [],
    visibleTo: event.visibleTo ?? undefined,
    allowComment: event.allowComment === true,
    allowAction: event.allowAction === true,
    isLimited: event.isLimited === true,
    participantLimit: event.participantLimit ?? empty.participantLimit,
    isPinned: event.pinned === true,
  };
};
