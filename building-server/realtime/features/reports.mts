import { newId } from '../../building/ids.mts';
import { type Feature, method, openMethod } from '../feature.mts';
import { anything, list, optional, record, text } from '../shapes.mts';

/** What the application tells the servers and never asks back. */
const feature: Feature = {
  methods: {
    // Also from the sign-in page. The one who runs the building sees it.
    'send-crash-report': openMethod([record({ error: anything })], (_visitor, report) => {
      const id = newId();
      console.info(`Crash report ${id}:`, report);
      return id;
    }),
    storeRatingComment: method([optional(text), text], () => undefined),
    timeReportMobile: openMethod([list(record({ type: text }))], () => undefined),
    updateAnalytics: method([record({ type: text, module: text })], () => undefined),
  },
};
export default feature;
