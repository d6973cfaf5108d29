import type { FontName } from '~/platform/fonts';

const faces = {
  regular: 'ABCMarfa-Regular',
  bold: 'ABCMarfa-Semibold',
  bolder: 'ABCMarfa-Bold',
  italic: 'ABCMarfa-RegularItalic',
  medium: 'ABCMarfa-Medium',
  boldItalic: 'ABCMarfa-BoldItalic',
  mediumItalic: 'ABCMarfa-MediumItalic',
} as const satisfies Record<string, FontName>;

/** `bold` is the Semibold face, `bolder` the Bold one. */
export const font = { main: faces, secondary: faces, other: faces, times: 'Times' } as const;
