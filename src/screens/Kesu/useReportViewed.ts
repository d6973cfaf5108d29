import { useEffect, useState } from 'react';
import { useCondo, useUser } from '~/core/buildings';
import { isAuthor, type KesuListItem } from './kesuPost';
import { countView } from './kesuService';

/** The posts whose view was counted, until the application ends. */
const reported = new Set<string>();

/** Takes the posts that are in sight, and counts once that the user has seen each that isn't their own. */
export const useReportViewed = () => {
  const { id: condoId } = useCondo();
  const { _id: userId } = useUser();
  const [seen, setSeen] = useState<readonly { item: KesuListItem }[]>([]);
  useEffect(() => {
    if (!userId || !condoId) return;
    for (const { item } of seen) {
      if (reported.has(item._id) || isAuthor(item, userId)) continue;
      reported.add(item._id);
      countView(item._id, condoId);
    }
  }, [userId, condoId, seen]);
  return setSeen;
};
