import { useState } from 'react';
import { View } from 'react-native';
import { useField } from '~/components/Form/FormContext';
import { PvDatePicker } from '~/components/PvDatePicker';
import { PvSwitch } from '~/components/PvSwitch';
import { useCondo } from '~/core/buildings';
import { t } from '~/translations';
import { getMinDate } from '../forumRules';

const day = 86_400_000;

/** When the poll closes, if it does. Its hours are those of the building. */
export const ExpiryDate = ({ condoId }: { condoId?: string }) => {
  const { value, onChange } = useField({ name: 'endDate' });
  const { info } = useCondo(condoId);
  /** Is offered again after the switch was off. */
  const [expDate, setExpDate] = useState(() => new Date(Date.now() + day));
  const pick = (date: Date) => {
    setExpDate(date);
    onChange(date);
  };
  return (
    <View>
      <PvSwitch
        title={t('POLL_ADD_EXPIRY_DATE')}
        value={value !== null}
        onValueChange={(isOn) => onChange(isOn ? expDate : null)}
      />
      {value && (
        <PvDatePicker
          displayHours
          showPastDateError
          mode="datetime"
          title={t('POLLS_EXPIRATION')}
          date={value}
          minuteInterval={5}
          minimumDate={getMinDate()}
          timezone={info?.timezone}
          onDateChange={pick}
        />
      )}
    </View>
  );
};
