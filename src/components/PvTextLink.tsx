import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native';
import { linkTo } from '~/platform/linking';
import { color, font, fontSize } from '~/theme';
import { splitByAddresses } from './PvText/pieces';

interface PvTextLinkProps {
  text: string;
  style?: StyleProp<TextStyle>;
  /** For links on a dark ground. */
  whiteText?: boolean;
  children?: ReactNode;
}

/** A text whose addresses are underlined links. */
export const PvTextLink = ({ text: whole, style, whiteText, children }: PvTextLinkProps) => (
  <Text style={[styles.text, style]}>
    {splitByAddresses(whole).map(({ text, start, address }) =>
      address ? (
        <Text key={start} {...linkTo(address)} style={[styles.link, whiteText && styles.white]}>
          {text}
        </Text>
      ) : (
        text
      ),
    )}
    {children}
  </Text>
);

const styles = StyleSheet.create({
  text: { fontFamily: font.main.regular, fontSize: fontSize.FONT_SIZE, textAlign: 'left' },
  link: { color: color.text.lightBlue, textDecorationLine: 'underline' },
  white: { color: color.text.whiteText },
});
