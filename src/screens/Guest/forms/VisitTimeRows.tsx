import { useEffect } from 'react';
import { type UseFormReturn, useWatch } from 'react-hook-form';
import { useField } from '~/components/Form/FormContext';
import { PvDatePicker, type PvDatePickerProps } from '~/components/PvDatePicker';
import { CondoTz } from '~/core/buildings';
import { BACKEND_DATE_FORMAT, BACKEND_TIME_FORMAT, createDovraDate } from '~/core/dates';
import { t } from '~/translations';
import { moveVisit, type VisitTimes, type VisitValues } from './visitValues';

const latestArrival = '23:30';

interface TimeRowProps
  extends Pick<PvDatePickerProps, 'title' | 'disabled' | 'minimumDate' | 'maximumDate' | 'noBorder'> {
  name: keyof VisitTimes;
  times: VisitTimes;
  onChange: (change: Partial<VisitTimes>) => void;
}

const TimeRow = ({ name, times, onChange, ...look }: TimeRowProps) => {
  const { error } = useField({ name });
  const isDay = name === 'day';
  const format = isDay ? BACKEND_DATE_FORMAT : BACKEND_TIME_FORMAT;
  return (
    <PvDatePicker
      {...look}
      isRequired
      minuteInterval={15}
      mode={isDay ? 'date' : 'time'}
      timezone={CondoTz.instance.getTZ()}
      date={createDovraDate(times.day, isDay ? times.arrivalTime : times[name]).toDate()}
      onDateChange={(date) => onChange({ [name]: createDovraDate(date).format(format) })}
      customError={error}
    />
  );
};

interface VisitTimeRowsProps {
  form: UseFormReturn<VisitValues>;
  /** A visit that repeats stays on its day. */
  isDayFixed: boolean;
}

/** When the guest comes and goes. */
export const VisitTimeRows = ({ form, isDayFixed }: VisitTimeRowsProps) => {
  const [day, arrivalTime, departureTime] = useWatch({
    control: form.control,
    name: ['day', 'arrivalTime', 'departureTime'],
  });
  // What is wrong with one of them may be so because of another.
  useEffect(() => {
    void form.trigger(['arrivalTime', 'departureTime']);
  }, [form, day, arrivalTime, departureTime]);

  const times = { day, arrivalTime, departureTime };
  const onChange = (change: Partial<VisitTimes>) => {
    const moved = moveVisit(times, change);
    for (const name of ['day', 'arrivalTime', 'departureTime'] as const) form.setValue(name, moved[name]);
  };
  const shared = { times, onChange };
  return (
    <>
      <TimeRow
        {...shared}
        name="day"
        title={t('DATE')}
        disabled={isDayFixed}
        minimumDate={createDovraDate().startOf('day').toDate()}
      />
      <TimeRow
        {...shared}
        name="arrivalTime"
        title={t('ARRIVAL_TIME')}
        maximumDate={createDovraDate(day, latestArrival).toDate()}
      />
      <TimeRow
        {...shared}
        name="departureTime"
        noBorder
        title={t('DEPARTURE_TIME')}
        minimumDate={createDovraDate(day, arrivalTime).add(15, 'minute').toDate()}
      />
    </>
  );
};
