/*
 * Lets those who may create promo codes see what can be paid for in a building, and read and save
 * its codes. Each method checks the same right for the given building before it reads or writes
 * anything. What is sent for saving is checked for its shape here and then left to savePromoCodes.
 */
import { promoCodes } from '../../building/money/credits.mts';
import { listPaidItems } from '../../building/money/paidItems.mts';
import { savePromoCodes } from '../../building/money/promoCodeSettings.mts';
import { checkRight } from '../../building/rights.mts';
import { type Feature, method } from '../feature.mts';
import { date, flag, list, number, oneOf, optional, record, text } from '../shapes.mts';

/** Codes that aren't active may be unfinished. */
const isCode = record({
  _id: optional(text),
  name: text,
  active: flag,
  forResources: list(record({ id: text })),
  discount: optional(number),
  discountType: optional(oneOf(['euro', 'percent'] as const)),
  limitActive: optional(flag),
  limit: optional(number),
  limitValue: optional(text),
  validUntil: optional(date),
});

const feature: Feature = {
  methods: {
    'get-building-paid-resources': method([text], (caller, condoId) => {
      checkRight(caller, condoId, 'trombi.createPromoCode');
      return listPaidItems(caller.building, condoId);
    }),
    'manager-get-promos-settings': method([text], (caller, condoId) => {
      checkRight(caller, condoId, 'trombi.createPromoCode');
      // The collection holds codes for more than one building, so only those of the checked one
      // may go out.
      return { promoPacks: caller.building.list(promoCodes).filter((code) => code.condoId === condoId) };
    }),
    'manager-save-promos-settings': method(
      [record({ promoPacks: list(isCode) }), text],
      (caller, { promoPacks }, condoId) => {
        // The right covers this building alone, which is why its id is passed on beside the codes.
        checkRight(caller, condoId, 'trombi.createPromoCode');
        savePromoCodes(caller.building, condoId, promoPacks);
      },
    ),
  },
};
export default feature;
