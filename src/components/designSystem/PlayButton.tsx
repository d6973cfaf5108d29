import { StyleSheet } from 'react-native';
import { shadow } from '~/theme';
import { type ColorToken, radius, space, themeColor } from '~/theme/design';
import { PvTouchable } from '../PvTouchable';
import { Icon, type IconProps } from './Icon';
import { Label } from './Label';

type Tone = 'default' | 'dimmed' | 'danger';

interface PlayButtonProps {
  id?: string;
  onPress: (id?: string) => void;
  appearance?: 'default' | 'primary' | 'text';
  tone?: Tone;
  label?: string;
  /** What screen readers say of a button without a label. */
  'aria-label'?: string;
  disabled?: boolean;
  iconStart?: IconProps;
  iconEnd?: IconProps;
  iconOnly?: boolean;
  shadowed?: boolean;
  testID?: string;
}

const backgrounds: Record<'default' | 'primary', Record<Tone, ColorToken>> = {
  default: { default: 'interactive-light', dimmed: 'neutral-a10', danger: 'danger-a10' },
  primary: { default: 'interactive', dimmed: 'neutral-80', danger: 'danger' },
};
const labelColors: Record<Tone, ColorToken> = { default: 'interactive', dimmed: 'text', danger: 'danger' };

/** The button of the design system. */
export const PlayButton = ({
  id,
  onPress,
  appearance = 'default',
  tone = 'default',
  label,
  disabled,
  iconStart,
  iconEnd,
  iconOnly,
  shadowed,
  testID,
  'aria-label': spokenLabel,
}: PlayButtonProps) => {
  const background = appearance === 'text' ? 'transparent' : backgrounds[appearance][tone];
  return (
    <PvTouchable
      onPress={() => onPress(id)}
      disabled={disabled}
      aria-label={spokenLabel}
      testID={testID}
      style={[
        styles.button,
        disabled && styles.disabled,
        { backgroundColor: themeColor(background) },
        iconOnly && styles.iconOnly,
        shadowed && styles.shadowed,
      ]}
    >
      {iconStart && <Icon {...iconStart} />}
      {label ? (
        <Label numberOfLines={1} color={appearance === 'primary' ? 'text-inverse' : labelColors[tone]}>
          {label}
        </Label>
      ) : null}
      {iconEnd && <Icon {...iconEnd} />}
    </PvTouchable>
  );
};

const styles = StyleSheet.create({
  button: {
    alignItems: 'center',
    justifyContent: 'center',
    minWidth: 44,
    minHeight: 44,
    padding: space('2xs'),
    borderWidth: 1,
    borderColor: themeColor('transparent'),
    borderRadius: radius('m'),
  },
  disabled: { opacity: 0.5 },
  iconOnly: { backgroundColor: themeColor('accent-5'), borderRadius: radius('xl') },
  shadowed: shadow({ color: '#242542', offset: [0, 3], opacity: 0.1, radius: 3, elevation: 4 }),
});
