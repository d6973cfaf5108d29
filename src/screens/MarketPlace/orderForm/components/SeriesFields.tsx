import { StyleSheet, View } from 'react-native';
import { LoadFailure } from '~/components/LoadFailure';
import { PvCheckboxRow } from '~/components/PvCheckboxRow';
import { PvDatePicker } from '~/components/PvDatePicker';
import { PvInputRowLabel } from '~/components/PvInputRowLabel';
import { PvSelect } from '~/components/PvSelect';
import { PvSpinner } from '~/components/PvSpinner';
import { PvText } from '~/components/PvText';
import { readText } from '~/core/dates';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { getMonthDate, getMonthlyDay, getRecurSentence, orderDayPattern } from '../../recurSentence';
import type { MarketService } from '../../service';
import { toOrderDay } from '../orderRules';
import type { OrderRecurrence } from '../orderService';
import {
  changeDays,
  changeFrequency,
  getCheckAfter,
  getDailyFrequency,
  readInterval,
  readOccurrences,
} from '../recurrenceRules';
import type { OrderForm } from '../useOrderForm';
import { fieldStyles } from './fieldStyles';

interface SeriesFieldsProps {
  form: OrderForm;
  service: MarketService;
  disabled: boolean;
}

const frequencies = [
  { _id: 'daily', label: t('DAILY') },
  { _id: 'weekly', label: t('WEEKLY') },
  { _id: 'monthly', label: t('MONTHLY') },
] as const;

const longestYears = 5;

const showNumber = (count: number) => (count > 0 ? String(count) : '');

/** How an order repeats, and until when. */
export const SeriesFields = ({ form, service: { openedDays }, disabled }: SeriesFieldsProps) => {
  const { draft, change, series } = form;
  const { day_selected: day, recurring_frequency: frequency, recurring_end_date: endDate } = draft;
  const start = readText(day, orderDayPattern);
  const changeRule = (part: Partial<OrderRecurrence>) => {
    change(part);
    series.check(getCheckAfter({ ...draft, ...part }, part, series.isCounted));
  };
  const changeCount = (text: string) => {
    const count = readOccurrences(text);
    if (count === undefined) return;
    change({ recurring_occurence: count });
    if (count > 0) series.check({ count });
    else series.cancel();
  };

  return (
    <>
      <PvSelect
        label={t('FREQUENCY')}
        required
        options={frequencies}
        selected={frequency}
        isEmptyChoiceAllowed={false}
        displayArrow
        disabled={disabled}
        onSelect={(id) => id && changeRule(changeFrequency(id, day, openedDays))}
        style={fieldStyles.select}
      />
      {frequency !== 'monthly' && (
        <PvSelect
          multiple
          label={t('DAY_S')}
          required
          options={getDailyFrequency(openedDays)}
          selected={draft.recurring_days}
          displayArrow
          disabled={disabled}
          onSelect={(ids) => changeRule(changeDays(ids, draft, openedDays))}
          style={fieldStyles.select}
        />
      )}
      {frequency === 'monthly' && (
        <>
          <PvInputRowLabel
            label={t('INTERVAL')}
            value={showNumber(draft.recurring_frequency_nb)}
            disabled={disabled}
            onChangeText={(text) => changeRule({ recurring_frequency_nb: readInterval(text) })}
            onBlur={() => draft.recurring_frequency_nb < 1 && change({ recurring_frequency_nb: 1 })}
          />
          <PvCheckboxRow
            label={getMonthDate(day)}
            checked={draft.recurring_month === 'exact'}
            disabled={disabled}
            onSelect={() => changeRule({ recurring_month: 'exact' })}
          />
          <PvCheckboxRow
            label={getMonthlyDay(day)}
            checked={draft.recurring_month === 'aproximative'}
            disabled={disabled}
            onSelect={() => changeRule({ recurring_month: 'aproximative' })}
          />
        </>
      )}
      <PvDatePicker
        title={t('RECURRING_END_DATE')}
        placeholder={t('SELECT_DATE')}
        date={endDate ? readText(endDate, orderDayPattern).toDate() : null}
        minimumDate={start.toDate()}
        maximumDate={start.add(longestYears, 'year').toDate()}
        needsChange
        disabled={disabled}
        onDateChange={(date) => changeRule({ recurring_end_date: toOrderDay(date) })}
      />
      <PvInputRowLabel
        label={t('AFTER_OCCURENCE')}
        value={showNumber(draft.recurring_occurence)}
        disabled={disabled}
        onChangeText={changeCount}
        onBlur={() => draft.recurring_occurence < 1 && changeCount('1')}
      />
      <View style={styles.result}>
        {series.isChecking && <PvSpinner visible isRelative size="small" />}
        {series.hasFailed && <LoadFailure isFooter onRetry={series.retry} />}
        {series.refusal ? (
          <PvText role="alert" title={`${t('RECURRING_ERROR')} ${series.refusal}`} style={styles.refusal} />
        ) : (
          <PvText aria-live="polite" title={getRecurSentence(draft)} numberOfLines={4} style={gStyles.text.gray14} />
        )}
      </View>
    </>
  );
};

const styles = StyleSheet.create({
  result: { gap: wx(8), padding: wx(16) },
  refusal: { ...gStyles.text.regular14, fontStyle: 'italic', color: color.text.lightRed },
});
