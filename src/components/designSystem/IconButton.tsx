/*
 * Makes an icon pressable and gives it a label, since the icon itself is hidden from screen
 * readers.
 */
import type { ColorToken } from '~/theme/design';
import { size } from '~/theme/design';
import { PvTouchable, touchArea } from '../PvTouchable';
import { Icon, type IconProps } from './Icon';

const tones = {
  default: 'interactive',
  dimmed: 'text-dimmed',
  danger: 'danger',
  info: 'info',
  success: 'success',
} as const satisfies Record<string, ColorToken>;

interface IconButtonProps extends IconProps {
  id?: string;
  onPress: (id?: string) => void;
  tone?: keyof typeof tones;
  'aria-label': string;
}

/**
 * A `color` that is passed wins over `tone`, as `icon` is spread later. The `icon-m` here repeats
 * the default of `Icon`: change both together.
 */
export const IconButton = ({ id, onPress, tone = 'default', 'aria-label': label, ...icon }: IconButtonProps) => (
  <PvTouchable onPress={() => onPress(id)} aria-label={label} style={touchArea(size(icon.iconSize ?? 'icon-m'))}>
    <Icon color={tones[tone]} {...icon} />
  </PvTouchable>
);
