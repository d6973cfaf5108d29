import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { useCondoColors } from '~/core/buildings';
import { applySolidOpacityColor } from '~/core/colors';
import { getUserName } from '~/core/people';
import { color, gStyles, wx } from '~/theme';
import { PvImage } from './PvImage';
import { PvText } from './PvText';
import { PvTouchable } from './PvTouchable';
import { type AvatarRecord, PvUserAvatar } from './PvUserAvatar';

interface SelectableUserItemProps {
  /** A text shows as it is. */
  user: AvatarRecord | string;
  selected?: boolean;
  /** Has a round mark instead of a tick and a tint. */
  isMultiple?: boolean;
  disabled?: boolean;
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
}

/** Somebody who can be chosen from a narrow list, such as a filter's. */
export const SelectableUserItem = ({
  user,
  selected = false,
  isMultiple,
  disabled,
  onPress,
  style,
}: SelectableUserItemProps) => {
  const { primary } = useCondoColors();
  const isTinted = selected && !isMultiple;
  return (
    <PvTouchable
      role="checkbox"
      aria-checked={selected}
      disabled={disabled}
      onPress={onPress}
      style={[styles.row, isTinted && { backgroundColor: applySolidOpacityColor(primary) }, style]}
    >
      <PvUserAvatar forUser={user} xsmall showOnlineStatus disableContactBtn />
      <PvText title={typeof user === 'string' ? user : getUserName(user)} numberOfLines={1} style={styles.name} />
      {isMultiple ? (
        <PvImage name={selected ? 'radioOn' : 'radioOff'} size={wx(24)} />
      ) : (
        <PvImage name="tickWhite" size={wx(24)} color={selected ? primary : color.transparent} />
      )}
    </PvTouchable>
  );
};

const styles = StyleSheet.create({
  row: {
    ...gStyles.pv8h16,
    ...gStyles.border.bottom,
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: wx(8),
  },
  name: { ...gStyles.text.regular14, flex: 1 },
});
