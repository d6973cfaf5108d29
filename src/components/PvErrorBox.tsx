/*
 * Draws a message beside an icon on a red background. An undefined or empty text gives null, so a
 * form can render it unconditionally. The same string goes to LiveView and to the visible PvText.
 */
import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { color, fontSize, wx } from '~/theme';
import { LiveView } from './LiveView';
import { PvImage } from './PvImage';
import { PvText } from './PvText';

interface PvErrorBoxProps {
  text?: string;
  /**
   * Applied after the built-in box style, so whatever it sets wins, the red background and minimum
   * height included.
   */
  boxStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
}

/** What went wrong, in a red strip under a form; nothing without a text. */
export const PvErrorBox = ({ text, boxStyle, textStyle }: PvErrorBoxProps) =>
  text ? (
    <LiveView role="alert" text={text} style={[styles.box, boxStyle]}>
      <PvImage name="tabbarIncident" size={wx(16)} color={color.text.whiteText} style={styles.icon} />
      <PvText title={text} style={[styles.text, textStyle]} />
    </LiveView>
  ) : null;

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: wx(32),
    paddingVertical: wx(4),
    backgroundColor: color.status.red,
  },
  icon: { marginLeft: wx(16), marginRight: wx(8) },
  text: { flex: 1, marginRight: wx(8), fontSize: fontSize.FONT_SIZE_SMALL, color: color.text.whiteText },
});
