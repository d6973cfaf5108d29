import { Linking } from 'react-native';
import { getOpenable } from './intentAddress';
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

/** Opens an address by which a page of the web leads to another application; false when there is none for it. */
export const openApplicationOfPage = async (address: string) => {
  for (const way of getOpenable(address)) {
    try {
      await Linking.openURL(way);
      return true;
    } catch {
      // not on this phone
    }
  }
  return false;
};

/** Makes a text a link to the address. */
export const linkTo = (address: string) => ({ role: 'link' as const, onPress: () => openAddress(address) });

/** For a piece of a text that does something else. On Android, a screen reader reaches only the links in a text. */
export const linkToAction = (onPress: () => unknown) => ({ role: 'link' as const, onPress });
