import { useRef, useState } from 'react';
import { useCondo, useUser } from '~/core/buildings';
import { isAuthor, type KesuListItem } from './kesuPost';
import { countView } from './kesuService';

/** The posts whose view was counted, until the application ends. */
const reported = new Set<string>();

interface InSight {
  viewableItems: readonly { item: KesuListItem }[];
}

/**
 * Counts once that the user has seen a post that isn't their own. What stands there at first counts only when the list
 * is scrolled.
 */
export const useReportViewed = () => {
  const reader = { condoId: useCondo().id, userId: useUser()._id };
  const latest = useRef(reader);
  latest.current = reader;
  const [handlers] = useState(() => {
    let hasScrolled = false;
    let inSight: InSight['viewableItems'] = [];
    const report = () => {
      const { condoId, userId } = latest.current;
      if (!hasScrolled || !condoId || !userId) return;
      for (const { item } of inSight) {
        if (reported.has(item._id) || isAuthor(item, userId)) continue;
        reported.add(item._id);
        countView(item._id, condoId);
      }
    };
    return {
      onViewableItemsChanged: ({ viewableItems }: InSight) => {
        inSight = viewableItems;
        report();
      },
      onScrollStarted: () => {
        hasScrolled = true;
        report();
      },
    };
  });
  return handlers;
};
