import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { useFormState } from 'react-hook-form';
import { StyleSheet, View } from 'react-native';
import { AttachmentFileUpload } from '~/components/AttachmentFileUpload';
import { showToast } from '~/components/alerts';
import { Cmp, useForm } from '~/components/Form';
import { FieldGroup } from '~/components/Form/FieldGroup';
import { useField } from '~/components/Form/FormContext';
import { FormPage } from '~/components/Form/FormPage';
import { PhoneField } from '~/components/Form/PhoneField';
import { Loaded } from '~/components/Loaded';
import { PvHeader } from '~/components/PvHeader';
import { PvWarning } from '~/components/PvWarning';
import { useCondo } from '~/core/buildings';
import { useIsOpen } from '~/core/hooks';
import { defaultLanguagesSimple } from '~/core/people';
import { useGetGuestSettingsQuery, useGetIntegrationsByServiceQuery } from '~/graphql';
import { dismissAllModals } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { tellFailure } from '~/server/errorText';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import { type GuestFormProps, uploadAvatar } from '../guestHelpers';
import { GMBubblePicker } from './GMBubblePicker';
import { createGuestSaver } from './guestSaving';
import {
  findGuestFaults,
  type GuestSettings,
  type GuestValues,
  getGuestTypeOptions,
  readGuest,
  startGuest,
} from './guestValues';
import type { InvitationDraft } from './invitationDraft';

type Chrome = Pick<ScreenProps, 'setNavTitle' | 'push'>;

const GuestTypeField = ({ settings }: { settings: GuestSettings }) => {
  const { value, onChange } = useField({ name: 'guestType' });
  return <GMBubblePicker options={getGuestTypeOptions(settings)} selected={value} onSelect={onChange} />;
};

const PhotoField = () => {
  const { value, onChange } = useField({ name: 'photo' });
  const [stored] = useState(value ? [value] : undefined);
  return (
    <View style={gStyles.mh16}>
      <AttachmentFileUpload
        section="user"
        label={t('GUEST__FORM_PHOTO')}
        attachments={stored}
        onSelect={(_, [photo]) => onChange(photo ?? null)}
      />
    </View>
  );
};

interface GuestFormPageProps extends GuestFormProps, Chrome {
  stepCount: number;
  settings: GuestSettings;
}

