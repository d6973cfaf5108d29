import { buildSettings } from './buildSettings';

/** Which client company this build is for. */
export const BuildInfo = {
  NAME: buildSettings.name,
  CODE: buildSettings.code,
  /** Host of the client's web application: the client's label, a dot and the product's domain. */
  DOMAIN: buildSettings.webHost,
  ONE_SIGNAL: buildSettings.pushApplicationId,
};

/** The application's identifiers in the application stores. */
export const StoreIds = {
  iosBundle: buildSettings.iosBundle,
  androidBundle: buildSettings.androidBundle,
  appleAppId: buildSettings.appleAppId,
};

/** The buildings in which the stores review the application. */
export const StoreTestBuildings = buildSettings.storeReviewBuildings;
