import { useSyncExternalStore } from 'react';
import { merge } from 'rxjs';
import { Meteor } from '~/server/meteor';
import { condoChangedObserver, getSelectedCondoId } from './selection';

const countIn = (badgeKey: string, condoId: string) => {
  const { role } = Meteor.user;
  if (!role) return 0;
  const badges = Meteor.rawCollection(role === 'occupant' ? 'residentBadges' : 'gestionnaireBadges');
  return Number(badges[condoId]?.[badgeKey]) || 0;
};

/** What waits for the user under a badge: in one building, the selected one by default, or in all together. */
export const getBadgeCountFor = (badgeKey: string, condoId?: string | null) => {
  const id = condoId || getSelectedCondoId();
  const condoIds = id ? [id] : Object.keys(Meteor.rawCollection('condos'));
  return condoIds.reduce((sum, each) => sum + countIn(badgeKey, each), 0);
};

const watchBadges = (onChange: () => void) => {
  const collections = ['residentBadges', 'gestionnaireBadges'].map((name) => Meteor.watchRawCollection(name));
  const subscription = merge(...collections, condoChangedObserver).subscribe(onChange);
  return () => subscription.unsubscribe();
};

/** The same, kept current; several badges count together, as in a menu entry. */
export const useBadgeCount = (badgeKeys: string | string[], condoId?: string | null) =>
  useSyncExternalStore(watchBadges, () =>
    [badgeKeys].flat().reduce((sum, key) => sum + getBadgeCountFor(key, condoId), 0),
  );

type BadgeCounts = Record<string, number | string | undefined>;

/** The sum of some badges over several records. */
export const countBadges = (badgeKeys?: string | string[], records?: BadgeCounts[]) => {
  if (!badgeKeys || !records) return 0;
  const keys = [badgeKeys].flat();
  return records
    .flatMap((counts) => keys.map((key) => Number(counts[key]) || 0))
    .reduce((sum, count) => sum + count, 0);
};

/** All that waits in a building. Takes out of the record what has a counter of its own: hand in a copy. */
export const countAllBadgesOneCondo = (counts?: BadgeCounts) => {
  if (!counts) return 0;
  for (const key of ['messenger_enterprise', 'messenger_personnal', 'mp_pending']) delete counts[key];
  return Object.values(counts).reduce<number>((sum, count) => sum + (typeof count === 'number' ? count : 0), 0);
};
