import { View } from 'react-native';
import { InfoAlertBox } from '~/components/InfoAlertBox';
import { PvDatePicker } from '~/components/PvDatePicker';
import { PvSwitch } from '~/components/PvSwitch';
import { Condo } from '~/core/buildings';
import { useMeteorSub, useOneFromCollection } from '~/server/meteor';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import { getHourFromContact, type Reminder } from '../reminderRules';

interface ReminderBlockProps {
  condoId: string;
  priorityId?: string;
  reminder: Reminder;
  onChange: (reminder: Reminder) => void;
}

/** When the managers will be reminded of the incident, which the user can change. */
export const ReminderBlock = ({ condoId, priorityId, reminder, onChange }: ReminderBlockProps) => {
  useMeteorSub('manager-contact-management', condoId);
  const contact = useOneFromCollection('condoContact', { condoId });
  return (
    <View>
      <InfoAlertBox
        text={`${t('REMINDER_ALERT_1')}${getHourFromContact(contact, priorityId)}${t('REMINDER_ALERT_2')}`}
      />
      <View style={[gStyles.border.top, gStyles.border.bottom, gStyles.mt16]}>
        <PvSwitch
          title={t('MODIFY_REMINDER')}
          value={reminder.toggled}
          onValueChange={(toggled) => onChange({ ...reminder, toggled })}
        />
        {reminder.toggled && (
          <PvDatePicker
            noBorder
            displayHours
            mode="datetime"
            title={t('REMINDER_DATE')}
            timezone={Condo.get(condoId).info?.timezone}
            date={reminder.reminderDate}
            onDateChange={(reminderDate) => onChange({ ...reminder, reminderDate })}
          />
        )}
      </View>
    </View>
  );
};
