import { hasAccess, redeemCode } from '../../building/conciergerie.mts';
import { newId } from '../../building/ids.mts';
import { pageTokens } from '../../building/pageTokens.mts';
import { checkRight } from '../../building/rights.mts';
import {
  checkAccess,
  conciergeKey,
  describeDesk,
  describeLevel,
  describeOrder,
  describeOrders,
  describeProduct,
} from '../conciergeDesk.mts';
import { type Feature, method } from '../feature.mts';
import { matching, oneOf, optional, record, text } from '../shapes.mts';

const isDevice = record({ deviceType: oneOf(['iphone', 'android']), deviceVersion: text, oSversion: text });
/** The application's own scheme, and the building. */
const isCallback = matching(/^[a-z][a-z\d+.-]*:\/\/bea-authentication\/\w+$/);

const feature: Feature = {
  methods: {
    'concierge.checkUserToken': method([conciergeKey, text, optional(text)], (caller, _key, condoId, code) => {
      checkRight(caller, condoId, 'view.concierge');
      if (code) redeemCode(caller, condoId, code);
      return { needNew: !hasAccess(caller, condoId), authCode: null };
    }),
    'concierge.getURL': method(
      [conciergeKey, text, isDevice, isCallback],
      (caller, _key, condoId, _device, callback) => {
        checkRight(caller, condoId, 'view.concierge');
        const { building, user } = caller;
        const token = { _id: newId(), userId: user._id, condoId, purpose: 'concierge', callback };
        return `${building.addressOf('partners')}/concierge/access/${building.put(pageTokens, token)._id}`;
      },
    ),
    'concierge.getUserData': method([conciergeKey, text], (caller, _key, condoId) => {
      checkAccess(caller, condoId);
      return describeDesk(caller, condoId);
    }),
    'concierge.getCategories': method(
      [conciergeKey, text, text, optional(text)],
      (caller, _key, condoId, serviceId, categoryId) => {
        checkAccess(caller, condoId);
        return describeLevel(caller, condoId, categoryId ?? serviceId);
      },
    ),
    'concierge.getServicePrice': method(
      [conciergeKey, text, text, optional(text), text],
      (caller, _key, condoId, _serviceId, _categoryId, productId) => {
        checkAccess(caller, condoId);
        return describeProduct(caller, condoId, productId);
      },
    ),
    'concierge.getOrders': method([conciergeKey, text], (caller, _key, condoId) => {
      checkRight(caller, condoId, 'view.concierge');
      return hasAccess(caller, condoId) ? describeOrders(caller, condoId) : { error: 'BEA_error_unauthorized' };
    }),
    'concierge.getOrderDetails': method([conciergeKey, text, text], (caller, _key, condoId, orderId) => {
      checkAccess(caller, condoId);
      return describeOrder(caller, condoId, orderId);
    }),
  },
};
export default feature;
