import { Linking } from 'react-native';
import { isOpenable } from './isOpenable';

/** Opens an address of the web, of mail or of the telephone with the phone's own application; false when it can't. */
export const openAddress = async (address: string) => {
  if (!isOpenable(address)) return false;
  try {
    await Linking.openURL(address);
    return true;
  } catch {
    return false; // no application for this kind of address
  }
};

/** Opens an address whose kind the caller has checked; fails in the phone's own words when nothing can open it. */
export const openWithSystem = (address: string) => Linking.openURL(address);

/** Makes a text a link to the address. */
export const linkTo = (address: string) => ({ role: 'link' as const, onPress: () => openAddress(address) });
