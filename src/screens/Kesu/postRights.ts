import { type CondoId, checkUserHasRight, getSelectedCondoId, type Right } from '~/core/buildings';
import { Meteor, useRawCollection } from '~/server/meteor';
import { isAnnouncement, isAuthor, isInSeveralBuildings, isPublished, type KesuPost } from './kesuPost';

interface Reader {
  userId?: string;
  /** In the building where the post is read. */
  hasRight(right: Right): boolean;
}

/** What somebody may do with a post, and whether they see how many it has reached. */
export const getPostRights = (post: KesuPost, { userId, hasRight }: Reader) => {
  const isOwn = isAuthor(post, userId);
  const isLive = isPublished(post);
  const canAnnounce = hasRight('kesu.addAnnouncement');
  const canDelete = isOwn || hasRight('kesu.delete');
  return {
    canEdit: isOwn || (hasRight('kesu.edit') && (!post.announcement || canAnnounce)),
    canReport: isLive && !isOwn && hasRight('kesu.see'),
    canDelete,
    canDeleteEverywhere: canDelete && isInSeveralBuildings(post),
    seesReach: isLive && ((isOwn && hasRight('kesu.add')) || (isAnnouncement(post) && canAnnounce)),
  };
};

/** The same for the user, in the selected building unless another one is named. */
export const usePostRights = (post: KesuPost, condoId: CondoId = getSelectedCondoId()) => {
  useRawCollection('sessionRoles'); // draws again when the rights change
  const { userId } = Meteor;
  return getPostRights(post, { userId, hasRight: (right) => checkUserHasRight(right, userId, condoId) });
};
