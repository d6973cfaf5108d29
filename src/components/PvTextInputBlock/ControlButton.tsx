import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { font, gStyles, wx } from '~/theme';
import { PvImage } from '../PvImage';
import { PvText } from '../PvText';
import { PvTouchable } from '../PvTouchable';

interface ControlButtonProps {
  /** The caption, or the name of the picture that stands for it. */
  text: string;
  isIcon?: boolean;
  action?: () => void;
  isActive?: boolean;
  /** Behind an active button. */
  bgColor?: string;
  style?: StyleProp<TextStyle>;
  'aria-label'?: string;
}

/** A button of the block editor's toolbar. */
export const ControlButton = ({ text, isIcon, action, isActive, bgColor, style, ...label }: ControlButtonProps) => (
  <PvTouchable
    {...label}
    aria-selected={Boolean(isActive)}
    onPress={action}
    style={[styles.button, isActive && { backgroundColor: bgColor }]}
  >
    {isIcon ? <PvImage name={text} size={24} /> : <PvText title={text} style={style} />}
  </PvTouchable>
);

/** How the block editor shows its styles. */
export const defaultStyles = StyleSheet.create({
  bold: { fontFamily: font.main.bold },
  italic: { fontStyle: 'italic', fontFamily: font.main.italic },
  underline: gStyles.text.underlined,
  body: gStyles.text.regular14,
});

const styles = StyleSheet.create({
  button: {
    minWidth: 44,
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    marginHorizontal: wx(12),
    paddingHorizontal: wx(12),
    paddingVertical: wx(8),
    borderRadius: wx(20),
  },
});
