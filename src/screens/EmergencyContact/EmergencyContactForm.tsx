import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { showToast } from '~/components/alerts';
import { CivilityField } from '~/components/Form/CivilityField';
import { PhoneField } from '~/components/Form/PhoneField';
import { StepForm, StepInput, useStepForm } from '~/components/Form/StepForm';
import { Loaded } from '~/components/Loaded';
import { Pv404NotFound } from '~/components/Pv404NotFound';
import { getPhoneCodoFromCondo, useCondo } from '~/core/buildings';
import { dismissModal, popScreen, pushScreen } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { randomUUID } from '~/platform/crypto';
import { BuildingUserType, type EmergencyContactRecord, toClientId, toServerId } from '~/screens/CompaniesDirectory';
import { useOneFromCollection, usePublication } from '~/server/meteor';
import { useFormButton } from '~/shell/useFormButton';
import { wx } from '~/theme';
import { t } from '~/translations';
import { PhotoField } from './components/PhotoField';
import { type ContactPlace, findContactFaults, readContact, tasks } from './contactRules';

type Chrome = Pick<ScreenProps, 'componentId' | 'push' | 'setButtons'>;

/** Who the contact is; the second step asks where and when they can be reached, and saves both. */
const ContactForm = ({ contact, componentId, push, setButtons }: Chrome & { contact?: EmergencyContactRecord }) => {
  const { id: condoId, info } = useCondo();
  // A new photo is stored under the id before there is a contact.
  const [serverId] = useState(() =>
    contact ? toServerId(contact._id) : randomUUID().replaceAll('-', '').slice(0, 24),
  );
  const { form, error, tellFault } = useStepForm({
    defaultValues: readContact(contact, getPhoneCodoFromCondo(info)),
    validate: findContactFaults,
  });
  useFormButton(setButtons, form, { value: t('NEXT') });

  /** Leads to the contact as it is now, unless it is only in other buildings. */
  const leave = async (places: readonly ContactPlace[]) => {
    const isHere = !condoId || places.some(({ id }) => id === condoId);
    if (contact) await popScreen(); // the contact as it was
    if (isHere) {
      const passProps = { type: BuildingUserType.EMERGENCY_CONTACT, contactId: toClientId(serverId) };
      await pushScreen({ screen: 'emergencyContact.detail', passProps });
    }
    await dismissModal(componentId);
    if (!isHere) showToast({ type: 'success', text: t('SUCCESSFULLY_SAVED') });
  };
  const chooseBuildings = () =>
    push({
      screen: 'emergencyContact.selectBuilding',
      passProps: { _contactId: serverId, form: form.getValues(), condos: contact?.condos, onSubmit: leave },
    });

  return (
    <StepForm form={form} onData={chooseBuildings} error={error}>
      <PhotoField />
      <View style={styles.civility}>
        <CivilityField config={{ name: 'civility' }} />
      </View>
      <StepInput config={{ name: 'firstName' }} required label={t('FIRST_NAME')} placeholder={t('FIRST_NAME_PH')} />
      <StepInput config={{ name: 'lastName' }} required label={t('LAST_NAME')} placeholder={t('LAST_NAME_PH')} />
      <StepInput config={{ name: 'companyName' }} label={t('COMPANY_NAME2')} placeholder={t('COMPANY_NAME2')} />
      {tasks.map(({ name, language, locale }) => (
        <StepInput
          key={name}
          config={{ name }}
          required
          label={`${t('IN_CHARGE_OF')} (${t(language)})`}
          placeholder={t('IN_CHARGE_OF_EXAMPLE', { locale })}
        />
      ))}
      <StepInput
        config={{ name: 'email' }}
        label={t('EMAIL')}
        placeholder={t('TYPE_EMAIL_PH')}
        autoCapitalize="none"
        autoCorrect={false}
        keyboardType="email-address"
        onBlur={() => tellFault('email')}
      />
      <PhoneField config={{ name: 'mobile' }} label={t('MOBILEPHONE')} placeholder={t('MOBILEPHONE_PH')} />
      <PhoneField config={{ name: 'landline' }} label={t('TELEPHONE')} placeholder={t('TELEPHONE_PH')} />
    </StepForm>
  );
};

interface EmergencyContactFormProps extends Chrome, Pick<ScreenProps, 'setNavTitle'> {
  /** The one to change; without it a new one is written. */
  contactId: string | null;
}

/** Adds a useful contact, or changes one once it is there. */
const EmergencyContactForm = ({ contactId, setNavTitle, ...chrome }: EmergencyContactFormProps) => {
  const { id: condoId } = useCondo();
  const publication = usePublication('emergencyContacts', condoId);
  const contact = useOneFromCollection('emergencyContact', contactId ?? '');
  const [opened, setOpened] = useState(contact);
  if (contact && !opened) setOpened(contact);
  useEffect(() => setNavTitle(t(contactId ? 'EDIT_EMERGENCY_CONTACT' : 'ADD_EMERGENCY_CONTACT')), []);

  if (!contactId || opened) return <ContactForm {...chrome} contact={opened} />;
  return (
    <Loaded from={publication}>
      <Pv404NotFound setButtons={chrome.setButtons} />
    </Loaded>
  );
};
export default EmergencyContactForm;

// It brings the margin that the form has already.
const styles = StyleSheet.create({ civility: { marginHorizontal: wx(-16) } });
