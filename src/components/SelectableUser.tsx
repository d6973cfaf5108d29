import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { useCondoColors } from '~/core/buildings';
import { applyOpacityColor } from '~/core/colors';
import { getUserName } from '~/core/people';
import { color, gStyles, wx } from '~/theme';
import { PvImage } from './PvImage';
import { PvText } from './PvText';
import { PvTouchable } from './PvTouchable';
import { type AvatarRecord, PvUserAvatar } from './PvUserAvatar';

interface SelectableUserProps {
  /** A text stands for something else than a person, such as a group. */
  user?: AvatarRecord | string;
  userId: string;
  selected?: boolean;
  disabled?: boolean;
  /** Several can be chosen. */
  multi?: boolean;
  group?: string;
  exclusive?: boolean;
  nextButtonText?: string;
  /** Gets the wanted state, then what the row was given for its owner. */
  onPress: (userId: string, selected: boolean, group?: string, exclusive?: boolean, nextButtonText?: string) => void;
}

/** Somebody who can be chosen from a list. */
export const SelectableUser = memo((props: SelectableUserProps) => {
  const { user, userId, selected = false, disabled, multi = true, group, exclusive, nextButtonText, onPress } = props;
  const { primary } = useCondoColors();
  return (
    <PvTouchable
      role={multi ? 'checkbox' : 'radio'}
      aria-checked={selected}
      disabled={disabled}
      onPress={() => onPress(userId, !selected, group, exclusive, nextButtonText)}
      style={[styles.row, !multi && selected && { backgroundColor: applyOpacityColor(primary) }]}
    >
      <PvUserAvatar forUser={user} small showOnlineStatus disableContactBtn />
      <PvText title={typeof user === 'string' ? user : getUserName(user)} numberOfLines={1} style={styles.name} />
      {multi && (
        <PvImage
          name={selected ? 'radioOn' : 'radioOff'}
          size={wx(24)}
          color={disabled ? color.cardBorder : undefined}
        />
      )}
    </PvTouchable>
  );
});

const styles = StyleSheet.create({
  row: {
    ...gStyles.pv8h16,
    ...gStyles.border.bottom,
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: wx(12),
  },
  name: { ...gStyles.text.regular14, flex: 1 },
});
