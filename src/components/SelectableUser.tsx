import { memo } from 'react';
import { SelectableUserItem, type SelectableUserItemProps } from './SelectableUserItem';

interface SelectableUserProps extends Pick<SelectableUserItemProps, 'user' | 'selected'> {
  userId: string;
  disabled?: boolean;
  /** Several can be chosen. */
  multi?: boolean;
  group?: string;
  exclusive?: boolean;
  nextButtonText?: string;
  /** Gets the wanted state, then what the row was given for its owner. */
  onPress: (userId: string, selected: boolean, group?: string, exclusive?: boolean, nextButtonText?: string) => void;
}

/** Somebody who can be chosen from a list; a text stands for something else than a person, such as a group. */
export const SelectableUser = memo((props: SelectableUserProps) => {
  const { user, userId, selected = false, disabled, multi = true, group, exclusive, nextButtonText, onPress } = props;
  return (
    <SelectableUserItem
      {...{ user, selected, disabled }}
      role={multi ? 'checkbox' : 'radio'}
      isMultiple={multi}
      hasLargeAvatar
      onPress={() => onPress(userId, !selected, group, exclusive, nextButtonText)}
    />
  );
});
