/*
 * Renders a checkbox beside a sentence that ends in a link. It keeps no state: ticking reports the
 * opposite of isGiven, and the parent must pass the new value back for the box to change. Pressing
 * the link only opens the text and leaves the tick alone.
 */
import { StyleSheet, Text, View } from 'react-native';
import { PvCheckbox } from '~/components/PvCheckbox';
import { PvText } from '~/components/PvText';
import { useCondoColors } from '~/core/buildings';
import { getTextColor } from '~/core/colors';
import { gStyles, wx } from '~/theme';

interface AcceptanceProps {
  /** What stands before the link. */
  text: string;
  link: string;
  onOpen: () => void;
  isGiven: boolean;
  onChange: (isGiven: boolean) => void;
}

/** A box to tick for a text that can be read first. */
export const Acceptance = ({ text, link, onOpen, isGiven, onChange }: AcceptanceProps) => {
  const { primary } = useCondoColors();
  return (
    <View style={styles.row}>
      <PvCheckbox checked={isGiven} onPress={() => onChange(!isGiven)} aria-label={`${text.trim()} ${link}`} />
      <Text style={[gStyles.text.regular14, gStyles.utils.flex1]}>
        {`${text.trim()} `}
        <PvText title={link} role="link" style={[styles.link, { color: getTextColor(primary) }]} onPress={onOpen} />
      </Text>
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 44, marginBottom: wx(8), gap: wx(8) },
  link: { ...gStyles.text.regular14, textDecorationLine: 'underline' },
});
