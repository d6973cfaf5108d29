import CookieManager from '@preeternal/react-native-cookie-manager';

/** Forgets the cookies of the application and of its web views, so that no sign-in page remembers the user. */
export const clearCookies = async () => {
  await CookieManager.clearAllStores();
};
