import { StyleSheet, Text } from 'react-native';
import { gStyles } from '~/theme';

interface PriceLineProps {
  price: string;
  /** Whether tax is in it. */
  tax: string;
}

export const PriceLine = ({ price, tax }: PriceLineProps) =>
  price ? (
    <Text style={gStyles.text.bold14}>
      {price}
      {tax ? <Text style={styles.tax}> {tax}</Text> : null}
    </Text>
  ) : null;

const styles = StyleSheet.create({ tax: gStyles.text.gray12 });
