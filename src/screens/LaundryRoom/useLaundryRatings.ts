import { useState } from 'react';
import { useUser } from '~/core/buildings';
import { useLoadable } from '~/core/hooks';
import { getFeedback, postFeedback, type StoredFeedback } from '~/server/feedbackService';
import { firstVisit } from './laundryRules';

const byContainer = (ratings: readonly StoredFeedback[]) =>
  Object.fromEntries(ratings.filter(({ ratedAt }) => ratedAt).map((rating) => [rating.containerId, rating]));

/** How the user has rated the building's laundry room, read once for all its centrals. */
export const useLaundryRatings = (condoId: string) => {
  const { _id: userId = '' } = useUser();
  const stored = useLoadable(async () => {
    const ratings = await getFeedback(condoId, 'laundryRoom');
    if (typeof ratings === 'string') return undefined; // without them nobody is asked
    if (ratings.length === 0) {
      const marker = { feedback: '', condoId, userId, rating: -1, containerId: firstVisit, module: 'laundryRoom' };
      void postFeedback(marker);
    }
    return byContainer(ratings);
  }, [condoId]);
  const [given, setGiven] = useState<{ condoId: string; ratings: ReturnType<typeof byContainer> }>();
  const latest = given?.condoId === condoId ? given.ratings : {};
  return {
    ratings: stored.isOutdated ? {} : { ...stored.data, ...latest },
    /** Takes what was stored just now; nothing when the question was skipped without an answer. */
    addRatings: (rating?: StoredFeedback | StoredFeedback[]) =>
      setGiven({ condoId, ratings: { ...latest, ...byContainer([rating ?? []].flat()) } }),
  };
};
