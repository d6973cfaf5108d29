import { DateFormat, type DateInput, getLocalDate } from '~/core/dates';
import type { StoredFeedback } from '~/server/feedbackService';

/** The service that is to be rated. */
export interface RatingData {
  name?: string;
  /** The module of the ratings. */
  moduleName: string;
  containerId?: string;
  /** When it was provided, and when it was asked for. */
  provided?: DateInput;
  requested?: DateInput;
  /** The user's earlier rating. */
  feedback?: StoredFeedback | null;
}

/** "22/12/2026 at 14:30"; nothing for a time that isn't known. */
export const describeMoment = (moment: DateInput) => getLocalDate(moment, DateFormat.DATE_WITH_TXT, '');
