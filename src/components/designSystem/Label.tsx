import { Text, type TextProps } from 'react-native';
import { type ColorToken, type FontSizeToken, type FontWeight, setFont } from '~/theme/design';

export interface LabelProps extends TextProps {
  size?: FontSizeToken;
  weight?: FontWeight;
  color?: ColorToken;
  required?: boolean;
}

/** A text of the design system: its face, size and colour are always tokens. */
export const Label = ({ size = 'm', weight, color, required, style, children, ...textProps }: LabelProps) => (
  <Text {...textProps} style={[style, setFont(size, color, weight)]}>
    {children}
    {required && <Text style={setFont('m', 'accent-100')}>*</Text>}
  </Text>
);
