import { takeOrder as takeConciergeOrder } from '../conciergeDesk.mts';
import type { Feature, Method } from '../feature.mts';
import { ServerError } from '../serverError.mts';
import { takeCirclesRequest } from './circles.mts';

/** How each concierge service takes an order, by the integration that a call names first. */
const orderTakers = new Map<unknown, Method>([
  ['beaIntegration', takeConciergeOrder],
  ['circlesIntegration', takeCirclesRequest],
]);

const feature: Feature = {
  methods: {
    'concierge.createOrder': (caller, args) => {
      const takeOrder = orderTakers.get(args[0]);
      if (!takeOrder) throw new ServerError(404, 'No such concierge');
      return takeOrder(caller, args);
    },
  },
};
export default feature;
