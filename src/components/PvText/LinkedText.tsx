import { type StyleProp, Text, type TextProps, type TextStyle } from 'react-native';
import { linkTo, linkToAction } from '~/platform/linking';
import type { Piece } from './pieces';

export interface LinkedTextProps extends TextProps {
  pieces: readonly Piece[];
  linkStyle: StyleProp<TextStyle>;
  /** Shown in place of every link. */
  linkText?: string;
}

/** A text of which some pieces can be pressed. */
export const LinkedText = ({ pieces, linkStyle, linkText, children, ...textProps }: LinkedTextProps) => (
  <Text {...textProps}>
    {pieces.map(({ text, start, address, onPress }) => {
      const press = address ? linkTo(address) : onPress && linkToAction(onPress);
      if (!press) return text;
      return (
        <Text key={start} {...press} style={linkStyle}>
          {linkText || text}
        </Text>
      );
    })}
    {children}
  </Text>
);
