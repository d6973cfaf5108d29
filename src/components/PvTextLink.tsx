import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { color, font, fontSize } from '~/theme';
import { LinkedText } from './PvText/LinkedText';
import { splitByAddresses } from './PvText/pieces';

interface PvTextLinkProps {
  text: string;
  style?: StyleProp<TextStyle>;
  /** For links on a dark ground. */
  whiteText?: boolean;
  children?: ReactNode;
}

/** A text whose addresses are underlined links. */
export const PvTextLink = ({ text, style, whiteText, children }: PvTextLinkProps) => (
  <LinkedText
    pieces={splitByAddresses(text)}
    linkStyle={[styles.link, whiteText && styles.white]}
    style={[styles.text, style]}
  >
    {children}
  </LinkedText>
);

const styles = StyleSheet.create({
  text: { fontFamily: font.main.regular, fontSize: fontSize.FONT_SIZE, textAlign: 'left' },
  link: { color: color.text.lightBlue, textDecorationLine: 'underline' },
  white: { color: color.text.whiteText },
});
