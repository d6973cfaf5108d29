import { useEffect, useState } from 'react';
import { Condo, getSelectedCondoId } from '~/core/buildings';
import { useGetKesuPostQuery } from '~/graphql';
import { hasErrorCode } from '~/server/graphql';
import type { KesuPost } from './kesuPost';

export interface PostReference {
  /** The post as a list holds it. */
  kesuPost?: KesuPost;
  /** Its id, when a notification or a link opens it. */
  postId?: string;
  condoId?: string;
}

/** A post as the server has it now; until it answers, what is known of it. */
export const useKesuDetails = ({ kesuPost, postId = kesuPost?._id ?? '', condoId: named }: PostReference) => {
  // A link leaves open in which of the user's buildings its post is.
  const [condoIds] = useState(() => {
    const condoId = named ?? getSelectedCondoId();
    const others = named || kesuPost ? [] : Condo.listCondoUserHasRight('kesu.see');
    return [...new Set(condoId ? [condoId, ...others] : others)];
  });
  const [place, setPlace] = useState(0);
  const condoId = condoIds[place] ?? '';
  const query = useGetKesuPostQuery({ variables: { condoId, postId }, fetchPolicy: 'cache-and-network' });
  const { data, error } = query;
  const isNotHere = hasErrorCode(error, 'NOT_FOUND') || data?.getKesuPost === null;
  const isElsewhere = isNotHere && place + 1 < condoIds.length;
  useEffect(() => {
    if (isElsewhere) setPlace(place + 1);
  }, [isElsewhere, place]);

  const refetch = () => void query.refetch().catch(() => undefined); // what is shown stays
  const post = (isNotHere ? undefined : data?.getKesuPost) ?? kesuPost;
  return {
    condoId,
    kesuPost: post,
    refetch,
    isMissing: !post && isNotHere && !isElsewhere,
    hasFailed: !post && Boolean(error) && !isNotHere,
  };
};
