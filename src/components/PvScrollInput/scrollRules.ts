import type { KeyboardSize } from '~/platform/keyboard';

interface Place {
  /** The lower edge of the field, in the scrolled content. */
  bottom: number;
  keyboard?: KeyboardSize;
  /** The container in which the field sits, if that is what scrolls. */
  externalLayout?: { y: number };
  /** Photos are shown under the field. */
  cameraShow?: boolean;
}

/** What stays free between the field and the keyboard: the top bar, and a line of the next field. */
const margin = 100;
const photoStrip = 30;

/** How far to scroll so that the field stands above the keyboard; 0 leaves everything as it is. */
export const calculateScroll = ({ bottom, keyboard, externalLayout, cameraShow }: Place) => {
  if (!externalLayout) return keyboard ? Math.max(bottom + margin - keyboard.screenY, 0) : 0;
  const covered = keyboard ? keyboard.height - externalLayout.y : 0;
  return Math.abs(covered - (cameraShow ? photoStrip : 0)) + bottom;
};
