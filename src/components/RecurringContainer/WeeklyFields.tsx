/*
 * Shows the two rows of a weekly recurrence: its interval, and the weekdays on which it falls.
 */
import { DAY_OF_WEEK_OPTIONS, WEEKLY_INTERVAL_OPTIONS } from '~/core/recurrence';
import { shortenWeekday } from '~/core/texts';
import { t } from '~/translations';
import { BottomSelectInput } from '../BottomSelectInput';
import { type FieldsProps, fieldStyles, IntervalField } from './IntervalField';

/**
 * A choice without weekdays isn't passed on, so the last one can't be taken away and the
 * recurrence keeps the days it had. The row shows the chosen days shortened, with commas between.
 */
export const WeeklyFields = ({ edited, onChange }: FieldsProps) => (
  <>
    <IntervalField edited={edited} onChange={onChange} options={WEEKLY_INTERVAL_OPTIONS} />
    <BottomSelectInput<number>
      isMultiple
      required
      isChevronEnabled
      modalTitle={t('GUEST__ON_DAYS')}
      placeholder={t('SELECT')}
      options={DAY_OF_WEEK_OPTIONS}
      value={edited.byweekday}
      renderValue={(chosen) => chosen.map(({ label }) => shortenWeekday(label)).join(', ')}
      confirmButtonTitle={t('CONFIRM')}
      onChange={(byweekday) => byweekday.length > 0 && onChange({ ...edited, byweekday })}
      style={fieldStyles.row}
    />
  </>
);
