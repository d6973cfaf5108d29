/*
 * Draws a pressable row with a title above a subtitle, shared by the floor, space and favourite
 * lists. The arrow gives way to the end element when there is one; a falsy end, such as an empty
 * string, keeps the arrow.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { PvArrowContainer } from '~/components/PvArrowContainer';
import { PvText } from '~/components/PvText';
import { gStyles } from '~/theme';

interface DemoSpaceRowProps {
  title: string;
  subtitle: string;
  /** In place of the arrow. */
  end?: ReactNode;
  onPress: () => void;
}

export const DemoSpaceRow = ({ title, subtitle, end, onPress }: DemoSpaceRowProps) => (
  <PvArrowContainer paddingHorizontal={16} hideArrow={Boolean(end)} endText={end} onPress={onPress}>
    <View>
      <PvText title={title} style={gStyles.text.regular14} />
      <PvText title={subtitle} style={gStyles.text.gray12} />
    </View>
  </PvArrowContainer>
);
