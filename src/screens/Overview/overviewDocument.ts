import type { DateInput, EventDate } from '~/core/dates';
import type { CollectionDocument } from '~/server/meteor/documents';

/** What somebody did in a building. */
export interface EnterpriseHistoryEntry extends CollectionDocument {
  userId?: string;
  condoId?: string | null;
  module: string;
  /** The post, the booking, the person ... that it is about. */
  modulePostId: string;
  /** Its words stand in the server's table "enterpriseHistoryAction". */
  action: string;
  /** A text; of contacts, the id of what they answer for. */
  detail?: string;
  /** By language, in place of the detail. */
  translatedTitle?: Record<string, string>;
  date: DateInput;
}

/** A post or an event. */
export interface UpcomingNews {
  _id: string;
  /** "event" for an event. */
  type?: string;
  title: string;
  /** Where it was published, when all buildings are shown at once. */
  condoId?: string;
  createdAt: DateInput;
  start?: EventDate;
  end?: EventDate | null;
}

/** What waits for the managers of a building; `_id` is the building's, or "all". */
export interface OverviewDocument extends CollectionDocument {
  incidentsToValidate?: number;
  incidentsOngoing?: number;
  unreadMessages?: number;
  pendingUsers?: number;
  reservationToValidate?: number;
  upcomingNews?: UpcomingNews[];
  recentActivity?: EnterpriseHistoryEntry[];
}

declare module '~/server/meteor/documents' {
  interface Collections {
    overview: OverviewDocument;
    enterpriseHistory: EnterpriseHistoryEntry;
  }
}
