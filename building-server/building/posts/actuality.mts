import type { Attachment } from '../attachments.mts';
import type { Building, Row } from '../building.mts';
import { peopleIn, type User } from '../people.mts';
import { type Asker, hasRight } from '../rights.mts';

/** What news and events have in common: they are published together, in one building or in several. */
export interface ActualityPost extends Row {
  /** The one of `condoIds` that it was written in. */
  condoId: string;
  condoIds: string[];
  createdBy: string;
  title: string;
  locate: string;
  /** In markdown. */
  description: string;
  attachments: Attachment[];
  pinned: boolean;
  visibleToUserGroups: string[];
  createdAt: Date;
  updatedAt: Date;
  editedAt?: Date;
}

/** The building in which somebody reads a post; nothing for whoever reads it in none. */
export const homeOf = (asker: Asker, { condoId, condoIds }: ActualityPost) =>
  [condoId, ...condoIds].find((id) => hasRight(asker, id, 'actuality.see'));

/** Whether a post belongs to what somebody may read of these buildings. */
export const isReadIn = (asker: Asker, { condoIds }: ActualityPost, asked: string[]) =>
  condoIds.some((id) => asked.includes(id) && hasRight(asker, id, 'actuality.see'));

/** The people whom a post concerns, beside its author, by the building in which they read it. */
export const readersByCondo = <Post extends ActualityPost>(
  building: Building,
  post: Post,
  canSee: (asker: Asker, post: Post) => boolean,
) =>
  post.condoIds.map((condoId) => {
    const reads = (user: User) => homeOf({ building, user }, post) === condoId && canSee({ building, user }, post);
    const readers = peopleIn(building, condoId).filter((user) => user._id !== post.createdBy && reads(user));
    return { condoId, userIds: readers.map(({ _id }) => _id) };
  });
