import { Picker } from '@react-native-picker/picker';
import type { StyleProp, TextStyle } from 'react-native';

interface WheelProps {
  options: readonly { label: string; value: string }[];
  selected?: string;
  onChange: (value: string, index: number) => void;
  style?: StyleProp<TextStyle>;
  'aria-label'?: string;
}

/** The phone's own wheel of labels; elsewhere a list that drops down. */
export const Wheel = ({ options, selected, onChange, style, 'aria-label': label }: WheelProps) => (
  <Picker selectedValue={selected} onValueChange={onChange} style={style} accessibilityLabel={label}>
    {options.map((option) => (
      <Picker.Item key={option.value} {...option} />
    ))}
  </Picker>
);
