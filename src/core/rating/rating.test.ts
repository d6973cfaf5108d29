import { isRatingDue } from './ratingRules';

const never = { didAskRatingCount: 0, userCancelledCount: 0 };

test.each([
  [2, never, false],
  [3, never, true],
  [4, never, false],
  [13, never, true],
  [3, { didAskRatingCount: 1, userCancelledCount: 0 }, false],
  [13, { didAskRatingCount: 1, userCancelledCount: 1 }, true],
  [23, { didAskRatingCount: 2, userCancelledCount: 2 }, false],
  [43, { didAskRatingCount: 4, userCancelledCount: 0 }, false],
])('in run %d, after %p, the user is asked: %p', (appOpened, asked, expected) => {
  expect(isRatingDue({ appOpened, ...asked }, new Date())).toBe(expected);
});

test.each([
  [new Date(2026, 1, 27, 23), false],
  [new Date(2026, 1, 28, 1), true],
  [new Date(2026, 5, 1), true],
])('who rated on 31 October is asked again at %p: %p', (now, expected) => {
  const userRateOpenedDate = new Date(2025, 9, 31, 12).toISOString();
  const data = { appOpened: 5, didAskRatingCount: 1, userCancelledCount: 0, userRateOpenedDate };
  expect(isRatingDue(data, now)).toBe(expected);
});
