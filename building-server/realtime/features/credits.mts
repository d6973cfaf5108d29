import { creditBalances, creditSettings } from '../../building/credits.mts';
import { type Caller, type Feature, method } from '../feature.mts';
import { ServerError } from '../serverError.mts';
import { text } from '../shapes.mts';

const findSettings = ({ building, user }: Caller, condoId: string) => {
  if (!user.condos.includes(condoId)) throw new ServerError(403, 'Not your building');
  return building.get(creditSettings, condoId);
};

const feature: Feature = {
  methods: {
    'get-building-credits-promo-settings': method([text], findSettings),
    'get-occupant-credits-for-resource': method([text, text], (caller, condoId) => {
      const { creditValue, euroValue } = findSettings(caller, condoId) ?? {};
      const amount = caller.building.get(creditBalances, `${caller.user._id} ${condoId}`)?.amount ?? 0;
      return { amount, creditSettings: { creditValue, euroValue } };
    }),
  },
};
export default feature;
