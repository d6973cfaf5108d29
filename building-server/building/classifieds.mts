import type { Attachment } from './attachments.mts';
import { countBadge } from './badges.mts';
import { type Building, type Row, table } from './building.mts';
import { comments } from './comments.mts';
import { type Asker, hasRight } from './rights.mts';
import { viewId, views } from './views.mts';

/** What somebody sells, gives away or looks for. */
export interface Ad extends Row {
  condoId: string;
  createdBy: string;
  title: string;
  /** An amount with a decimal point; an empty text when the ad has no price. */
  price: string;
  /** In markdown. */
  description: string;
  attachments: Attachment[];
  createdAt: Date;
  updatedAt: Date;
  editedAt?: Date;
}

export const ads = table<Ad>();

export const canSeeAd = (asker: Asker, { condoId }: Ad) => hasRight(asker, condoId, 'ads.see');

const adsIn = (building: Building, condoId: string) => building.list(ads).filter((ad) => ad.condoId === condoId);

countBadge('ads', (asker, condoId) => {
  const { building, user } = asker;
  if (!hasRight(asker, condoId, 'ads.see')) return 0;
  const isUnread = ({ _id, createdBy }: Ad) => createdBy !== user._id && !building.get(views, viewId(_id, user._id));
  return adsIn(building, condoId).filter(isUnread).length;
});

/** The answers that came to one's own ads since one last opened them. */
countBadge('myads', ({ building, user: { _id: userId } }, condoId) => {
  const own = adsIn(building, condoId).filter(({ createdBy }) => createdBy === userId);
  const openedAt = new Map(own.map(({ _id }) => [_id, building.get(views, viewId(_id, userId))?.lastView ?? 0]));
  return building.list(comments).filter(({ module, postId, authorId, createdAt }) => {
    const opened = module === 'ads' && authorId !== userId ? openedAt.get(postId) : undefined;
    return opened !== undefined && createdAt > opened;
  }).length;
});