const GuestFormPage = ({ guest, visit, stepCount, settings, setNavTitle, push }: GuestFormPageProps) => {
  const condoId = useCondo().id ?? '';
  const isAlone = stepCount === 1;
  /** Left out once it was sent: nobody may know what is saved then. */
  const saved = useRef(isAlone ? readGuest(guest) : undefined);
  const form = useForm<GuestValues>({
    defaultValues: startGuest(settings, guest),
    validate: (values) => findGuestFaults(values, settings, saved.current),
  });
  const { isSubmitting } = useFormState({ control: form.control });
  const [saveGuest] = useState(() => createGuestSaver(condoId, guest));
  const draft = useRef<InvitationDraft>({});
  const isOpen = useIsOpen();
  useEffect(() => {
    if (!isAlone) setNavTitle(`${t('GUEST__ADD')} - 1/${stepCount}`);
  }, [isAlone, stepCount, setNavTitle]);

  const save = async ({ photo, ...values }: GuestValues) => {
    const avatarFileId = await uploadAvatar(photo);
    // Stored once, whatever becomes of the guest.
    const stored = avatarFileId ? { ...photo, fileId: avatarFileId } : photo;
    form.setValue('photo', stored);
    saved.current = undefined;
    return saveGuest({ ...values, photo: stored });
  };
  const goOn = async (values: GuestValues) => {
    const { id: guestId, message } = await save(values);
    if (!isOpen.current) return; // the user has given it up meanwhile
    if (!isAlone) {
      const passProps = { guestId, visit, stepCount, successMessage: message, draft };
      await push({ screen: 'guest.formDuration', passProps });
      return;
    }
    await dismissAllModals();
    if (message) showToast({ type: 'success', text: message });
  };

  return (
    <FormPage
      form={form}
      onData={goOn}
      onFailure={tellFailure}
      allowMultipleSubmit
      button={<Cmp.Button type="submit" isLoading={isSubmitting} title={t(isAlone ? 'SAVE' : 'NEXT')} />}
    >
      <PvHeader title={t('GUEST__FORM_DETAILS')} />
      {settings?.guestType?.isEnabled && <GuestTypeField settings={settings} />}
      <Cmp.ManagerInput
        config={{ name: 'firstname' }}
        label={t('FIRST_NAME')}
        placeholder={t('FIRST_NAME_PH')}
        required
        containerStyle={gStyles.mh16}
      />
      <Cmp.ManagerInput
        config={{ name: 'lastname' }}
        label={t('LAST_NAME')}
        placeholder={t('LAST_NAME_PH')}
        required
        containerStyle={gStyles.mh16}
      />
      <Cmp.ManagerInput
        config={{ name: 'company' }}
        label={t('COMPANY')}
        placeholder={t('COMPANY')}
        containerStyle={gStyles.mh16}
      />
      <Cmp.ManagerInput
        config={{ name: 'email' }}
        label={t('EMAIL')}
        placeholder={t('EMAIL')}
        required={settings?.email?.isMandatory ?? false}
        autoCapitalize="none"
        keyboardType="email-address"
        containerStyle={gStyles.mh16}
      />
      {settings?.phone?.isEnabled && (
        <View style={gStyles.mh16}>
          <PhoneField
            config={{ name: 'phone' }}
            label={t('GUEST__FORM_MOBILE')}
            placeholder={t('GUEST__FORM_MOBILE')}
            required={settings.phone.isMandatory ?? false}
          />
        </View>
      )}
      {settings?.language?.isEnabled && (
        <FieldGroup>
          <Cmp.SelectArrow
            config={{ name: 'language' }}
            label={t('OCCUPANTS__DEFAULT_LANGUAGE')}
            placeholder={t('OCCUPANTS__SELECT_DEFAULT_LANGUAGE')}
            options={defaultLanguagesSimple}
            required={settings.language.isMandatory ?? false}
            style={styles.language}
          />
        </FieldGroup>
      )}
      <PhotoField />
      <PvWarning text={t('GUEST__FORM_WARNING_MESSAGE')} />
    </FormPage>
  );
};

const GuestForm = (props: GuestFormProps & { stepCount: number } & Chrome) => {
  const settings = useGetGuestSettingsQuery({ variables: { condoId: useCondo().id ?? '' } });
  return <Loaded from={settings}>{({ query }) => <GuestFormPage {...props} settings={query?.guestFields} />}</Loaded>;
};

/** Where another system receives the guests, it asks them for their documents itself. */
const InvitationForm = (props: GuestFormProps & Chrome) => {
  const { setNavTitle } = props;
  const variables = { condoId: useCondo().id ?? '', service: 'guest' as const };
  const systems = useGetIntegrationsByServiceQuery({ variables });
  // Before the form's own effect, which counts the steps there.
  useLayoutEffect(() => setNavTitle(t('GUEST__ADD')), [setNavTitle]);
  return (
    <Loaded from={systems}>
      {({ getIntegrationsByService: found }) => <GuestForm {...props} stepCount={found?.length ? 2 : 3} />}
    </Loaded>
  );
};

/** Whom somebody invites, as the first step of the invitation; or a saved guest who is changed. */
const GuestEditScreen = ({ stepCount, ...props }: GuestFormProps & Chrome) =>
  stepCount ? <GuestForm {...props} stepCount={stepCount} /> : <InvitationForm {...props} />;
export default GuestEditScreen;

const styles = StyleSheet.create({ language: { borderTopWidth: 0, borderBottomWidth: 0 } });
