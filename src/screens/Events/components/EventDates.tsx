import type { RefObject } from 'react';
import { type ScrollViewInstance, StyleSheet, View } from 'react-native';
import { PvDatePicker } from '~/components/PvDatePicker';
import { PvSelect } from '~/components/PvSelect';
import { PvSwitch } from '~/components/PvSwitch';
import { add15 } from '~/core/dates';
import { wx } from '~/theme';
import { t } from '~/translations';
import type { EventFrequency } from '../buildingEvent';
import { chooseAllDay, chooseRecurringEnd, chooseStart, getEndError } from '../eventForm';
import { useEventForm } from './useEventForm';

const frequencies: EventFrequency[] = ['daily', 'weekly', 'monthly', 'yearly'];

interface EventDatesProps {
  /** False for one event of a series: it can't begin another one. */
  canRecur: boolean;
  minimumDate: Date;
  scroll: RefObject<ScrollViewInstance | null>;
}

/** When an event takes place, and how it repeats. */
export const EventDates = ({ canRecur, minimumDate, scroll }: EventDatesProps) => {
  const { values, change } = useEventForm();
  const { isAllDay, startDate, endDate, isRecurring, frequency, recurringEnd } = values;
  const picker = {
    isRequired: true,
    displayHours: !isAllDay,
    mode: isAllDay ? 'date' : 'datetime',
    minuteInterval: 15,
    scroll,
  } as const;
  return (
    <View>
      <PvSwitch title={t('ALL_DAY')} value={isAllDay} onValueChange={(isOn) => change(chooseAllDay(values, isOn))} />
      <PvDatePicker
        {...picker}
        title={t('START_DATE')}
        date={startDate}
        minimumDate={minimumDate}
        onDateChange={(date) => change(chooseStart(values, date))}
      />
      <PvDatePicker
        {...picker}
        title={t('END_DATE')}
        date={endDate}
        minimumDate={startDate ? add15(startDate) : undefined}
        onDateChange={(date) => change({ endDate: date })}
      />
      {canRecur && (
        <PvSwitch
          title={t('EVENT_RECURRING')}
          value={isRecurring}
          disabled={!startDate || !endDate}
          onValueChange={(isOn) => change({ isRecurring: isOn })}
        />
      )}
      {canRecur && isRecurring && (
        <>
          <PvSelect
            required
            displayArrow
            label={t('RESERVATION__FREQUENCY')}
            placeholder={t('SELECT')}
            options={frequencies.map((_id) => ({ _id, label: t(_id.toUpperCase()) }))}
            selected={frequency}
            isEmptyChoiceAllowed={false}
            onSelect={(chosen) => change({ frequency: chosen || undefined })}
            style={styles.frequency}
          />
          <PvDatePicker
            isRequired
            showPastDateError
            title={t('RESERVATION__STOP_RECURRING')}
            date={recurringEnd}
            minimumDate={startDate ?? undefined}
            customError={startDate && recurringEnd && startDate > recurringEnd ? getEndError() : undefined}
            onDateChange={(date) => change(chooseRecurringEnd(date))}
            scroll={scroll}
          />
        </>
      )}
    </View>
  );
};

const styles = StyleSheet.create({ frequency: { marginLeft: wx(16), paddingRight: wx(16) } });
