import { displayPriceWithCurrency } from '~/core/money';
import {
  type AttachmentReference,
  fileListIsValid,
  type PickedFile,
  parseAttachments,
  type StoredEntry,
} from '~/server/attachments';
import { t } from '~/translations';
import type { ClassifiedAd, WrittenAd } from './classifiedsService';

/** The price of an ad in its building's currency; nothing for an ad without a price. */
export const getPriceText = (price?: string, currency?: string | null) => {
  const amount = Number.parseFloat(price ?? '');
  if (!Number.isFinite(amount)) return undefined;
  return amount === 0 ? t('NO_PRICE') : displayPriceWithCurrency(amount, currency);
};

interface Situation {
  isAuthor: boolean;
  isManager: boolean;
  canWrite: boolean;
  canDelete: boolean;
  canWriteToOccupant: boolean;
  canWriteToEnterprise: boolean;
}

/** What is offered for an ad. */
export const getAdActions = ({ isAuthor, isManager, ...rights }: Situation) => ({
  canEdit: isAuthor && rights.canWrite,
  canDelete: isAuthor || rights.canDelete,
  canContact: !isAuthor && (rights.canWriteToEnterprise || (!isManager && rights.canWriteToOccupant)),
});

// The form

export interface AdValues {
  /** The building in which the ad is posted. */
  condoId: string | null;
  title: string;
  /** With a decimal point or comma, as typed. */
  price: string;
  description: string;
  files: (PickedFile | StoredEntry)[];
}

/** Of the ad to change, or of a new one in the selected building. */
export const getStartValues = (ad?: ClassifiedAd, condoId?: string | null): AdValues => ({
  condoId: ad?.condoId ?? condoId ?? null,
  title: ad?.title ?? '',
  price: ad?.price && ad.price !== 'NaN' ? ad.price : '',
  description: ad?.description ?? '',
  files: parseAttachments(ad?.attachments, 'ads'),
});

/** Up to seven digits, and two more after a point or a comma; an ad may also have no price. */
export const isValidPrice = (price: string) => /^\d{0,7}([.,]\d{1,2})?$/.test(price);

/** What still keeps the form from being sent. */
export const findMissing = ({ condoId, title, price, description, files }: AdValues) => ({
  ...(!condoId && { condoId: 'SELECT_BUILDING' }),
  ...(!title.trim() && { title: 'REQUIRED' }),
  ...(!isValidPrice(price) && { price: 'PRICE_ERROR' }),
  ...(!description.trim() && { description: 'REQUIRED' }),
  ...(!fileListIsValid(files) && { files: 'FILE_UPLOAD_ERROR_TEMP' }),
});

/** The ad as the server takes it. */
export const readAd = (
  { condoId, title, price, description }: AdValues,
  files: AttachmentReference[],
  { userId, ad, now = Date.now() }: { userId?: string; ad?: ClassifiedAd; now?: number },
): WrittenAd => ({
  title: title.trim(),
  price: price.replace(',', '.').trim(),
  description: description.trim(),
  userId,
  createdAt: ad?.createdAt ?? now,
  updatedAt: now,
  views: ad ? ad.views : {},
  history: ad ? ad.history : [],
  condoId: condoId ?? '',
  files,
});
