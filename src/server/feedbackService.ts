import { Meteor } from './meteor';
import type { ServerError } from './meteor/types';

/** How the user rates a service. */
export interface FeedbackRecord {
  feedback: string;
  condoId: string;
  userId: string;
  /** 1 to 5 stars; -1 for a question that was skipped. */
  rating: number;
  /** What is rated: an order, a booking, a machine. */
  containerId: string;
  /** When the service was provided, and when it was asked for. */
  archivedAt?: unknown;
  createdAt?: unknown;
  module: string;
}

export interface StoredFeedback extends FeedbackRecord {
  _id: string;
  /** In milliseconds. */
  ratedAt: number;
}

/** The user's ratings of a module, or why they can't be read. */
export const getFeedback = (condoId: string, module: string) =>
  Meteor.call<(StoredFeedback | null)[] | null>('get-feedback', condoId, true, module)
    .then((ratings) => (ratings ?? []).filter((rating) => rating !== null))
    .catch((error: ServerError): string => error.message ?? String(error));

/** The stored rating, or the server's refusal. */
export const postFeedback = (record: FeedbackRecord) =>
  Meteor.call<StoredFeedback>('post-feedback', record).catch((error: ServerError) => error);

export const postFeedbackArray = (records: FeedbackRecord[]) =>
  Meteor.call<StoredFeedback[]>('post-feedback-array', records).catch((error: ServerError) => error);

/** What the user suggests in place of a rating in the store. */
export const postStoreComment = (condoId: string | null | undefined, text: string) =>
  Meteor.call('storeRatingComment', condoId, text);

export type RatingAnswer = StoredFeedback | StoredFeedback[] | ServerError | undefined;

/** What became of a rating. */
type RatingOutcome =
  | { stored: StoredFeedback | StoredFeedback[] }
  /** The service was rated before; that rating stays. */
  | { earlier: StoredFeedback }
  | { error: 'ERROR_OCCURED' | 'ERROR_FEEDBACK' };

const isStored = (answer: object): answer is StoredFeedback | StoredFeedback[] =>
  Array.isArray(answer) || '_id' in answer;

export const readRatingAnswer = (answer: RatingAnswer): RatingOutcome => {
  if (!answer) return { error: 'ERROR_OCCURED' };
  if (isStored(answer)) return { stored: answer };
  const reason: unknown = answer.reason;
  if (typeof reason === 'object' && reason && '_id' in reason) return { earlier: reason as StoredFeedback };
  return { error: answer.error === undefined ? 'ERROR_OCCURED' : 'ERROR_FEEDBACK' };
};

interface RatedItem {
  feedback?: unknown;
  payment_status?: string;
}

/** The order to ask about: the newest one, unless it was rated or cancelled. */
export const ModalInfos = <Item extends RatedItem>(sections: readonly { data: readonly Item[] }[] = []) => {
  const newest = sections[0]?.data[0];
  return newest && !newest.feedback && newest.payment_status !== 'CANCELED' ? newest : null;
};
