import { companyCreditWorth, countMeans, creditSettings, findPromoCode, monthOf } from '../../building/credits.mts';
import { checkCondo, hasRight } from '../../building/rights.mts';
import { type Caller, type Feature, method } from '../feature.mts';
import { anything, number, optional, record, text } from '../shapes.mts';

const findSettings = (caller: Caller, condoId: string) => {
  checkCondo(caller, condoId);
  return caller.building.get(creditSettings, condoId) ?? null;
};
const findWorth = (caller: Caller, condoId: string) => {
  const settings = findSettings(caller, condoId);
  return settings && { creditValue: settings.creditValue, euroValue: settings.euroValue };
};
const findCompanyWorth = (caller: Caller, condoId: string) => {
  checkCondo(caller, condoId);
  const worth = caller.building.get(companyCreditWorth, condoId);
  return worth ? { creditValue: worth.creditValue, euroValue: worth.euroValue } : null;
};

const feature: Feature = {
  methods: {
    'get-building-credits-promo-settings': method([text], findSettings),
    'occupant-get-credits-settings': method([text], findWorth),
    'entity-get-credits-settings': method([text], findCompanyWorth),
    'get-occupant-credits-for-resource': method([text, text], (caller, condoId, itemId) => {
      const worth = findWorth(caller, condoId);
      if (!worth || !hasRight(caller, condoId, 'trombi.canUseCredit')) return null;
      return { amount: countMeans(caller, 'persoCredits', condoId, itemId), creditSettings: worth };
    }),
    'companies-get-tab-and-credits-for-resource': method(
      [text, text, anything, optional(record({ year: number, month: number }))],
      (caller, condoId, itemId, _, day) => {
        const worth = findCompanyWorth(caller, condoId);
        const month = monthOf(day);
        return {
          credits: countMeans(caller, 'credit', condoId, itemId, month) / 100,
          tab: countMeans(caller, 'tab', condoId, itemId, month) / 100,
          creditsValues: caller.user.companyByCondo?.[condoId] && worth ? worth : undefined,
          persoCredits: countMeans(caller, 'persoCredits', condoId, itemId, month),
        };
      },
    ),
    'companies-validate-promo-code': method([text, text, optional(text)], (caller, condoId, itemId, name) => {
      checkCondo(caller, condoId);
      const code = name ? findPromoCode(caller, condoId, itemId, name) : undefined;
      return { valid: !!code, promo: code?.discount ?? 0, isPercent: code?.discountType === 'percent' };
    }),
  },
};
export default feature;
