import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native';
import { gStyles } from '~/theme';

interface PriceLineProps {
  price: string;
  /** Whether tax is in it. */
  tax: string;
  style?: StyleProp<TextStyle>;
}

export const PriceLine = ({ price, tax, style }: PriceLineProps) =>
  price ? (
    <Text style={[gStyles.text.bold14, style]}>
      {price}
      {tax ? <Text style={styles.tax}> {tax}</Text> : null}
    </Text>
  ) : null;

const styles = StyleSheet.create({ tax: gStyles.text.gray12 });
