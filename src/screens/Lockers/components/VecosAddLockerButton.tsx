/*
 * A button with the same text and icon in two shapes: a row with the two at its ends, or a taller
 * box with the icon over the text. What a press does is left to the caller.
 */
import { StyleSheet } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { gStyles, hx, wx } from '~/theme';
import { t } from '~/translations';

interface VecosAddLockerButtonProps {
  /** One line, under lockers that are there. */
  inline?: boolean;
  onPress: () => void;
}

export const VecosAddLockerButton = ({ inline = true, onPress }: VecosAddLockerButtonProps) => (
  <PvTouchable testID="vecos-api-add-btn" onPress={onPress} style={[styles.box, inline ? styles.inline : styles.tall]}>
    <PvText title={t('VECOSAPI__ADD_LOCKER')} style={gStyles.text.bold14} />
    <PvImage name="addCircleBlack" size={wx(24)} />
  </PvTouchable>
);

/**
 * In the tall box column-reverse puts the icon on top, though it comes second in the markup. The
 * row never gets lower than 44: where hx(50) gives 40, it is 44 high.
 */
const styles = StyleSheet.create({
  box: { ...gStyles.border.bordered, alignItems: 'center', paddingHorizontal: wx(16), borderRadius: wx(8) },
  inline: { flexDirection: 'row', justifyContent: 'space-between', height: Math.max(hx(50), 44) },
  tall: { flexDirection: 'column-reverse', justifyContent: 'center', gap: wx(8), height: hx(100) },
});
