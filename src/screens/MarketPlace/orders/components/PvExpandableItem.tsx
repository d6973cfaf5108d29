/*
 * Draws a heading that can be pressed, with an arrow that makes half a turn, from 90 to 270
 * degrees, when its rows unfold.
 */
import { StyleSheet } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { gStyles, wx } from '~/theme';

interface PvExpandableItemProps {
  title: string;
  /**
   * Held by the parent, which has to flip it in `onPress` and show or hide the rows itself. It is
   * also announced to screen readers.
   */
  isExpanded: boolean;
  onPress: () => void;
}

/** The heading of rows that fold away under it. */
export const PvExpandableItem = ({ title, isExpanded, onPress }: PvExpandableItemProps) => (
  <PvTouchable aria-expanded={isExpanded} onPress={onPress} style={styles.heading}>
    <PvText title={title} style={[gStyles.text.bold14, gStyles.utils.flex1]} />
    <PvImage name="chevron" size={wx(24)} style={{ transform: [{ rotate: isExpanded ? '270deg' : '90deg' }] }} />
  </PvTouchable>
);

const styles = StyleSheet.create({
  heading: { ...gStyles.border.bottom, ...gStyles.ph16, flexDirection: 'row', alignItems: 'center', minHeight: 44 },
});
