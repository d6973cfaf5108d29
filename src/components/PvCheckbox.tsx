import { type GestureResponderEvent, type StyleProp, View, type ViewStyle } from 'react-native';
import { wx } from '~/theme';
import { PvImage } from './PvImage';
import { PvTouchable, touchArea } from './PvTouchable';

interface PvCheckboxProps {
  checked?: boolean;
  onPress?: (event: GestureResponderEvent) => void;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
  'aria-label'?: string;
}

export const CheckMark = ({ checked }: { checked?: boolean }) => (
  <PvImage name={checked ? 'radioOn' : 'radioOff'} size={wx(24)} />
);

/** A round mark that its owner ticks. */
export const PvCheckbox = ({ checked, onPress, disabled, style, 'aria-label': label }: PvCheckboxProps) => (
  <View style={style}>
    <PvTouchable
      role="checkbox"
      aria-checked={Boolean(checked)}
      aria-label={label}
      disabled={disabled}
      onPress={onPress}
      style={touchArea(wx(24))}
    >
      <CheckMark checked={checked} />
    </PvTouchable>
  </View>
);
