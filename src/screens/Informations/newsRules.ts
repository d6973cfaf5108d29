import type { InformationPost } from '~/components/InformationCard';
import {
  type AttachmentReference,
  fileListIsValid,
  type PickedFile,
  parseAttachments,
  type StoredEntry,
} from '~/server/attachments';

interface Situation {
  isAuthor: boolean;
  isAuthorManager: boolean;
  canWrite: boolean;
  canEdit: boolean;
  canDelete: boolean;
}

/** What is offered for a post. An author who may no longer write isn't offered anything. */
export const getNewsActions = ({ isAuthor, isAuthorManager, ...rights }: Situation) => {
  if (isAuthor) return { canEdit: rights.canWrite, canDelete: rights.canWrite };
  return { canEdit: isAuthorManager && rights.canEdit && rights.canWrite, canDelete: rights.canDelete };
};

export const getCondoIds = ({ condoId, condoIds }: Pick<InformationPost, 'condoId' | 'condoIds'>) =>
  condoIds?.length ? condoIds : [condoId].filter((id) => id !== undefined);

// The form

export interface NewsValues {
  condoIds: string[];
  /** The user groups that see the post; everybody when there is none. */
  groupIds: string[];
  title: string;
  place: string;
  description: string;
  files: (PickedFile | StoredEntry)[];
  pinned: boolean;
}

/** Of the post to change, or of a new one in the selected building. */
export const getStartValues = (post?: InformationPost, condoId?: string | null): NewsValues => ({
  condoIds: getCondoIds(post ?? { condoId: condoId ?? undefined }),
  groupIds: post?.visibleToUserGroups ?? [],
  title: post?.title ?? '',
  place: post?.location ?? '',
  description: post?.description ?? '',
  files: parseAttachments(post?.attachments, 'info'),
  pinned: post?.pinned ?? false,
});

/** What still keeps the form from being sent. */
export const findMissing = ({ condoIds, title, description, files }: NewsValues) => ({
  ...(condoIds.length === 0 && { condoIds: 'SELECT_BUILDING' }),
  ...(!title.trim() && { title: 'REQUIRED' }),
  ...(!description.trim() && { description: 'REQUIRED' }),
  ...(!fileListIsValid(files) && { files: 'FILE_UPLOAD_ERROR_TEMP' }),
});

/** The post as the server takes it. */
export const readPost = (
  { condoIds, groupIds, title, place, description, pinned }: NewsValues,
  files: AttachmentReference[],
  condoId?: string | null,
) => ({
  title: title.trim(),
  locate: place.trim(),
  description: description.trim(),
  files,
  condoId: condoId ?? condoIds[0],
  condoIds,
  pinned,
  visibleToUserGroups: groupIds,
  isVisibleToSelectedUserGroups: groupIds.length > 0,
});
