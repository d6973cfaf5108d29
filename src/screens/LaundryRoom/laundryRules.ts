import type { StoredFeedback } from '~/server/feedbackService';
import type { LaundryMachine } from './laundryMachine';

/** "1 h 2 min 3 s": what is 0 is left out. A cycle that should have ended has no time. */
export const renderRemaining = (milliseconds: number, withSeconds = true) => {
  if (milliseconds < 0) return '-';
  const seconds = Math.floor(milliseconds / 1000);
  const minutes = Math.floor(seconds / 60);
  const parts = [
    [Math.floor(minutes / 60), 'h'],
    [minutes % 60, 'min'],
    [withSeconds ? seconds % 60 : 0, 's'],
  ] as const;
  return parts
    .filter(([count]) => count > 0)
    .map(([count, unit]) => `${count} ${unit}`)
    .join(' ');
};

/** What the user is asked to rate. */
export const ratedService = { name: 'Laundry', moduleName: 'laundryRoom', containerId: 'machine' };

/** The user's ratings by what was rated: a type of machine, or the marker below. */
export type LaundryRatings = Partial<Record<string, Pick<StoredFeedback, 'ratedAt'>>>;

/** Tells when the user came first, or skipped the question last. */
export const firstVisit = 'FirstTimeLaundryRoom';

const week = 7 * 24 * 3_600_000;

/**
 * Whether to ask for a rating: a week after the first visit or the last skipped question, and not while a type of
 * machine here was rated within the week. Without that marker, the last machine whose type was ever rated decides.
 */
export const isRatingDue = (machines: readonly LaundryMachine[], ratings: LaundryRatings, now = Date.now()) => {
  const isOld = (ratedAt: number) => ratedAt < now - week;
  const marker = ratings[firstVisit];
  const rated = machines.flatMap(({ type_name }) => ratings[type_name] ?? []);
  if (machines.length === 0) return false;
  if (marker) return isOld(marker.ratedAt) && rated.every(({ ratedAt }) => isOld(ratedAt));
  const last = rated.at(-1);
  return last !== undefined && isOld(last.ratedAt);
};

const fresh = 10 * 60_000;

/** The types of machines, each with the rating that it got just now. */
export const getRatedTypes = (machines: readonly LaundryMachine[], ratings: LaundryRatings, now = Date.now()) =>
  Object.fromEntries(
    machines.map(({ type_name: name }) => {
      const feedback = ratings[name];
      return [name, { name, feedback: feedback && feedback.ratedAt > now - fresh ? feedback : undefined }];
    }),
  );
