import { StyleSheet, View } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { color, gStyles, wx } from '~/theme';

interface Props {
  icon: string;
  text: string;
  /** What a press does. */
  action: string;
  onPress: () => unknown;
}

/** What a badge needs of the phone, and the way to the settings for it. */
export const PhoneNotice = ({ icon, text, action, onPress }: Props) => (
  <PvTouchable style={styles.notice} onPress={onPress}>
    <PvImage name={icon} size={wx(28)} />
    <View style={styles.words}>
      <PvText title={text} style={gStyles.text.regular14} />
      <PvText title={action} style={styles.action} />
    </View>
  </PvTouchable>
);

const styles = StyleSheet.create({
  notice: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: wx(16),
    padding: wx(16),
    borderWidth: 1,
    borderColor: color.cardBorder,
    borderRadius: wx(8),
    backgroundColor: color.background.white,
  },
  words: { flex: 1, gap: wx(4) },
  action: { ...gStyles.text.bold14, color: color.blueAlpha },
});
