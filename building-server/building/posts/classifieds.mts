/*
 * Keeps the ads of each condo and counts what is new in them. The sample ads are written along
 * with their answers and views, and each of the three goes to its own table: `ads`, the shared
 * `comments` and the shared `views`. The badges then compare these tables: 'ads' counts the ads of
 * others that the asker has no view of, 'myads' the answers that are later than the author's last
 * view.
 */
import type { Attachment } from '../attachments.mts';
import { countBadge } from '../badges.mts';
import { type Building, once, type Row, table } from '../building.mts';
import { comments } from '../comments.mts';
import { condosWith } from '../condos.mts';
import { attachExamples, openedAt, openedBy, wordsFor, writeThread, writtenAt } from '../examples.mts';
import { idOf } from '../ids.mts';
import { peopleIn } from '../people.mts';
import { type Asker, hasRight } from '../rights.mts';
import { viewId, views } from '../views.mts';
import { adExamples } from './adExamples.mts';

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

/**
 * Ads, answers and views are made in one go because they depend on each other: the ad's author
 * decides which answers are their own, and a view carries the ad's id.
 */
const writeExamples = once((building) =>
  condosWith(building, 'classifieds').flatMap((condoId) => {
    const people = peopleIn(building, condoId);
    const occupants = people.filter(({ role }) => role === 'occupant');
    return adExamples.map((example, index) => {
      const words = wordsFor(building, condoId, example);
      const createdAt = writtenAt(index + 1);
      const editedAt = example.isEdited && new Date(createdAt.getTime() + 3_600_000);
      // The author follows from the index: with 24 occupants, index 3 gives 4 + 21 % 20 = 5, the
      // sixth of them. With four occupants or fewer, an ad without `isGuests` finds nobody and
      // `createdBy` is empty.
      const ad: Ad = {
        _id: idOf(`ad ${condoId} ${index}`),
        condoId,
        createdBy: occupants[example.isGuests ? 0 : 4 + ((index * 7) % (occupants.length - 4))]?._id ?? '',
        title: words.title,
        price: example.price ?? '',
        description: words.text,
        attachments: attachExamples('ads', example),
        createdAt,
        updatedAt: createdAt,
        ...(editedAt && { updatedAt: editedAt, editedAt }),
      };
      const thread = writeThread('ads', ad, words.thread, occupants, index);
      // Nobody else has opened the newest two. Authors have seen what they replied to.
      const seenAt = thread.findLast(({ authorId }) => authorId === ad.createdBy)?.createdAt;
      const opened = [
        ...(index > 1 ? openedBy(ad._id, ad, people, index) : []),
        ...(seenAt ? [openedAt(ad._id, ad.createdBy, seenAt)] : []),
      ];
      return { ad, thread, opened };
    });
  }),
);

export const ads = table((building) => writeExamples(building).map(({ ad }) => ad));
comments.bring((building) => writeExamples(building).flatMap(({ thread }) => thread));
views.bring((building) => writeExamples(building).flatMap(({ opened }) => opened));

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
  // An ad without a view counts from 0, so that each answer by somebody else is new. Other
  // people's ads have no entry, which keeps their comments out; hence the check for `undefined`
  // below, as 0 is a real value.
  const openedAt = new Map(own.map(({ _id }) => [_id, building.get(views, viewId(_id, userId))?.lastView ?? 0]));
  return building.list(comments).filter(({ module, postId, authorId, createdAt }) => {
    const opened = module === 'ads' && authorId !== userId ? openedAt.get(postId) : undefined;
    return opened !== undefined && createdAt > opened;
  }).length;
});
