/*
 * Hands out tokens for pages: a payment goes to askForPayment with what is to be paid and the
 * amount, any other purpose straight into a page token.
 */
import { askForPayment } from '../../building/money/cardPayments.mts';
import { type Payable, writePageToken } from '../../building/pageTokens.mts';
import { checkCondo } from '../../building/rights.mts';
import { type Feature, method } from '../feature.mts';
import { ServerError } from '../serverError.mts';
import { anything, flag, list, number, record, text } from '../shapes.mts';

const isPayment = record({ amount: number });
const isForBasket = record({ basketId: text });
const isForBooking = record({ reservationId: text });
const isForCredits = record({
  isCreditPurchase: flag,
  occupantData: record({ packItems: list(record({ pack: record({ data: record({ _id: text }) }) })) }),
});

/**
 * The first shape that fits wins, so data with both a basketId and a reservationId pays for the
 * basket. Data that fits none is refused.
 */
const readPayable = (data: unknown): Payable => {
  if (isForBasket(data)) return { basketId: data.basketId };
  if (isForBooking(data)) return { reservationId: data.reservationId };
  if (isForCredits(data)) return { packIds: data.occupantData.packItems.map(({ pack }) => pack.data._id) };
  throw new ServerError(400, 'Match failed');
};

const feature: Feature = {
  methods: {
    'generate-user-token': method([text, text, anything], (caller, condoId, purpose, data) => {
      checkCondo(caller, condoId);
      // For other purposes the data is not looked at.
      if (purpose !== 'payment') return writePageToken(caller, { condoId, purpose });
      if (!isPayment(data)) throw new ServerError(400, 'Match failed');
      // The amount is passed on in hundredths. Rounding is needed because 19.99 * 100 gives
      // 1998.9999999999998, which becomes 1999.
      return askForPayment(caller, condoId, readPayable(data), Math.round(data.amount * 100));
    }),
  },
};
export default feature;
