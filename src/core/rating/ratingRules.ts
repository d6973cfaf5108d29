export interface RatingData {
  /** Runs with a signed-in user. */
  appOpened: number;
  didAskRatingCount: number;
  userCancelledCount: number;
  /** When the user last went to rate the application; an ISO text. */
  userRateOpenedDate?: string;
}

const firstAsk = 3;
const pause = 10;
const monthsAfterRating = 4;

/** The same day some months later, or the last one of a shorter month. */
const addMonths = (date: Date, months: number) => {
  const lastDay = new Date(date.getFullYear(), date.getMonth() + months + 1, 0);
  return new Date(lastDay.getFullYear(), lastDay.getMonth(), Math.min(date.getDate(), lastDay.getDate()));
};

/** Whether a user is to be asked for a rating in this run. */
export const isRatingDue = (
  { appOpened, didAskRatingCount, userCancelledCount, userRateOpenedDate }: RatingData,
  now: Date,
) => {
  if (userCancelledCount >= 2 || didAskRatingCount >= 4) return false;
  if (userRateOpenedDate) return addMonths(new Date(userRateOpenedDate), monthsAfterRating) <= now;
  if (appOpened === firstAsk) return didAskRatingCount === 0;
  return appOpened > firstAsk && (appOpened - firstAsk) % pause === 0;
};
