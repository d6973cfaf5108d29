import { roundToHundredths } from '~/core/money';
import { StatsService } from '~/core/reports';
import { Meteor, withoutNulls } from '~/server/meteor';
import { sendDeletion } from '~/server/sendOnce';
import { t } from '~/translations';
import type { BasketReductions, BasketStock, LostSlots } from './basket';

export const checkPaidBasketQuantity = (condoId: string) =>
  Meteor.call<BasketStock>('checkPaidBasketQuantity', condoId);

export const checkTimeSlotUnavailable = (condoId: string) =>
  Meteor.call<LostSlots>('checkTimeSlotUnavailable', condoId);

const findLine = (condoId: string, lineId: string) =>
  Meteor.readPublication('market_place_basket', [condoId], () =>
    Meteor.collection('marketBasket')
      .find({ condoId })
      .fetch()
      .flatMap(({ services = [] }) => services)
      .find(({ marketReservationsId }) => marketReservationsId === lineId),
  );

/** `targetId` is the line's `marketReservationsId`; the others say what it was. */
export const deleteBasketItem = async (
  targetId: string,
  condoId: string,
  objectId: string,
  objectLabel: string,
  serviceType: string | undefined,
) => {
  let isDeleted = true;
  const remove = async () => {
    isDeleted = await Meteor.call<boolean>('deleteBasketItem', targetId);
  };
  await sendDeletion(remove, () => findLine(condoId, targetId));
  if (isDeleted) {
    const tags = { objectId, objectLabel, filters: { 1: serviceType }, targetId };
    await StatsService.addRecord('service.basketRm', { condoId, tags });
    StatsService.removeRecord('service', targetId);
  }
  return isDeleted;
};

/** What credits, tab and codes take off the open basket. */
export const getCreditsTabAndPromoUsed = async (condoId: string) =>
  withoutNulls(await Meteor.call<BasketReductions | null>('get-basket-credits-tab-promo-codes', condoId, null, true));

/** Books the lines that are paid elsewhere. */
export const validateBookBakset = (condoId: string) => Meteor.call<boolean>('validateBookBakset', condoId);

/** Orders the lines of which nothing is left to pay. */
export const validateFreePaidBakset = (condoId: string) => Meteor.call<boolean>('validateFreePaidBakset', condoId);

/** A line's amount with two decimals, as the basket and the checkout show it; null without a price. */
export const parsePrice = (
  price: string | number | null | undefined,
  quantity: string | number,
  withoutTax?: boolean,
  vat: string | number = '0',
) => {
  if (price === 0 || price === '0' || price === '0.00') return t('NO_PRICE');
  if (!price) return null;
  const amount = Number(price) * (Number(quantity) || 0);
  return roundToHundredths(withoutTax === true ? amount / (1 + Number(vat) / 100) : amount).toFixed(2);
};
