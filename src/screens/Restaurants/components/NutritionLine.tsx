import { StyleSheet, View } from 'react-native';
import { PvText } from '~/components/PvText';
import { gStyles, wx } from '~/theme';

const dots = '. '.repeat(120);

interface NutritionLineProps {
  libelle: string;
  value: string;
  isSmall?: boolean;
}

/** A value with its name, joined by dots. */
export const NutritionLine = ({ libelle, value, isSmall }: NutritionLineProps) => {
  const text = isSmall ? gStyles.text.regular12 : gStyles.text.regular14;
  return (
    <View style={styles.line}>
      <PvText title={libelle} numberOfLines={1} style={[text, gStyles.utils.flexShrink1]} />
      <View aria-hidden style={styles.dots}>
        <PvText title={dots} style={gStyles.text.gray12} />
      </View>
      <PvText title={value} style={text} />
    </View>
  );
};

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: wx(4) },
  /** As many as there is room for, on one line. */
  dots: { flex: 1, minWidth: wx(16), height: wx(14), overflow: 'hidden' },
});
