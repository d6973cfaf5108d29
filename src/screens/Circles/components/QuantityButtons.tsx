import { StyleSheet, View } from 'react-native';
import { PvImageTouchable } from '~/components/PvImageTouchable';
import { PvText } from '~/components/PvText';
import { useCondoColors } from '~/core/buildings';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';

interface QuantityButtonsProps {
  /** Of what. */
  name: string;
  quantity: number;
  disabled?: boolean;
  onLess: () => void;
  onMore: () => void;
}

export const QuantityButtons = ({ name, quantity, disabled, onLess, onMore }: QuantityButtonsProps) => {
  const { primary } = useCondoColors();
  const button = { color: primary, disabled };
  return (
    <View style={styles.row}>
      <PvImageTouchable {...button} name="removeCircle" aria-label={t('ONE_LESS', { name })} onPress={onLess} />
      <PvText title={String(quantity)} aria-live="polite" style={styles.quantity} />
      <PvImageTouchable {...button} name="addCircle" aria-label={t('ONE_MORE', { name })} onPress={onMore} />
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: wx(12) },
  quantity: { ...gStyles.text.bold16, ...gStyles.text.center, minWidth: wx(20) },
});
