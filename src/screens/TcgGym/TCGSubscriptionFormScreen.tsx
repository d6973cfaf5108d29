import { useState } from 'react';
import { useFormState } from 'react-hook-form';
import { View } from 'react-native';
import { Cmp, useForm } from '~/components/Form';
import { FormPage } from '~/components/Form/FormPage';
import { PhoneField } from '~/components/Form/PhoneField';
import { getCondoNow, useCondo, useUser } from '~/core/buildings';
import { useLoadable } from '~/core/hooks';
import { isValidEmail } from '~/core/texts';
import { dismissModal } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { tellFailure } from '~/server/errorText';
import { createSender } from '~/server/sendOnce';
import { color, gStyles } from '~/theme';
import { t } from '~/translations';
import { BirthDateField } from './components/BirthDateField';
import { ChoiceField } from './components/ChoiceField';
import {
  beginSignUp,
  findSignUpFaults,
  getLatestBirthDate,
  isZipCodeValid,
  readSignUp,
  type SignUpValues,
} from './signUpRules';
import { findAccount, getClub, signUp } from './tcgService';

interface TCGSubscriptionFormProps extends Pick<ScreenProps, 'componentId'> {
  /** The account as the gym's home knows it. */
  tcgUser: { refresh: () => unknown };
}

const genders = () => [
  { id: 'Male', label: t('TCG__MALE') },
  { id: 'Female', label: t('TCG__FEMALE') },
];

/** Makes an account at the gym. Name and e-mail address are the user's own. */
const TCGSubscriptionFormScreen = ({ tcgUser, componentId }: TCGSubscriptionFormProps) => {
  const { id: condoId, info } = useCondo();
  const user = useUser();
  const club = useLoadable(() => getClub(condoId), [condoId]);
  const companies = club.data?.companies ?? [];
  const now = getCondoNow(condoId);
  const form = useForm<SignUpValues>({
    defaultValues: beginSignUp(user, now),
    validate: (values) => findSignUpFaults(values, info?.country, getCondoNow(condoId)),
  });
  const { isSubmitting } = useFormState({ control: form.control });
  const [email, zipcode] = form.watch(['email', 'zipcode']);

  const [send] = useState(createSender<string>);
  const submit = async (values: SignUpValues) => {
    await send({
      send: () => signUp(condoId, readSignUp(values)).then(() => email),
      look: async () => ((await findAccount(condoId)) ? [email] : []),
      known: () => [], // nobody has two
    });
    void tcgUser.refresh();
    await dismissModal(componentId);
  };

  const fixed = { isEditable: false, textStyle: { backgroundColor: color.background.gray } };
  const field = { required: true, containerStyle: gStyles.mh16 };
  return (
    <FormPage
      form={form}
      onData={submit}
      onFailure={tellFailure}
      button={<Cmp.Button type="submit" isLoading={isSubmitting} title={t('SUBMIT')} />}
    >
      <Cmp.ManagerInput
        {...field}
        {...fixed}
        config={{ name: 'firstname' }}
        label={t('TCG__FORM_FIRST_NAME')}
        placeholder={t('TCG__FORM_FIRST_NAME_PLACEHOLDER')}
      />
      <Cmp.ManagerInput
        {...field}
        {...fixed}
        config={{ name: 'lastname' }}
        label={t('TCG__FORM_LAST_NAME')}
        placeholder={t('TCG__FORM_LAST_NAME_PLACEHOLDER')}
      />
      <Cmp.ManagerInput
        {...field}
        {...fixed}
        config={{ name: 'email' }}
        label={t('TCG__FORM_EMAIL')}
        placeholder={t('TCG__FORM_EMAIL_PLACEHOLDER')}
        isValid={!email || isValidEmail(email)}
      />
      <ChoiceField name="gender" title={t('TCG__FORM_GENDER')} options={genders()} />
      {companies.length > 0 && (
        <ChoiceField
          name="companyId"
          title={t('TCG__FORM_COMPANY')}
          options={companies.map(({ resamaniaId, name }) => ({ id: resamaniaId, label: name }))}
        />
      )}
      <BirthDateField latest={getLatestBirthDate(now).toDate()} />
      <View style={gStyles.mh16}>
        <PhoneField
          config={{ name: 'phone' }}
          required
          label={t('TCG__FORM_PHONE_NUMBER')}
          placeholder={t('TCG__FORM_PHONE_NUMBER_PLACEHOLDER')}
        />
      </View>
      <Cmp.ManagerInput
        {...field}
        config={{ name: 'address' }}
        label={t('TCG__FORM_ADDRESS')}
        placeholder={t('TCG__FORM_ADDRESS_PLACEHOLDER')}
        autoComplete="street-address"
      />
      <Cmp.ManagerInput
        {...field}
        config={{ name: 'zipcode' }}
        label={t('TCG__FORM_ZIPCODE')}
        placeholder={t('TCG__FORM_ZIPCODE_PLACEHOLDER')}
        isValid={isZipCodeValid(zipcode, info?.country)}
        autoComplete="postal-code"
        keyboardType="number-pad"
      />
      <Cmp.ManagerInput
        {...field}
        config={{ name: 'town' }}
        label={t('TCG__FORM_TOWN')}
        placeholder={t('TCG__FORM_TOWN_PLACEHOLDER')}
      />
    </FormPage>
  );
};
export default TCGSubscriptionFormScreen;
