import type { ThreadMessage } from '~/components/PvMessageList';
import { StatsService } from '~/core/reports';
import type { Attachment, AttachmentReference } from '~/server/attachments';
import { Meteor } from '~/server/meteor';
import type { CollectionDocument } from '~/server/meteor/documents';
import { readNewest } from '~/server/pagedPublications';
import { sendDeletion } from '~/server/sendOnce';

export interface ClassifiedAd extends CollectionDocument {
  condoId: string;
  createdBy: string;
  title: string;
  /** An amount with a decimal point; an empty text or "NaN" when the ad has no price. */
  price?: string;
  /** In markdown; HTML when another client wrote it. */
  description?: string;
  attachments?: Attachment[];
  createdAt: Date;
  /** Absent until the first edit. */
  editedAt?: Date;
  commentCount?: number;
  viewsCount?: number;
  /** The server's own, which it wants back unchanged. */
  views?: unknown;
  history?: unknown;
}

declare module '~/server/meteor/documents' {
  interface Collections {
    ClassifiedsAds: ClassifiedAd;
    classifiedsFeed: ThreadMessage;
  }
}

/** An ad as the server takes it. */
export interface WrittenAd {
  title: string;
  price: string;
  description: string;
  userId: string | undefined;
  /** In milliseconds for a new ad. */
  createdAt: Date | number;
  updatedAt: number;
  views: unknown;
  history: unknown;
  condoId: string;
  files: AttachmentReference[];
}

/** Gives the id of the new ad. */
export const createAds = async (ad: WrittenAd) => {
  const adId = await Meteor.call<string>('module-classifieds-create-ad', ad);
  const tags = { objectId: adId, objectLabel: ad.title };
  void StatsService.addRecord('classifieds.newAds', { tags });
  if (ad.price) void StatsService.addRecord('classifieds.newAdsPrice', { tags });
  return adId;
};

/** The ids of the user's newest ads that say just that. */
export const findAds = async ({ condoId, title, price, description }: WrittenAd) => {
  const own = await readNewest('ClassifiedsAds', { subscription: 'myads-feed', condoId, pageSize: 10 });
  return own
    .filter((ad) => ad.title === title && (ad.price ?? '') === price && ad.description === description)
    .map(({ _id }) => _id);
};

export const updateAds = (adId: string, ad: WrittenAd) => Meteor.call('module-classifieds-ad-edit', adId, ad);

export const deleteAds = (adId: string) =>
  sendDeletion(
    () => Meteor.call('module-classifieds-ad-delete', adId),
    () => Meteor.readPublication('ads-detail', [adId], () => Meteor.rawCollection('ClassifiedsAds')[adId]),
  );

/** Nobody waits for it. */
export const setClassifiedViewAds = (adId: string) =>
  void Meteor.call('module-classifieds-view-ad', adId).catch(() => undefined);

export const createAdsReply = (condoId: string, adId: string, text: string, files: AttachmentReference[]) =>
  Meteor.call('replyClassified', condoId, adId, text, files);

export const editClassifiedReply = (condoId: string, answerId: string, text: string, files: AttachmentReference[]) =>
  Meteor.call('editClassifiedAnswer', condoId, answerId, text, files);

export const deleteClassifiedReply = (condoId: string, answerId: string) =>
  Meteor.call('deleteClassifiedAnswer', condoId, answerId);
