import { readJson, type StoreNamespace } from '~/core/storage';
import { Meteor } from '~/server/meteor';
import { isRatingDue, type RatingData } from './ratingRules';

const key = 'rating';
const nothingYet: RatingData = { appOpened: 0, didAskRatingCount: 0, userCancelledCount: 0 };

let store: StoreNamespace | undefined;
let launchCounted = false;
let askedThisRun = false;

export const setRatingStore = (ratingStore: StoreNamespace) => {
  store = ratingStore;
};

/** What the device remembers; one that can't be read counts as absent. */
export const loadRatingStoreData = async (): Promise<RatingData> => ({
  ...nothingYet,
  ...(store && (await readJson<Partial<RatingData>>(key, store))),
});

const change = async (update: (data: RatingData) => Partial<RatingData>) => {
  const data = await loadRatingStoreData();
  await store?.setItem(key, JSON.stringify({ ...data, ...update(data) }));
};

/** Counts this run, once somebody is signed in. */
export const saveAppLaunched = async () => {
  if (launchCounted || !Meteor.userId) return;
  launchCounted = true;
  // The next run is counted again.
  await change(({ appOpened }) => ({ appOpened: appOpened + 1 })).catch(() => undefined);
};

export const shouldOpenRatingModal = async () => {
  if (askedThisRun || !Meteor.userId) return false;
  return isRatingDue(await loadRatingStoreData(), new Date());
};

/** Answers false when another screen has asked already. */
export const setRatingOpened = () => {
  if (askedThisRun) return false;
  askedThisRun = true;
  void change(({ didAskRatingCount }) => ({ didAskRatingCount: didAskRatingCount + 1 }));
  return true;
};

export const setUserCancelled = () =>
  change(({ userCancelledCount }) => ({ userCancelledCount: userCancelledCount + 1 }));

export const setUserRated = () => change(() => ({ userRateOpenedDate: new Date().toISOString() }));
