import type { RefObject } from 'react';
import type { ScrollViewInstance } from 'react-native';
import { FilterChips } from '~/components/FilterChips';
import { PvDatePicker } from '~/components/PvDatePicker';
import { PvHeader } from '~/components/PvHeader';
import { dropSeconds, getNextQuarterDate, moveClock } from '~/core/dates';
import { DEFAULT_DURATION, type ResourceFilterCriteria } from '~/screens/Booking';
import { t } from '~/translations';
import { chooseDuration, durationChoices, durationOptions, isHalfDay } from '../searchCriteria';

interface PeriodFilterProps {
  criteria: ResourceFilterCriteria;
  /** What the building's clock reads. */
  now: Date;
  /** Half days can be booked. */
  haveHalfDay: boolean;
  /** Also a day as a whole is told to have passed. */
  tellsPastDay?: boolean;
  scroll: RefObject<ScrollViewInstance | null>;
  onChange: (part: ResourceFilterCriteria) => void;
}

/** From when to when something has to be free. */
export const PeriodFilter = ({ criteria, now, haveHalfDay, tellsPastDay, scroll, onChange }: PeriodFilterProps) => {
  const { startDate, endDate, wholeDay, halfDaySlot, duration } = criteria;
  const isByDay = Boolean(wholeDay || halfDaySlot);
  const thisMinute = dropSeconds(now);
  const isPastDay = startDate !== undefined && startDate < new Date(new Date(now).setHours(0, 0, 0, 0));
  return (
    <>
      <PvHeader title={t('RESERVATION__DATE_TIME')} />
      <PvDatePicker
        title={t('START')}
        mode={isByDay ? 'date' : 'datetime'}
        displayHours={!isByDay}
        minuteInterval={15}
        date={startDate ?? getNextQuarterDate(thisMinute)}
        minimumDate={thisMinute}
        now={now}
        showPastDateError={Boolean(startDate) && !isByDay}
        customError={tellsPastDay && isByDay && isPastDay ? t('ERROR_PAST_DATE') : undefined}
        needsChange
        scroll={scroll}
        onDateChange={(date) => onChange({ startDate: date })}
      />
      {!isByDay && (
        <PvDatePicker
          title={t('END')}
          mode="datetime"
          displayHours
          minuteInterval={15}
          date={endDate}
          minimumDate={getNextQuarterDate(startDate ?? moveClock(thisMinute, DEFAULT_DURATION))}
          now={now}
          showPastDateError
          needsChange
          scroll={scroll}
          onDateChange={(date) => onChange({ endDate: date, duration: durationChoices.other })}
        />
      )}
      <PvHeader title={t('RESERVATION__SELECT_DURATION')} />
      <FilterChips
        options={durationOptions.filter(({ value }) => haveHalfDay || !isHalfDay(value))}
        isSelected={(value) => value === duration}
        onPress={(value) => onChange(chooseDuration(value))}
      />
    </>
  );
};
