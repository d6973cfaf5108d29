import { StyleSheet } from 'react-native';
import { BottomSelectInput, type SheetOption } from '~/components/BottomSelectInput';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';

interface SelectRowProps<Value> {
  title: string;
  options: readonly SheetOption<Value>[];
  value: NoInfer<Value> | null | undefined;
  onChange: (value?: NoInfer<Value>) => void;
  required?: boolean;
  disabled?: boolean;
  /** Has no row above it. */
  isFirst?: boolean;
}

/** A choice among the rows of the parking's forms. */
export const SelectRow = <Value,>({ title, isFirst, onChange, ...choice }: SelectRowProps<Value>) => (
  <BottomSelectInput<Value>
    {...choice}
    onChange={(value) => (value !== undefined || !choice.required) && onChange(value)} // what has to be chosen stays
    isChevronEnabled
    numberOfLines={2} // a span's end would be the first to be cut off
    modalTitle={title}
    placeholder={t('SELECT')}
    style={[styles.row, !isFirst && gStyles.border.top]}
  />
);

const styles = StyleSheet.create({ row: { paddingHorizontal: wx(16), paddingVertical: wx(4) } });
