import { Platform } from 'react-native';
import { StoreIds } from '~/core/config';
import { redirectAddress } from '~/platform/authSession';

/** Where the sign-in pages in the system's browser come back to. */
export const callbackAddress = () =>
  redirectAddress(Platform.OS === 'android' ? StoreIds.androidBundle : StoreIds.iosBundle);
