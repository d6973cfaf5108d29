import { StyleSheet, View } from 'react-native';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { PvImageTouchable } from './PvImageTouchable';
import { PvText } from './PvText';

interface QuantityButtonsProps {
  /** Of what. */
  name: string;
  quantity: number;
  /** Of both buttons; without it, only the one for more has the building's colour. */
  color?: string;
  canTakeLess?: boolean;
  canAddMore?: boolean;
  onLess: () => void;
  onMore: () => void;
}

/** How many there are of something, between the buttons for one less and one more. */
export const QuantityButtons = ({
  name,
  quantity,
  color,
  canTakeLess = true,
  canAddMore = true,
  onLess,
  onMore,
}: QuantityButtonsProps) => (
  <View style={styles.row}>
    <PvImageTouchable
      name="removeCircle"
      color={color}
      aria-label={t('ONE_LESS', { name })}
      disabled={!canTakeLess}
      onPress={onLess}
    />
    <PvText title={String(quantity)} aria-live="polite" style={styles.quantity} />
    <PvImageTouchable
      name="addMore"
      color={color}
      aria-label={t('ONE_MORE', { name })}
      disabled={!canAddMore}
      onPress={onMore}
    />
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: wx(12) },
  quantity: { ...gStyles.text.bold16, ...gStyles.text.center, minWidth: wx(20) },
});
