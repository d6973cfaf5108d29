import { newId } from '../../building/ids.mts';
import { pageTokens } from '../../building/pageTokens.mts';
import { type Feature, method } from '../feature.mts';
import { ServerError } from '../serverError.mts';
import { anything, text } from '../shapes.mts';

const feature: Feature = {
  methods: {
    'generate-user-token': method([text, text, anything], ({ building, user }, condoId, purpose, data) => {
      if (!user.condos.includes(condoId)) throw new ServerError(403, 'Not your building');
      return building.put(pageTokens, { _id: newId(), userId: user._id, condoId, purpose, data })._id;
    }),
  },
};
export default feature;
