import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { radius, size, themeColor } from '~/theme/design';
import { PvTouchable, touchArea } from '../PvTouchable';
import { Icon } from './Icon';

interface MarkProps {
  checked?: boolean;
  disabled?: boolean;
  id?: string;
  onChange?: (id?: string) => void;
  /** What is chosen, for screen readers. */
  'aria-label'?: string;
}

const Mark = ({
  role,
  children,
  checked,
  disabled,
  id,
  onChange,
  'aria-label': label,
}: MarkProps & { role: 'radio' | 'checkbox'; children: ReactNode }) => (
  <PvTouchable
    role={role}
    aria-checked={Boolean(checked)}
    aria-label={label}
    disabled={disabled || !onChange}
    onPress={() => onChange?.(id)}
    style={touchArea(size(6))}
  >
    <View style={styles.area}>{children}</View>
  </PvTouchable>
);

/** Fill and border of a mark in its four states. */
const getBox = ({ checked, disabled }: MarkProps) => {
  const tone = themeColor(disabled ? 'neutral-30' : 'interactive');
  return checked
    ? { backgroundColor: tone, borderColor: themeColor('transparent') }
    : { backgroundColor: themeColor('surface-bright'), borderColor: tone };
};

interface RadioButtonProps extends MarkProps {
  /** A check that shows only when chosen, instead of the round mark. */
  appearance?: 'default' | 'checkmark';
}

export const RadioButton = ({ appearance, ...mark }: RadioButtonProps) => (
  <Mark role="radio" {...mark}>
    {appearance === 'checkmark' ? (
      mark.checked && <Icon name="check" iconSize={5} color={mark.disabled ? 'neutral-30' : 'interactive'} />
    ) : (
      <View style={[styles.box, styles.round, getBox(mark)]}>
        <View style={styles.dot} />
      </View>
    )}
  </Mark>
);

export const Checkbox = (mark: MarkProps) => (
  <Mark role="checkbox" {...mark}>
    <View style={[styles.box, getBox(mark), mark.disabled && !mark.checked && styles.emptyDisabled]}>
      {mark.checked && <Icon name="check" iconSize={4} color="white" opacity={1} />}
    </View>
  </Mark>
);

const styles = StyleSheet.create({
  area: { width: size(6), height: size(6), alignItems: 'center', justifyContent: 'center' },
  box: {
    width: size(5),
    height: size(5),
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: radius('s'),
  },
  round: { borderRadius: radius(50) },
  dot: { width: size(2), height: size(2), borderRadius: size(1), backgroundColor: themeColor('white') },
  emptyDisabled: { backgroundColor: themeColor('neutral-a5'), borderColor: themeColor('border-a') },
});
