import { type DateInput, readDate } from '~/core/dates';
import { getUserName as getFullName } from '~/core/people';
import { setPostPinned } from '~/server/newsService';
import { t } from '~/translations';

/** The author's name on a card. */
export const getUserName = (user?: Exclude<Parameters<typeof getFullName>[0], string>, isMe = false) =>
  user?.profile && isMe ? `${getFullName(user)} (${t('YOU')})` : getFullName(user);

/** Each date is an object of its own, so their times are compared. */
export const isEdited = (createdAt: DateInput, changedAt: DateInput) =>
  Boolean(changedAt) && readDate(changedAt).valueOf() !== readDate(createdAt).valueOf();

interface Post {
  _id: string;
  condoId?: string | null;
  pinned?: boolean | null;
}

/** Pins a post at the top of its feed, or takes it down; the card changes with the post. */
export const handlePinAction = async ({ _id, condoId, pinned }: Post, module: 'info' | 'event' | 'forum') => {
  try {
    await setPostPinned(condoId, module, _id, !pinned);
  } catch (error) {
    console.warn('The post was not pinned', error);
  }
};

export const informationTestIds = {
  header: 'information-author-id',
  title: 'information-title-id',
  date: 'information-posted-date-id',
  location: 'information-location-id',
};

export const adsTestIds = {
  header: 'ads-author-label',
  title: 'ads-title-label',
  date: 'ads-date-label',
  customTitle: 'ads-price-label',
};
