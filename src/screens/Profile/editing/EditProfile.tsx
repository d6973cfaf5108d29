import { useEffect, useState } from 'react';
import { Cmp, useForm } from '~/components/Form';
import { FormPage } from '~/components/Form/FormPage';
import { PhoneField, type PhoneNumber, readPhone } from '~/components/Form/PhoneField';
import { getUsualCode } from '~/components/PvPhoneInput/phoneRules';
import { useCondo, useUser } from '~/core/buildings';
import { isValidEmail } from '~/core/texts';
import { createMerger } from '~/core/values/merge';
import { popScreen } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { getErrorText } from '~/server/errorText';
import { isMeteorError, Meteor } from '~/server/meteor';
import type { UserDocument } from '~/server/meteor/documents';
import { useFormButton } from '~/shell/useFormButton';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import { closeForm } from './closeForm';
import { type ContactDetails, editingService } from './editingService';

interface EditProfileProps extends Pick<ScreenProps, 'componentId' | 'setButtons' | 'setNavTitle'> {
  /** Whose details they are; without it, the logged user's. */
  user?: Pick<UserDocument, '_id' | 'profile' | 'emails' | 'role'>;
  /** Saves them; gives something only if it has failed. */
  updateProfile?: (details: ContactDetails) => Promise<unknown>;
  hideStatusField?: boolean;
  customTitle?: string;
}

interface Details {
  email: string;
  statusToOccupant: string;
  mobile: PhoneNumber;
  landline: PhoneNumber;
}

const readFailure = (error: unknown) => {
  if (isMeteorError(error) && error.reason === 'Email already exists.') return t('EMAIL_ALREADY_EXIST');
  return getErrorText(error, t('FAILED_CHANGES'));
};

/** Changes somebody's address, telephone numbers and, of a manager, what the occupants are told. */
const EditProfile = ({
  user,
  updateProfile = editingService.updateProfile,
  hideStatusField,
  customTitle,
  ...chrome
}: EditProfileProps) => {
  const { componentId, setButtons, setNavTitle } = chrome;
  const loggedUser = useUser();
  const canEditEmail = loggedUser.role === 'manager';
  const { _id: userId = '', role } = user ?? loggedUser;
  const { info } = useCondo();
  const usualCode = getUsualCode(info);
  const read = ({ emails, profile }: Pick<UserDocument, 'profile' | 'emails'>): Details => ({
    email: emails?.[0]?.address ?? '',
    statusToOccupant: profile?.statusToOccupant ?? '',
    mobile: readPhone(profile?.tel, profile?.telCode || usualCode),
    landline: readPhone(profile?.tel2, profile?.tel2Code || usualCode),
  });
  const [opened] = useState(() => read(user ?? loggedUser));
  const [merge] = useState(() => createMerger(opened));
  const form = useForm<Details>({
    defaultValues: opened,
    validate: ({ email, mobile, landline }) => ({
      ...(!isValidEmail(email) && { email: 'BAD_EMAIL' }),
      ...(!(mobile.isRight && landline.isRight) && { root: 'REQUIRED' }),
    }),
  });
  const [error, setError] = useState<string>();
  useFormButton(setButtons, form, { value: t('SAVE') });
  useEffect(() => {
    if (customTitle) setNavTitle(customTitle);
  }, []);

  const save = async (edited: Details) => {
    setError(undefined);
    // Managers and the people themselves may change the same details side by side.
    const present = Meteor.rawCollection('users')[userId];
    const { email, statusToOccupant, mobile, landline } = merge(edited, present?.emails && read(present));
    const failure = await updateProfile({
      userId,
      email,
      telephone: mobile.number,
      telCode: mobile.code.replace('+', ''),
      tel2: landline.number,
      tel2Code: landline.code.replace('+', ''),
      statusToOccupant,
    });
    if (failure) throw new Error('The contact details were not saved');
    // A form that was a modal also closes the card from which it was opened.
    if (await closeForm(componentId)) await popScreen('active');
  };

  return (
    <FormPage
      form={form}
      error={error}
      onData={save}
      onFailure={(failure) => setError(readFailure(failure))}
      style={gStyles.ph16}
    >
      <Cmp.ManagerInput
        config={{ name: 'email' }}
        required={canEditEmail}
        isEditable={canEditEmail}
        label={t('EMAIL')}
        placeholder={t('EMAIL')}
        autoCapitalize="none"
        autoCorrect={false}
        autoComplete="email"
        keyboardType="email-address"
      />
      {role === 'manager' && !hideStatusField && (
        <Cmp.ManagerInput
          config={{ name: 'statusToOccupant' }}
          label={t('STATUS_TO_OCCUPANT')}
          placeholder={t('STATUS_TO_OCCUPANT')}
        />
      )}
      <PhoneField config={{ name: 'mobile' }} label={t('MOBILEPHONE')} placeholder={t('MOBILEPHONE')} />
      <PhoneField config={{ name: 'landline' }} label={t('TELEPHONE')} placeholder={t('TELEPHONE')} />
    </FormPage>
  );
};
export default EditProfile;
