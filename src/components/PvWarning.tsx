import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { color, font, fontSize, shadow, wx } from '~/theme';
import { PvImage } from './PvImage';
import { LinkedText } from './PvText/LinkedText';
import { splitByLinks } from './PvText/pieces';

interface PvWarningProps {
  text: string;
  icon?: string;
  containerStyle?: StyleProp<ViewStyle>;
  /** The part of the text that can be pressed. */
  linkText?: string;
  onPress?: () => void;
}

export const PvWarning = ({ text, icon = 'alertFilled', containerStyle, linkText, onPress }: PvWarningProps) => (
  <View style={[styles.card, containerStyle]}>
    <PvImage name={icon} size={wx(24)} />
    <LinkedText
      pieces={splitByLinks(text, [{ link: linkText, onPress }])}
      linkStyle={styles.link}
      style={styles.text}
    />
  </View>
);

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    margin: wx(16),
    paddingVertical: wx(12),
    paddingRight: wx(12),
    paddingLeft: wx(16),
    backgroundColor: color.background.white,
    ...shadow({ color: '#000000', offset: [0, 0], opacity: 0.12, radius: wx(4), elevation: wx(4) }),
  },
  text: {
    flexShrink: 1,
    marginHorizontal: wx(20),
    letterSpacing: -0.4,
    color: color.text.primary,
    fontFamily: font.other.regular,
    fontSize: fontSize.FONT_SIZE_SMALL,
  },
  link: { color: color.text.lightBlue, textDecorationLine: 'underline' },
});
