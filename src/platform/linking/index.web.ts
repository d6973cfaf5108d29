import { isOpenable } from './isOpenable';

export const openAddress = async (address: string) => {
  if (!isOpenable(address)) return false;
  if (/^http/i.test(address)) window.open(address, '_blank', 'noopener');
  else window.location.href = address;
  return true;
};

export const openWithSystem = async (address: string) => {
  window.location.href = address;
};

/** A browser's frames do this by themselves. */
export const openApplicationOfPage = async (_address: string) => false;

/**
 * A real link, so that the browser's own ways of opening it work. A text that can be pressed keeps the press to itself:
 * without that, the card around the link would open too.
 */
export const linkTo = (address: string) =>
  isOpenable(address) ? { href: address, hrefAttrs: { target: 'blank', rel: 'noopener' }, onPress() {} } : {};

/** The keyboard reaches a link only if it has an address. */
export const linkToAction = (onPress: () => unknown) => ({ role: 'button' as const, onPress });
