import { useEffect } from 'react';
import { type UseFormReturn, useWatch } from 'react-hook-form';
import { Cmp } from '~/components/Form';
import { FieldGroup } from '~/components/Form/FieldGroup';
import { t } from '~/translations';
import type { VisitFormValues } from './visitValues';

interface VisitTimeFieldsProps {
  form: UseFormReturn<VisitFormValues>;
  /** The visit that is changed, if it repeats, stays on its day. */
  isDayFixed: boolean;
  canRepeat: boolean;
  /** A visit that repeats can't stop doing so. */
  isEdit: boolean;
  /** The open modal in which the editor of the repetition opens. */
  forModal: string;
}

const look = { isRequired: true, noBorder: true, minuteInterval: 15 } as const;

/** When somebody comes and goes, and how that repeats. */
export const VisitTimeFields = ({ form, isDayFixed, canRepeat, isEdit, forModal }: VisitTimeFieldsProps) => {
  const [day, arrivalTime, departureTime] = useWatch({
    control: form.control,
    name: ['day', 'arrivalTime', 'departureTime'],
  });
  // What is wrong with one of them may be so because of another.
  useEffect(() => {
    void form.trigger(['day', 'arrivalTime', 'departureTime']);
  }, [form, day, arrivalTime, departureTime]);
  useEffect(() => {
    const first = form.getValues('recurrence')?.startDate;
    if (first && day > first) form.setValue('recurrence', null, { shouldDirty: true, shouldValidate: true });
  }, [form, day]);

  return (
    <>
      <FieldGroup>
        <Cmp.DatePicker mode="date" config={{ name: 'day' }} title={t('DATE')} disabled={isDayFixed} {...look} />
      </FieldGroup>
      <FieldGroup>
        <Cmp.DatePicker
          mode="time"
          config={{ name: 'arrivalTime', dayConfigName: 'day', maxHour: '23:30' }}
          title={t('ARRIVAL_TIME')}
          {...look}
        />
      </FieldGroup>
      <FieldGroup>
        <Cmp.DatePicker
          mode="time"
          config={{ name: 'departureTime', dayConfigName: 'day', minConfigName: 'arrivalTime' }}
          title={t('DEPARTURE_TIME')}
          {...look}
        />
      </FieldGroup>
      {canRepeat && (
        <FieldGroup>
          <Cmp.Recurrence
            config={{ name: 'recurrence', startDatePath: 'day' }}
            title={t('RECURRING_VISIT')}
            isEdit={isEdit}
            forModal={forModal}
          />
        </FieldGroup>
      )}
    </>
  );
};
