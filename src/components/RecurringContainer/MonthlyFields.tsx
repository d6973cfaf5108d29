/*
 * Shows the two rows of a monthly recurrence: its interval, and the day on which it falls. The
 * second row opens MonthModeBody, which reports through the same onChange, so there is nothing
 * left to hand over when the sheet is confirmed.
 */
import {
  DAY_OF_WEEK_OPTIONS,
  MONTH_OPTIONS,
  MONTH_POSITION_OPTIONS,
  MONTHLY_INTERVAL_OPTIONS,
  weekdayInText,
} from '~/core/recurrence';
import { capitalize } from '~/core/texts';
import { t } from '~/translations';
import { BottomSelectInput, type SheetOption } from '../BottomSelectInput';
import { getMonthMode, getShownDays } from './editorRules';
import { type FieldsProps, fieldStyles, IntervalField } from './IntervalField';
import { MonthModeBody } from './MonthModeBody';

const labelOf = (options: readonly SheetOption<number>[], wanted: number) =>
  options.find(({ value }) => value === wanted)?.label;

export const MonthlyFields = ({ edited, onChange }: FieldsProps) => {
  const { weekday, position, monthDay } = getShownDays(edited);
  // Can be built in either mode, because getShownDays falls back to the weekday of the start date
  // and to position 1 when those lists are empty. It is shown only while byMonthDay is empty.
  const weekdayText = `${labelOf(MONTH_POSITION_OPTIONS, position)} ${weekdayInText(labelOf(DAY_OF_WEEK_OPTIONS, weekday))}`;
  return (
    <>
      <IntervalField edited={edited} onChange={onChange} options={MONTHLY_INTERVAL_OPTIONS} />
      <BottomSelectInput<number>
        required
        isChevronEnabled
        modalTitle={capitalize(t('ON'))}
        options={MONTH_OPTIONS}
        value={getMonthMode(edited)}
        renderValue={() => (edited.byMonthDay.length > 0 ? `${monthDay}` : weekdayText)}
        renderBody={() => <MonthModeBody edited={edited} onChange={onChange} />}
        confirmButtonTitle={t('CONFIRM')}
        confirmButtonPress={() => undefined} // each change already counts
        style={fieldStyles.row}
      />
    </>
  );
};
