import { pushDevices } from '../../building/pushDevices.mts';
import { type Feature, method } from '../feature.mts';
import { text } from '../shapes.mts';

const feature: Feature = {
  methods: {
    registerUserPushNotification: method([text, text], ({ building, user }, subscriptionId, buildCode) => {
      building.put(pushDevices, { _id: subscriptionId, userId: user._id, buildCode });
    }),
  },
};
export default feature;
