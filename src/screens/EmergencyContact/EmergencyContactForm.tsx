import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { showToast } from '~/components/alerts';
import { Cmp } from '~/components/Form';
import { CivilityField } from '~/components/Form/CivilityField';
import { FormPage } from '~/components/Form/FormPage';
import { PhoneField } from '~/components/Form/PhoneField';
import { useStripForm } from '~/components/Form/useStripForm';
import { Loaded } from '~/components/Loaded';
import { Pv404NotFound } from '~/components/Pv404NotFound';
import { getUsualCode } from '~/components/PvPhoneInput/phoneRules';
import { useCondo } from '~/core/buildings';
import { useIsOpen } from '~/core/hooks';
import { dismissModal, popScreen, pushScreen } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { randomUUID } from '~/platform/crypto';
import { BuildingUserType, type EmergencyContactRecord, toClientId, toServerId } from '~/screens/CompaniesDirectory';
import { useOneFromCollection, usePublication } from '~/server/meteor';
import { useFormButton } from '~/shell/useFormButton';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { PhotoField } from './components/PhotoField';
import { type ContactPlace, findContactFaults, readContact, tasks } from './contactRules';
import { createContactMerger } from './emergencyContactService';

type Chrome = Pick<ScreenProps, 'componentId' | 'push' | 'setButtons'>;

/** Who the contact is; the second step asks where and when they can be reached, and saves both. */
const ContactForm = ({ contact, componentId, push, setButtons }: Chrome & { contact?: EmergencyContactRecord }) => {
  const { id: condoId, info } = useCondo();
  // A new photo is stored under the id before there is a contact.
  const [serverId] = useState(() =>
    contact ? toServerId(contact._id) : randomUUID().replaceAll('-', '').slice(0, 24),
  );
  const [merge] = useState(() => contact && createContactMerger(contact, condoId, getUsualCode(info)));
  const { form, error, tellFault } = useStripForm({
    defaultValues: readContact(contact, getUsualCode(info)),
    validate: findContactFaults,
  });
  useFormButton(setButtons, form, { value: t('NEXT') });
  const isOpen = useIsOpen();

  /** Leads to the contact as it is now, unless it is only in other buildings or the user has left. */
  const leave = async (places: readonly ContactPlace[]) => {
    const isHere = isOpen.current && (!condoId || places.some(({ id }) => id === condoId));
    if (contact && isOpen.current) await popScreen(); // the contact as it was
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
      passProps: { _contactId: serverId, form: form.getValues(), contact, merge, onSubmit: leave },
    });

  return (
    <FormPage
      form={form}
      onData={chooseBuildings}
      allowMultipleSubmit
      error={error}
      isBusy={false} // while the next step opens
      style={gStyles.ph16}
    >
      <PhotoField />
      <View style={styles.civility}>
        <CivilityField config={{ name: 'civility' }} />
      </View>
      <Cmp.ManagerInput
        config={{ name: 'firstName' }}
        required
        label={t('FIRST_NAME')}
        placeholder={t('FIRST_NAME_PH')}
      />
      <Cmp.ManagerInput config={{ name: 'lastName' }} required label={t('LAST_NAME')} placeholder={t('LAST_NAME_PH')} />
      <Cmp.ManagerInput config={{ name: 'companyName' }} label={t('COMPANY_NAME2')} placeholder={t('COMPANY_NAME2')} />
      {tasks.map(({ name, language, locale }) => (
        <Cmp.ManagerInput
          key={name}
          config={{ name }}
          required
          label={`${t('IN_CHARGE_OF')} (${t(language)})`}
          placeholder={t('IN_CHARGE_OF_EXAMPLE', { locale })}
        />
      ))}
      <Cmp.ManagerInput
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
    </FormPage>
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

  if (!contactId) return <ContactForm {...chrome} />;
  return (
    <Loaded from={{ ...publication, data: opened }} empty={<Pv404NotFound setButtons={chrome.setButtons} />}>
      {(known) => <ContactForm {...chrome} contact={known} />}
    </Loaded>
  );
};
export default EmergencyContactForm;

// It brings the margin that the form has already.
const styles = StyleSheet.create({ civility: { marginHorizontal: wx(-16) } });
