/*
 * Draws the row in which the interval of a recurrence is chosen, and holds the props and the row
 * style that the weekly and monthly fields share with it.
 */
import { StyleSheet } from 'react-native';
import type { RecurrenceInput } from '~/core/recurrence';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { BottomSelectInput, type SheetOption } from '../BottomSelectInput';

/** The part of the editor for one frequency. */
export interface FieldsProps {
  edited: RecurrenceInput;
  onChange: (edited: RecurrenceInput) => void;
}

interface IntervalFieldProps extends FieldsProps {
  options: readonly SheetOption<number>[];
}

/**
 * A choice that is empty or zero is dropped, so the old interval stays. Any other goes out in a
 * copy that keeps the remaining fields.
 */
export const IntervalField = ({ edited, onChange, options }: IntervalFieldProps) => (
  <BottomSelectInput<number>
    isChevronEnabled
    modalTitle={t('EVERY')}
    placeholder={t('SELECT')}
    options={options}
    value={edited.interval}
    onChange={(interval) => interval && onChange({ ...edited, interval })}
    style={fieldStyles.row}
  />
);

export const fieldStyles = StyleSheet.create({
  row: { ...gStyles.border.bottom, minHeight: wx(48), marginLeft: wx(16), paddingRight: wx(16) },
});
