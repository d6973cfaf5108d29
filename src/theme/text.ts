import { StyleSheet } from 'react-native';
import { color } from './color';
import { font } from './font';
import { fontSize } from './fontSize';

type Size = Exclude<keyof typeof fontSize, 'em'>;

const preset = (tone: keyof typeof color.text, size: Size, face: keyof typeof font.main) => ({
  color: color.text[tone],
  fontSize: fontSize[size],
  fontFamily: font.main[face],
});

export const text = StyleSheet.create({
  center: { textAlign: 'center' },
  right: { textAlign: 'right' },
  underlined: { textDecorationLine: 'underline' },

  gray10: preset('lightGray', 'FONT_SIZE_XSMALL', 'regular'),
  regular10: preset('lightDark', 'FONT_SIZE_XSMALL', 'regular'),
  bold10: preset('lightDark', 'FONT_SIZE_XSMALL', 'bold'),

  primary12: preset('primary', 'FONT_SIZE_SMALLER', 'regular'),
  gray12: preset('lightGray', 'FONT_SIZE_SMALLER', 'regular'),
  regular12: preset('lightDark', 'FONT_SIZE_SMALLER', 'regular'),
  bold12: preset('lightDark', 'FONT_SIZE_SMALLER', 'bold'),
  boldGray12: preset('lightGray', 'FONT_SIZE_SMALLER', 'bold'),

  /** The body text of the interface. */
  regular14: preset('lightDark', 'FONT_SIZE_SMALL', 'regular'),
  semiboldGray14: preset('lightGray', 'FONT_SIZE_SMALL', 'bold'),
  boldGray14: preset('lightGray', 'FONT_SIZE_SMALL', 'bolder'),
  bold14: preset('lightDark', 'FONT_SIZE_SMALL', 'bolder'),
  gray14: preset('lightGray', 'FONT_SIZE_SMALL', 'regular'),
  boldWhite14: preset('whiteText', 'FONT_SIZE_SMALL', 'bold'),
  white14: preset('whiteText', 'FONT_SIZE_SMALL', 'bold'),
  primary14: preset('primary', 'FONT_SIZE_SMALL', 'regular'),

  boldWhite16: preset('whiteText', 'FONT_SIZE', 'bold'),
  regular16: preset('lightDark', 'FONT_SIZE', 'regular'),
  bold16: preset('lightDark', 'FONT_SIZE', 'bolder'),
  gray16: preset('lightGray', 'FONT_SIZE', 'regular'),
  boldGray16: preset('lightGray', 'FONT_SIZE', 'bolder'),

  regular18: preset('lightDark', 'FONT_SIZE_MEDIUM', 'regular'),
  bold18: preset('lightDark', 'FONT_SIZE_MEDIUM', 'bolder'),
  gray18: preset('lightGray', 'FONT_SIZE_MEDIUM', 'regular'),
  boldGray18: preset('lightGray', 'FONT_SIZE_MEDIUM', 'bolder'),

  bold20: preset('lightDark', 'FONT_SIZE_BIG', 'bolder'),
  regular24: preset('lightDark', 'FONT_SIZE_BIGGER', 'regular'),
  bold24: preset('lightDark', 'FONT_SIZE_BIGGER', 'bolder'),
});
