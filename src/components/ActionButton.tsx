/*
 * Puts an icon and a title into a `PvArrowContainer`. The icon and title are taken out here, and
 * the remaining props go on to the container unchanged, so pressing, border and padding are its
 * concern.
 */
import type { ComponentProps } from 'react';
import { gStyles, wx } from '~/theme';
import { PvArrowContainer } from './PvArrowContainer';
import { PvImage } from './PvImage';
import { PvText } from './PvText';

interface ActionButtonProps
  extends Pick<ComponentProps<typeof PvArrowContainer>, 'endText' | 'hideBorder' | 'onPress' | 'paddingHorizontal'> {
  title: string;
  icon: string;
}

/** A row that leads to what its icon and title tell. */
export const ActionButton = ({ title, icon, ...row }: ActionButtonProps) => (
  <PvArrowContainer {...row}>
    <PvImage name={icon} size={wx(24)} style={gStyles.mr16} />
    <PvText title={title} style={gStyles.text.regular16} />
  </PvArrowContainer>
);
