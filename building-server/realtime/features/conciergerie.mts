/*
 * Lets a user link their account to the concierge and then browse its services, prices and their
 * orders. `getURL` hands out a page address holding a token, the page leads back to the
 * application with a code, and `checkUserToken` redeems that code. Those two work without access,
 * since they are the way to get it; the other methods check access before they describe anything.
 */
import { hasAccess, redeemCode } from '../../building/concierges/conciergerie.mts';
import { writePageToken } from '../../building/pageTokens.mts';
import {
  checkAccess,
  conciergeMethod,
  describeDesk,
  describeLevel,
  describeOrder,
  describeOrders,
  describeProduct,
} from '../conciergeDesk.mts';
import type { Feature } from '../feature.mts';
import { matching, oneOf, optional, record, text } from '../shapes.mts';

const isDevice = record({ deviceType: oneOf(['iphone', 'android']), deviceVersion: text, oSversion: text });
/** The application's own scheme, and the building. */
const isCallback = matching(/^[a-z][a-z\d+.-]*:\/\/bea-authentication\/\w+$/);

const feature: Feature = {
  methods: {
    'concierge.checkUserToken': conciergeMethod([optional(text)], (caller, condoId, code) => {
      // Redeeming comes before the check below, so the call that brings a valid code already
      // answers `needNew: false`. Without a code this only reports the present state.
      if (code) redeemCode(caller, condoId, code);
      return { needNew: !hasAccess(caller, condoId), authCode: null };
    }),
    'concierge.getURL': conciergeMethod([isDevice, isCallback], (caller, condoId, _device, callback) => {
      // The token carries building, purpose and callback, so the address needs no other
      // parameters.
      const token = writePageToken(caller, { condoId, purpose: 'concierge', callback });
      return `${caller.building.addressOf('partners')}/concierge/access/${token}`;
    }),
    'concierge.getUserData': conciergeMethod([], (caller, condoId) => {
      checkAccess(caller, condoId);
      return describeDesk(caller, condoId);
    }),
    'concierge.getCategories': conciergeMethod([text, optional(text)], (caller, condoId, serviceId, categoryId) => {
      checkAccess(caller, condoId);
      // Without a category the service's own id is the level to describe, which makes the service
      // the top of its tree.
      return describeLevel(caller, condoId, categoryId ?? serviceId);
    }),
    'concierge.getServicePrice': conciergeMethod(
      [text, optional(text), text],
      (caller, condoId, _serviceId, _categoryId, productId) => {
        checkAccess(caller, condoId);
        return describeProduct(caller, condoId, productId);
      },
    ),
    'concierge.getOrders': conciergeMethod([], (caller, condoId) =>
      hasAccess(caller, condoId) ? describeOrders(caller, condoId) : { error: 'BEA_error_unauthorized' },
    ),
    'concierge.getOrderDetails': conciergeMethod([text], (caller, condoId, orderId) => {
      checkAccess(caller, condoId);
      return describeOrder(caller, condoId, orderId);
    }),
  },
};
export default feature;
