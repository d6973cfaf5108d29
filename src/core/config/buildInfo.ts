import { buildSettings } from './buildSettings';

/** Which client company this build is for. */
export const BuildInfo = {
  get NAME() {
    return buildSettings().name;
  },
  get CODE() {
    return buildSettings().code;
  },
  /** Host of the client's web application: the client's label, a dot and the product's domain. */
  get DOMAIN() {
    return buildSettings().webHost;
  },
  get ONE_SIGNAL() {
    return buildSettings().pushApplicationId;
  },
};

/** The application's identifiers in the application stores. */
export const StoreIds = {
  get iosBundle() {
    return buildSettings().iosBundle;
  },
  get androidBundle() {
    return buildSettings().androidBundle;
  },
  get appleAppId() {
    return buildSettings().appleAppId;
  },
};

/** The buildings in which the stores review the application. */
export const StoreTestBuildings = buildSettings().storeReviewBuildings;
