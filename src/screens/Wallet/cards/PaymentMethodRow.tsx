/*
 * Draws one saved payment method as a row with its brand icon, name and number, and a trash button
 * that hands the removal over to the parent.
 */
import { StyleSheet, View } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { PvImageTouchable } from '~/components/PvImageTouchable';
import { PvText } from '~/components/PvText';
import { getPaymentMethodType, getPaymentMethodTypeIcon } from '~/core/money';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import type { PaymentMethod } from './cardRecords';

interface PaymentMethodRowProps {
  method: PaymentMethod;
  /**
   * Blocks the trash button alone; the row looks the same otherwise.
   */
  disabled: boolean;
  onRemove: () => void;
}

export const PaymentMethodRow = ({ method, disabled, onRemove }: PaymentMethodRowProps) => {
  // Lowered because the record may hold the type in any case, while one spelling is used for both
  // lookups below.
  const type = method.cardType?.toLowerCase();
  // Empty parts are dropped, so a missing type label leaves just the number, with no stray space.
  // The delete button's label repeats this text, which tells the rows' buttons apart for a screen
  // reader.
  const name = [getPaymentMethodType(type), method.displayableNumber].filter(Boolean).join(' ');
  return (
    <View style={styles.row}>
      <PvImage name={getPaymentMethodTypeIcon(type)} size={wx(40)} />
      <View style={gStyles.utils.flex1}>
        <PvText title={method.cardName} numberOfLines={1} style={gStyles.text.bold14} />
        <PvText title={name} style={gStyles.text.gray14} />
      </View>
      <PvImageTouchable name="trash" disabled={disabled} aria-label={`${t('DELETE')}, ${name}`} onPress={onRemove} />
    </View>
  );
};

const styles = StyleSheet.create({
  row: {
    ...gStyles.border.bottom,
    flexDirection: 'row',
    alignItems: 'center',
    gap: wx(16),
    minHeight: 64,
    paddingVertical: wx(12),
    paddingHorizontal: wx(16),
  },
});
