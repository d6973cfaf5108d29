/*
 * Draws the inputs for a new account, and the choice between inviting at once or later. It takes
 * no values as props: each field finds its own by name in the form around it, so it has to stand
 * inside that form, and the names must match the form's keys.
 */
import { StyleSheet, View } from 'react-native';
import { Cmp } from '~/components/Form';
import { CivilityField } from '~/components/Form/CivilityField';
import { useField, useFormContext } from '~/components/Form/FormContext';
import { PhoneField } from '~/components/Form/PhoneField';
import { PvCheckboxRow } from '~/components/PvCheckboxRow';
import { PvDatePicker } from '~/components/PvDatePicker';
import { CondoTz } from '~/core/buildings';
import { defaultLanguages } from '~/core/people';
import { wx } from '~/theme';
import { t } from '~/translations';
import { getEarliestStart, startInterval } from '../newAccount';

/** Whether the invitation goes out now or at a time to choose. */
const RegistrationFields = () => {
  // Two checkboxes show this one value, the first inverted, so exactly one is ticked. Either press
  // flips it, even a press on the one already ticked.
  const { value: isDeferred, onChange } = useField({ name: 'isDeferred' });
  // Held in milliseconds: the picker gets a Date made from it, and getTime turns the picked date
  // back. It is read only while the start is deferred. The earliest start is worked out again on
  // each render, so the limit moves along with it.
  const start = useField({ name: 'startsAt' });
  const change = () => onChange(!isDeferred);
  return (
    <View>
      <PvCheckboxRow checked={!isDeferred} onSelect={change} label={t('MANAGER_IMMEDIATE_REGISTRATION')} />
      <PvCheckboxRow checked={isDeferred} onSelect={change} label={t('MANAGER_DEFERRED_REGISTRATION')} />
      {isDeferred && (
        <PvDatePicker
          mode="datetime"
          displayHours
          timezone={CondoTz.instance.getTZ()}
          title={t('START_DATE')}
          date={new Date(start.value)}
          minimumDate={new Date(getEarliestStart())}
          minuteInterval={startInterval}
          onDateChange={(date) => start.onChange(date.getTime())}
        />
      )}
    </View>
  );
};

/** What every new account asks for; a manager's also how occupants will know them. */
export const AccountFields = ({ asksStatus }: { asksStatus?: boolean }) => {
  const { form } = useFormContext();
  // Makes the return key lead to the named field, as from firstname to lastname. With 'submit' the
  // input doesn't lose focus by itself, so the keyboard stays up while focus moves on.
  const goTo = (name: string) => ({
    returnKeyType: 'next' as const,
    submitBehavior: 'submit' as const,
    onSubmitEditing: () => form.setFocus(name),
  });
  // Capitals and correction are off for the email, as a keyboard's changes would spoil an address.
  // The status shows only when asked for, but is required then.
  return (
    <>
      <CivilityField config={{ name: 'civility' }} />
      <View style={styles.fields}>
        <Cmp.ManagerInput
          config={{ name: 'firstname' }}
          required
          label={t('FIRST_NAME')}
          placeholder={t('FIRST_NAME')}
          {...goTo('lastname')}
        />
        <Cmp.ManagerInput
          config={{ name: 'lastname' }}
          required
          label={t('LAST_NAME')}
          placeholder={t('LAST_NAME')}
          {...goTo('email')}
        />
        {asksStatus && (
          <Cmp.ManagerInput
            config={{ name: 'status' }}
            required
            label={t('STATUS_TO_OCCUPANT')}
            placeholder={t('STATUS_TO_OCCUPANT')}
            autoCapitalize="none"
          />
        )}
        <Cmp.ManagerInput
          config={{ name: 'email' }}
          required
          label={t('EMAIL')}
          placeholder={t('EMAIL')}
          autoCapitalize="none"
          autoCorrect={false}
          keyboardType="email-address"
        />
        <PhoneField config={{ name: 'mobile' }} label={t('MOBILEPHONE')} placeholder={t('MOBILEPHONE_PH')} />
        <PhoneField config={{ name: 'landline' }} label={t('TELEPHONE')} placeholder={t('TELEPHONE_PH')} />
      </View>
      <Cmp.SelectArrow
        config={{ name: 'language' }}
        required
        label={t('OCCUPANTS__DEFAULT_LANGUAGE')}
        placeholder={t('OCCUPANTS__SELECT_DEFAULT_LANGUAGE')}
        options={defaultLanguages}
      />
      <RegistrationFields />
    </>
  );
};

/**
 * Only the text and phone inputs get this padding and gap; civility, language and the invitation
 * stand outside that view.
 */
const styles = StyleSheet.create({
  fields: { gap: wx(16), paddingHorizontal: wx(16) },
});
