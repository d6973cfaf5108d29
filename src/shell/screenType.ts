import type { Opening } from '~/navigation/openings';

/** A tab in the root stack, a pushed screen, a modal, or a screen pushed into a modal. */
export type ScreenType = 'root' | 'screen' | 'modal' | 'screenModal';

export const getScreenType = ({ screen, properties }: Opening): ScreenType => {
  if (properties.isModal) return 'modal';
  if (screen.isRoot) return 'root';
  return properties.forModal ? 'screenModal' : 'screen';
};
