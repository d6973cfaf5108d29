import { StyleSheet, View } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { gStyles, wx } from '~/theme';

interface IconLineProps {
  icon: string;
  /** Without it there is no line. */
  text?: string | null;
}

/** When or where something is. */
export const IconLine = ({ icon, text }: IconLineProps) =>
  text ? (
    <View style={styles.line}>
      <PvImage name={icon} size={wx(16)} />
      <PvText title={text} numberOfLines={2} style={styles.text} />
    </View>
  ) : null;

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: wx(8) },
  text: { ...gStyles.text.regular14, flex: 1 },
});
