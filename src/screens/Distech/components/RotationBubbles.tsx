/*
 * Draws one bubble for each entry that `rotations` has for the given blind mode. The entry's
 * `includes` decides whether the bubble is selected, so the current angle needn't equal the
 * entry's own `angle`, which is what a press hands over.
 */
import { StyleSheet, View } from 'react-native';
import { PvMenuBubble } from '~/components/PvMenuBubble';
import type { BlindConfigurationMode } from '~/platform/kits/distech';
import { wx } from '~/theme';
import { t } from '~/translations';
import { rotations } from '../rotations';

interface Props {
  mode: BlindConfigurationMode;
  /** In degrees. */
  angle: number;
  /**
   * Without it the bubbles get no press handler and only show the angle.
   */
  onSelect?: (angle: number) => void;
}

/** The ways in which slats can be turned. */
export const RotationBubbles = ({ mode, angle: current, onSelect }: Props) => (
  <View style={styles.row}>
    {rotations[mode].map(({ angle, image, includes }) => (
      <PvMenuBubble
        key={angle}
        noShadow
        containerStyle={styles.bubble}
        bubbleObject={{
          image,
          'aria-label': t('SLATS_AT', { value: `${angle}°` }),
          isSelected: includes(current),
          onPress: onSelect && (() => onSelect(angle)),
        }}
      />
    ))}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center' },
  bubble: { marginRight: wx(8) },
});
