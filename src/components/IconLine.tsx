import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { gStyles, wx } from '~/theme';
import { PvImage } from './PvImage';
import { PvText } from './PvText';

interface IconLineProps {
  icon?: string;
  /** In place of the picture's own. */
  iconColor?: string;
  /** Left out where something else than plain text is told. */
  text?: string;
  textStyle?: StyleProp<TextStyle>;
  numberOfLines?: number;
  /** Behind the text. */
  children?: ReactNode;
}

/** A fact, a date or a place say, with the picture that stands for its kind. */
export const IconLine = ({ icon, iconColor, text, textStyle, numberOfLines, children }: IconLineProps) => (
  <View style={styles.line}>
    {icon ? <PvImage name={icon} size={wx(16)} color={iconColor} style={styles.icon} /> : null}
    {text !== undefined && <PvText title={text} numberOfLines={numberOfLines} style={[styles.text, textStyle]} />}
    {children}
  </View>
);

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'flex-start', gap: wx(8) },
  // In the middle of the first line of the text.
  icon: { marginTop: 1 },
  text: { ...gStyles.text.regular14, flexShrink: 1, minWidth: 0 }, // a long address breaks, also in a browser
});
