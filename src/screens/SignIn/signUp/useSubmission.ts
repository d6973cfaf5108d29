import { Keyboard } from 'react-native';
import { useAttempt } from '~/core/hooks';
import type { ScreenProps } from '~/navigation/types';
import { getErrorText } from '~/server/errorText';
import { isMeteorError } from '~/server/meteor';
import { Dovralink } from '~/server/signIn';
import { t } from '~/translations';
import type { SignUpEntries, SignupDomainConfig } from './signUpRules';
import { createNewUser } from './signUpService';

const readRefusal = (error: unknown) =>
  isMeteorError(error) && error.reason === 'unknown_signup_code'
    ? t('SIGNUP_UNKNOWN_CODE')
    : getErrorText(error, t('UNKNOWN_ERROR'));

/** Creates the account, and signs its user in or says what they have to wait for. */
export const useSubmission = (push: ScreenProps['push']) => {
  const { isBusy, attempt } = useAttempt();

  const enter = async ({ email = '', password = '' }: SignUpEntries) => {
    try {
      await Dovralink.login(email, password, true, true);
      return true;
    } catch (error) {
      console.warn('The new account could not sign in yet', error);
      return false;
    }
  };
  /** Gives the text that tells why there is no account. */
  const submit = async (domain: SignupDomainConfig, entries: SignUpEntries) => {
    let refusal: string | undefined;
    await attempt(async () => {
      Keyboard.dismiss();
      try {
        const { canLogin, validateEmail } = await createNewUser(domain, entries);
        if (canLogin && (await enter(entries))) return;
        await push({ screen: 'login.signupSuccess', passProps: { validateEmail } });
      } catch (error) {
        refusal = readRefusal(error);
      }
    });
    return refusal;
  };
  return { isBusy, submit };
};
