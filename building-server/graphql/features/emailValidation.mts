import { refusal } from '../caller.mts';
import { type Feature, openAnswer } from '../feature.mts';

const feature: Feature = {
  // Nobody signs up by e-mail here, so no link was ever sent.
  validateEmail: openAnswer(() => {
    throw refusal('token_not_found');
  }),
};
export default feature;
