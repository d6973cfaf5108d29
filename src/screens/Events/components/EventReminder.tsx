import { StyleSheet, View } from 'react-native';
import { FieldFrame } from '~/components/FieldFrame';
import { InfoAlertBox } from '~/components/InfoAlertBox';
import { PvManagerInput } from '~/components/PvManagerInput';
import { PvSimpleSelect } from '~/components/PvSimpleSelect';
import { PvSwitch } from '~/components/PvSwitch';
import { PvText } from '~/components/PvText';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { fitsBeforeStart, getReminderLabel, getReminderOptions } from '../reminderRules';
import { useEventForm } from './useEventForm';

/** How long before the start people are reminded of an event. */
export const EventReminder = ({ storedUnits }: { storedUnits?: number }) => {
  const { values, change } = useEventForm();
  const { hasReminder, reminderTime, reminderUnits, reminderMaxValue } = values;
  const label = getReminderLabel(reminderUnits);
  const options = getReminderOptions(reminderMaxValue, storedUnits);
  return (
    <View>
      <View style={styles.notice}>
        <InfoAlertBox text={t(`EVENT_REMINDER_${label}`, { count: Number(reminderTime) })} />
      </View>
      <PvSwitch
        title={t('MODIFY_REMINDER')}
        value={hasReminder}
        onValueChange={(isOn) => change({ hasReminder: isOn })}
      />
      {hasReminder && (
        <FieldFrame error={reminderTime && !fitsBeforeStart(values) ? t('EVENT_REMINDER_TOO_EARLY') : undefined}>
          <View style={styles.row}>
            <PvManagerInput
              required
              hideCurrentLength
              aria-label={t('MODIFY_REMINDER')}
              keyboardType="numeric"
              maxLength={6}
              value={reminderTime}
              isValid={fitsBeforeStart(values)}
              onChangeText={(text) => change({ reminderTime: text.replace(/\D/g, '') })}
              containerStyle={styles.field}
            />
            {/* It shows its unit even where that isn't offered: too long before the start. */}
            <PvSimpleSelect
              roundedContainer
              showValue
              showArrow
              options={options.map((option) => ({ _id: t(option.label), label: t(option.label) }))}
              selected={t(label)}
              onSelect={(chosen) => {
                const option = options.find((one) => t(one.label) === chosen);
                if (option) change({ reminderUnits: option.units });
              }}
              style={styles.unit}
              styleText={gStyles.text.regular14}
            />
            <PvText title={t('BEFORE')} style={[gStyles.text.regular14, styles.before]} />
          </View>
        </FieldFrame>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  notice: { paddingHorizontal: wx(8) },
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: wx(8), paddingHorizontal: wx(16) },
  field: { flex: 1 },
  unit: { flex: 1 },
  before: { lineHeight: 44 },
});
