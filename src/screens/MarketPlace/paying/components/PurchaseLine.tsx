import { StyleSheet, View } from 'react-native';
import { PvText } from '~/components/PvText';
import { gStyles, wx } from '~/theme';
import { DescriptionExcerpt } from '../../components/DescriptionExcerpt';

export interface LineNote {
  text: string;
  color?: string;
}

interface PurchaseLineProps {
  title: string;
  quantity?: string | number;
  description?: string;
  /** How much of the description shows. */
  excerptLength?: number;
  notes: readonly LineNote[];
  price: string;
  /** Whether there is tax in the price. */
  tax?: string;
}

/** What is bought, with what is to know about it, and its price at the end. */
export const PurchaseLine = (props: PurchaseLineProps) => {
  const { title, quantity, description, excerptLength, notes, price, tax } = props;
  return (
    <View style={styles.row}>
      <View style={gStyles.utils.flex1}>
        <View style={gStyles.utils.flexRow}>
          <PvText title={title} numberOfLines={1} style={[gStyles.text.bold14, gStyles.utils.flexShrink1]} />
          {quantity ? <PvText title={`\u00a0(x${quantity})`} style={gStyles.text.bold14} /> : null}
        </View>
        <DescriptionExcerpt description={description} length={excerptLength} style={gStyles.text.gray12} />
        {notes.map(({ text, color }) => (
          <PvText key={text} title={text} style={[gStyles.text.regular12, color ? { color } : null]} />
        ))}
      </View>
      <View style={gStyles.utils.alignItemsFlexEnd}>
        <PvText title={price} style={gStyles.text.bold14} />
        {tax ? <PvText title={tax} style={gStyles.text.gray12} /> : null}
      </View>
    </View>
  );
};

const styles = StyleSheet.create({ row: { flex: 1, flexDirection: 'row', gap: wx(16) } });
