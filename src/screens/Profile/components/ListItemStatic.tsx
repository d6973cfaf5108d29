import { StyleSheet, View } from 'react-native';
import type { IconName } from '~/components/designSystem/Icon';
import { Label } from '~/components/designSystem/Label';
import { ListItemLayout, type ListItemLayoutProps } from '~/components/designSystem/ListItemLayout';
import { PvTouchable } from '~/components/PvTouchable';
import { SwitchMark } from '~/platform/switch';
import { space, themeColor } from '~/theme/design';

interface ListItemStaticProps extends Pick<ListItemLayoutProps, 'appearance' | 'label' | 'disabled'> {
  id?: string;
  /** A row that only shows its value, one that is on or off, or one that explains those above it. */
  variant?: 'default' | 'switch' | 'description';
  /** Gets the row's id: whoever holds the value turns it. */
  onChange?: (id: string) => void;
  value?: string;
  checked?: boolean;
  iconStart?: IconName;
  /** Explains a switch. */
  subLabel?: string;
}

/** The value takes what the label leaves: an address needs more than half of the row. */
const LabelledValue = ({ label, value }: Pick<ListItemStaticProps, 'label' | 'value'>) => (
  <View style={styles.line}>
    <Label color="text-dark">{label}</Label>
    <Label weight="normal" style={styles.value}>
      {value}
    </Label>
  </View>
);

/** A row of a list that leads nowhere. */
export const ListItemStatic = ({
  id = '',
  variant = 'default',
  onChange,
  value,
  checked = false,
  iconStart,
  subLabel,
  label,
  ...layout
}: ListItemStaticProps) => {
  const { disabled } = layout;
  const icon = iconStart && {
    name: iconStart,
    opacity: 0.9,
    color: disabled ? ('text-dimmed' as const) : ('text-dark' as const),
  };
  const turn = () => onChange?.(id);
  if (variant === 'default') {
    return <ListItemLayout iconStart={icon} content={<LabelledValue label={label} value={value} />} {...layout} />;
  }

  const text = variant === 'description' ? value : subLabel;
  const explanation = text ? (
    <Label size="xs" color="text-dimmed">
      {text}
    </Label>
  ) : null;
  if (variant === 'description') return <ListItemLayout iconStart={icon} content={explanation} {...layout} />;
  return (
    <PvTouchable role="switch" aria-checked={checked} aria-label={label} disabled={disabled} onPress={turn}>
      <ListItemLayout
        iconStart={icon}
        label={label}
        content={explanation}
        append={
          <SwitchMark
            value={checked}
            disabled={disabled}
            onValueChange={turn}
            trackColor={{ true: themeColor(disabled ? 'neutral' : 'accent') }}
          />
        }
        {...layout}
      />
    </PvTouchable>
  );
};

const styles = StyleSheet.create({
  line: { flexDirection: 'row', gap: space('2xs') },
  value: { flex: 1, textAlign: 'right' },
});
