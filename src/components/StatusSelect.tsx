import { StyleSheet, View } from 'react-native';
import { wx } from '~/theme';
import { t } from '~/translations';
import { BottomSelectInput, type SheetOption } from './BottomSelectInput';
import { PvImageTouchable } from './PvImageTouchable';
import { PvTag } from './PvTag';

interface StatusTagProps {
  /** What the tag says. */
  label: string;
  colors: { background: string; dot: string };
}

interface StatusSelectProps<Value> extends StatusTagProps {
  options: SheetOption<Value>[];
  value?: Value;
  onChange: (value: Value) => void;
  disabled?: boolean;
}

/** The status alone, where it can't be changed. */
export const StatusTag = ({ label, colors }: StatusTagProps) => (
  <View style={{ alignSelf: 'flex-start', minHeight: 44, justifyContent: 'center' }}>
    <PvTag
      persistent
      numberOfLines={1}
      label={label}
      color={colors.background}
      dot={colors.dot}
      style={{ marginLeft: 0, marginBottom: 0, minHeight: wx(28) }}
    />
  </View>
);

/** The status of a visit, as a tag that opens the choice of another one. */
export const StatusSelect = <Value extends string>({
  options,
  value,
  onChange,
  disabled,
  ...tag
}: StatusSelectProps<Value>) => (
  <BottomSelectInput<Value>
    modalTitle={t('STATUS')}
    options={options}
    value={value}
    disabled={disabled}
    // Nothing comes when the chosen one is pressed again.
    onChange={(chosen) => chosen && onChange(chosen)}
    renderTrigger={() => <StatusTag {...tag} />}
  />
);

interface StatusFilterProps<Value> {
  title: string;
  /** The first one stands for all. */
  options: SheetOption<Value>[];
  value: Value;
  onChange: (value: Value) => void;
}

/** For a line with filters: an icon that opens the choice of a status, with a mark while one is chosen. */
export const StatusFilter = <Value extends string>({ title, options, value, onChange }: StatusFilterProps<Value>) => (
  <BottomSelectInput<Value>
    modalTitle={title}
    options={options}
    value={value}
    onChange={(chosen) => chosen && onChange(chosen)}
    renderTrigger={() => (
      <PvImageTouchable
        name="filter"
        aria-label={title}
        badge={value !== options[0]?.value || undefined}
        badgeColor="primary"
        containerStyle={styles.filter}
      />
    )}
  />
);

const styles = StyleSheet.create({
  // As high as the finger needs it, and as far from the search as from the next icon.
  filter: { marginVertical: (44 - wx(24)) / 2, marginRight: 16 },
});
