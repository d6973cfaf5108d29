import { creditBalanceId, creditBalances, creditSettings } from '../../building/credits.mts';
import { checkCondo } from '../checkRight.mts';
import { type Caller, type Feature, method } from '../feature.mts';
import { text } from '../shapes.mts';

const findSettings = (caller: Caller, condoId: string) => {
  checkCondo(caller, condoId);
  return caller.building.get(creditSettings, condoId);
};

const feature: Feature = {
  methods: {
    'get-building-credits-promo-settings': method([text], findSettings),
    'get-occupant-credits-for-resource': method([text, text], (caller, condoId) => {
      const { creditValue, euroValue } = findSettings(caller, condoId) ?? {};
      const amount = caller.building.get(creditBalances, creditBalanceId(caller.user._id, condoId))?.amount ?? 0;
      return { amount, creditSettings: { creditValue, euroValue } };
    }),
  },
};
export default feature;
