import { useField } from '~/components/Form/FormContext';
import { PvDatePicker } from '~/components/PvDatePicker';
import { readDate } from '~/core/dates';
import { t } from '~/translations';
import { gym_hour_format } from '../tcgService';

export const BirthDateField = ({ latest }: { latest: Date }) => {
  const { value, onChange } = useField({ name: 'birthDate' });
  return (
    <PvDatePicker
      title={t('TCG__FORM_BIRTH_DATE')}
      isRequired
      withIcon
      date={value ? readDate(value).toDate() : latest}
      maximumDate={latest}
      onDateChange={(date) => onChange(readDate(date).format(gym_hour_format))}
    />
  );
};
