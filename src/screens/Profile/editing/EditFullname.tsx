import { useEffect, useState } from 'react';
import { Cmp, useForm } from '~/components/Form';
import { FormPage } from '~/components/Form/FormPage';
import { useUser } from '~/core/buildings';
import type { ScreenProps } from '~/navigation/types';
import { getErrorText } from '~/server/errorText';
import type { UserDocument } from '~/server/meteor/documents';
import { useFormButton } from '~/shell/useFormButton';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import { closeForm } from './closeForm';
import { editingService } from './editingService';

interface EditFullnameProps extends Pick<ScreenProps, 'componentId' | 'setButtons' | 'setNavTitle'> {
  /** Whose name it is; without it, the logged user's. */
  user?: Pick<UserDocument, '_id' | 'profile'>;
  customTitle?: string;
}

/** Changes somebody's first and last name. */
const EditFullname = ({ user, customTitle, componentId, setButtons, setNavTitle }: EditFullnameProps) => {
  const loggedUser = useUser();
  const { _id: userId = '', profile } = user ?? loggedUser;
  const form = useForm({
    defaultValues: { firstname: profile?.firstname ?? '', lastname: profile?.lastname ?? '' },
    validate: ({ firstname, lastname }) => ({
      ...(!firstname && { firstname: 'FIRST_NAME_REQUIRED' }),
      ...(!lastname && { lastname: 'LAST_NAME_REQUIRED' }),
    }),
  });
  const [error, setError] = useState<string>();
  useFormButton(setButtons, form, { value: t('SAVE') });
  useEffect(() => {
    if (customTitle) setNavTitle(customTitle);
  }, []);

  const save = async ({ firstname, lastname }: { firstname: string; lastname: string }) => {
    setError(undefined);
    await editingService.updateNames(firstname, lastname, userId);
    await closeForm(componentId);
  };

  return (
    <FormPage
      form={form}
      error={error}
      onData={save}
      onFailure={(failure) => setError(getErrorText(failure))}
      style={gStyles.ph16}
    >
      <Cmp.ManagerInput
        required
        config={{ name: 'firstname' }}
        label={t('FIRST_NAME')}
        autoComplete="given-name"
        autoCorrect={false}
        autoCapitalize="none"
        returnKeyType="next"
        submitBehavior="submit"
        onSubmitEditing={() => form.setFocus('lastname')}
      />
      <Cmp.ManagerInput
        required
        config={{ name: 'lastname' }}
        label={t('LAST_NAME')}
        autoComplete="family-name"
        autoCorrect={false}
        autoCapitalize="none"
        returnKeyType="done"
      />
    </FormPage>
  );
};
export default EditFullname;
