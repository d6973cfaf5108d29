import { StyleSheet } from 'react-native';
import { useCondoColors } from '~/core/buildings';
import { applySolidOpacityColor } from '~/core/colors';
import { getUserName } from '~/core/people';
import { color, gStyles, wx } from '~/theme';
import { PvImage } from './PvImage';
import { PvText } from './PvText';
import { PvTouchable, type PvTouchableProps } from './PvTouchable';
import { type AvatarRecord, PvUserAvatar } from './PvUserAvatar';

export interface SelectableUserItemProps extends Pick<PvTouchableProps, 'role' | 'disabled' | 'onPress' | 'style'> {
  /** A text shows as it is. */
  user?: AvatarRecord | string;
  selected?: boolean;
  /** Has a round mark instead of a tick and a tint. */
  isMultiple?: boolean;
  hasLargeAvatar?: boolean;
}

/** Somebody who can be chosen from a narrow list, such as a filter's. */
export const SelectableUserItem = ({
  user,
  selected = false,
  isMultiple,
  hasLargeAvatar = false,
  style,
  ...touchableProps
}: SelectableUserItemProps) => {
  const { primary } = useCondoColors();
  const isTinted = selected && !isMultiple;
  return (
    <PvTouchable
      role="checkbox"
      aria-checked={selected}
      {...touchableProps}
      style={[styles.row, isTinted && { backgroundColor: applySolidOpacityColor(primary) }, style]}
    >
      <PvUserAvatar forUser={user} xsmall={!hasLargeAvatar} small={hasLargeAvatar} showOnlineStatus disableContactBtn />
      <PvText title={typeof user === 'string' ? user : getUserName(user)} numberOfLines={1} style={styles.name} />
      {isMultiple ? (
        <PvImage
          name={selected ? 'radioOn' : 'radioOff'}
          size={wx(24)}
          color={touchableProps.disabled ? color.cardBorder : undefined}
        />
      ) : (
        <PvImage name="tickWhite" size={wx(24)} color={selected ? 'primary' : color.transparent} />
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
