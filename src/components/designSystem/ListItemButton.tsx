/*
 * Turns a list row into something to press, with its ending and its press target chosen by
 * `variant`. The ending and the coloured icons are handed to `ListItemLayout`, which draws the
 * row. One `onPress` serves both targets: the row calls it with the `id`, while a mark gets it as
 * `onChange` together with the `id`.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { PvTouchable } from '../PvTouchable';
import type { IconName } from './Icon';
import { Label } from './Label';
import { ListItemLayout, type ListItemLayoutProps } from './ListItemLayout';
import { Checkbox, RadioButton } from './marks';

export interface ListItemButtonProps extends Omit<ListItemLayoutProps, 'iconStart' | 'iconEnd'> {
  id?: string;
  /** A select shows its value; in rows with a mark only the mark can be pressed. */
  variant?: 'default' | 'chevron' | 'select' | 'radio' | 'radioCheckmark' | 'checkbox';
  onPress: (id?: string) => void;
  value?: string;
  selected?: boolean;
  iconStart?: IconName;
  iconEnd?: IconName;
  testID?: string;
}

/** A row of a list that can be pressed. */
export const ListItemButton = ({
  id,
  variant = 'default',
  onPress,
  value,
  selected,
  iconStart,
  iconEnd,
  testID,
  ...layout
}: ListItemButtonProps) => {
  const { disabled, label } = layout;
  const mark = { id, checked: selected, disabled, onChange: onPress, 'aria-label': label };
  // 'default' and 'chevron' have no entry, so they get no ending from here.
  const endings: Partial<Record<typeof variant, ReactNode>> = {
    select: (
      <Label numberOfLines={1} color={disabled ? 'text-dimmed' : 'interactive'}>
        {value}
      </Label>
    ),
    radio: <RadioButton {...mark} />,
    radioCheckmark: <RadioButton {...mark} appearance="checkmark" />,
    checkbox: <Checkbox {...mark} />,
  };
  const hasMark = variant === 'radio' || variant === 'radioCheckmark' || variant === 'checkbox';
  // For these two the chevron replaces an `iconEnd` that was passed.
  const hasChevron = variant === 'chevron' || variant === 'select';
  // The end icon is passed even without a name: `Icon` then keeps its place empty. `layout` is
  // spread last, so an `append` from the caller replaces the ending of the variant.
  const row = (
    <ListItemLayout
      append={endings[variant]}
      iconStart={iconStart && { name: iconStart, opacity: 0.9, color: disabled ? 'text-dimmed' : 'text-dark' }}
      iconEnd={{
        name: hasChevron ? 'chevron-right' : iconEnd,
        opacity: 0.9,
        color: disabled ? 'text-dimmed' : 'interactive',
      }}
      {...layout}
    />
  );
  // With a mark the row itself is a plain view, which avoids one press target inside another.
  return hasMark ? (
    <View testID={testID}>{row}</View>
  ) : (
    <PvTouchable aria-selected={selected} disabled={disabled} onPress={() => onPress(id)} testID={testID}>
      {row}
    </PvTouchable>
  );
};
