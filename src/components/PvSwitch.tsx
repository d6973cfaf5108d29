import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { useCondoColors } from '~/core/buildings';
import { applyOpacityColor, applySolidOpacityColor } from '~/core/colors';
import { SwitchMark } from '~/platform/switch';
import { color, gStyles, IS_ANDROID, wx } from '~/theme';
import { PvImage } from './PvImage';
import { PvTouchable } from './PvTouchable';
import { RequiredMark } from './RequiredMark';

export interface PvSwitchProps {
  value?: unknown;
  onValueChange: (value: boolean) => void;
  title?: string;
  textStyle?: StyleProp<TextStyle>;
  iconName?: string;
  /** In design points. */
  iconSize?: number;
  isRequired?: boolean;
  disabled?: boolean;
  borderBottom?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  /** What screen readers say of a switch without a title. */
  'aria-label'?: string;
}

/** A row that is on or off; all of it can be pressed. */
export const PvSwitch = ({
  value,
  onValueChange,
  title,
  textStyle,
  iconName,
  iconSize = 24,
  isRequired,
  disabled,
  borderBottom,
  containerStyle,
  'aria-label': label = title,
}: PvSwitchProps) => {
  const { primary } = useCondoColors();
  const isOn = Boolean(value);
  // One that is on says so also while it can't be changed.
  const active = disabled ? applySolidOpacityColor(primary, 50) : primary;
  const colors = IS_ANDROID
    ? { trackColor: { true: applyOpacityColor(primary) }, thumbColor: isOn ? active : color.inactive }
    : { trackColor: { true: active } };
  return (
    <PvTouchable
      role="switch"
      aria-checked={isOn}
      aria-label={label}
      disabled={disabled}
      onPress={() => onValueChange(!isOn)}
      style={[styles.row, borderBottom && styles.bordered, containerStyle]}
    >
      {title ? (
        <View style={styles.title}>
          {iconName ? <PvImage name={iconName} size={wx(iconSize)} style={gStyles.mr8} /> : null}
          <Text style={[gStyles.text.regular14, gStyles.utils.flexShrink1, textStyle]}>
            {title}
            {isRequired && <RequiredMark />}
          </Text>
        </View>
      ) : null}
      <SwitchMark value={isOn} disabled={disabled} onValueChange={onValueChange} {...colors} />
    </PvTouchable>
  );
};

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    minHeight: 44,
    paddingVertical: wx(8),
    paddingHorizontal: wx(16),
    backgroundColor: color.background.white,
  },
  bordered: { ...gStyles.border.bottom, marginLeft: wx(16), paddingLeft: 0 },
  title: { flex: 1, flexDirection: 'row', alignItems: 'center', marginRight: wx(8) },
});
