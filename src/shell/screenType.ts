import type { Opening } from '~/navigation/openings';
import { dismissModal, popScreen } from '~/navigation/operations';

/** A tab in the root stack, a pushed screen, a modal, or a screen pushed into a modal. */
export type ScreenType = 'root' | 'screen' | 'modal' | 'screenModal';

export const getScreenType = ({ screen, properties }: Opening): ScreenType => {
  if (properties.isModal) return 'modal';
  if (screen.isRoot) return 'root';
  return properties.forModal ? 'screenModal' : 'screen';
};

export const isInModal = (type: ScreenType) => type === 'modal' || type === 'screenModal';

export const closeScreen = (type: ScreenType, componentId: string) =>
  type === 'modal' ? dismissModal(componentId) : popScreen(componentId);
