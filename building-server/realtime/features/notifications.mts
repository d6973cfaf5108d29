/*
 * Ties a push subscription to the calling user and has what waits for it delivered.
 */
import { pushDevices } from '../../building/pushDevices.mts';
import { deliverWaiting } from '../../building/pushService.mts';
import { type Feature, method } from '../feature.mts';
import { text } from '../shapes.mts';

const feature: Feature = {
  methods: {
    registerUserPushNotification: method([text, text], ({ building, user }, subscriptionId, buildCode) => {
      // Read before the put overwrites it; the comparison below is true for new subscriptions and
      // for a change of user.
      const before = building.get(pushDevices, subscriptionId);
      building.put(pushDevices, { _id: subscriptionId, userId: user._id, buildCode });
      deliverWaiting(subscriptionId, before?.userId !== user._id);
    }),
  },
};
export default feature;
