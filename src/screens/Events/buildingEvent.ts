import type { InformationPost } from '~/components/InformationCard';
import type { ThreadMessage } from '~/components/PvMessageList';
import type { DateInput, EventDate } from '~/core/dates';
import type { Attachment, AttachmentReference } from '~/server/attachments';
import type { CollectionDocument } from '~/server/meteor/documents';

export type EventAnswer = 'going' | 'maybe' | 'not';
export type EventFrequency = 'daily' | 'weekly' | 'monthly' | 'yearly';

interface EventReminder {
  enabled: boolean;
  time: number;
  /** Minutes in a unit of `time`. */
  units: number;
  delayMinutes: number;
}

/** An event of the building, as the calendar lists it and its own screen shows it. */
export interface BuildingEvent extends CollectionDocument {
  condoId: string;
  /** All buildings in which it is published. */
  condoIds?: string[];
  createdBy: string;
  title: string;
  /** In markdown. */
  description?: string;
  /** A place, in words. */
  location?: string;
  attachments?: Attachment[];
  start: EventDate;
  end?: EventDate | null;
  /** One of a series, which goes on until `recurringEnd`. */
  isRecurring?: boolean;
  recurringFrequency?: EventFrequency;
  recurringEnd?: Pick<EventDate, 'year' | 'month' | 'day'>;
  reminder?: EventReminder;
  allowComment?: boolean;
  /** People are asked whether they come. */
  allowAction?: boolean;
  isLimited?: boolean;
  participantLimit?: number;
  visibility?: 'public' | 'private';
  /** Those invited to a private event, with its author. */
  participants?: string[];
  visibleToUserGroups?: string[];
  /** Groups of another kind, which the application only shows. */
  visibleTo?: { type: string; name: string }[] | null;
  pinned?: boolean;
  /** The user hasn't opened it. */
  unread?: boolean;
  commentCount?: number;
  viewsCount?: number;
  createdAt: DateInput;
  /** The same as `createdAt` until the event is edited. */
  updatedAt?: DateInput;
}

/** The ids of those who answered. */
export type EventAnswers = Record<EventAnswer, string[]>;

export interface ListedEvent extends BuildingEvent {
  participantResponse?: EventAnswers;
}

export interface OpenedEvent extends Omit<BuildingEvent, 'start'> {
  /** The calendar lists none without one, but a link can lead there. */
  start?: EventDate;
  peopleGoing?: string[];
  peopleMaybeGoing?: string[];
  peopleNotGoing?: string[];
  peopleGoingCount?: number;
}

/** An event among the posts of the activity feed: days as "DD/MM/YYYY" and hours as "HH:mm", "-1" for none. */
export interface PostedEvent extends InformationPost {
  startDate?: string;
  startHour?: string;
  endDate?: string;
  endHour?: string;
  /** People are asked whether they come. */
  allowAction?: boolean;
  /** The same for all events of a series. */
  recurrenceId?: string;
  participantResponse?: EventAnswers;
}

/** An event as its editor sends it: days as "DD/MM/YYYY" or nothing, hours as "HH:mm" or "-1" for none. */
export interface BuildingEventInput {
  title: string;
  locate: string;
  description: string;
  files: AttachmentReference[];
  startDate: string;
  startHour: string;
  endDate: string;
  endHour: string;
  isRecurring: boolean;
  recurringFrequency?: EventFrequency;
  recurringEnd?: BuildingEvent['recurringEnd'];
  reminder: EventReminder;
  allowComment: boolean;
  allowAction: boolean;
  isLimited: boolean;
  participantLimit?: number;
  visibility: 'public' | 'private';
  participants: string[];
  visibleToUserGroups: string[];
  isVisibleToSelectedUserGroups: boolean;
  visibleTo?: BuildingEvent['visibleTo'];
  pinned: boolean;
  condoId?: string;
  condoIds?: string[];
}

declare module '~/server/meteor/documents' {
  interface Collections {
    events: ListedEvent;
    'events-detail': OpenedEvent;
    'event-comments': ThreadMessage;
  }
}
