import { newId } from '../../building/ids.mts';
import { pageTokens } from '../../building/pageTokens.mts';
import { checkCondo } from '../../building/rights.mts';
import { type Feature, method } from '../feature.mts';
import { anything, text } from '../shapes.mts';

const feature: Feature = {
  methods: {
    'generate-user-token': method([text, text, anything], (caller, condoId, purpose, data) => {
      checkCondo(caller, condoId);
      const { building, user } = caller;
      return building.put(pageTokens, { _id: newId(), userId: user._id, condoId, purpose, data })._id;
    }),
  },
};
export default feature;
