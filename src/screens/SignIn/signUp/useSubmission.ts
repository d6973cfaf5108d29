import { useState } from 'react';
import { Keyboard } from 'react-native';
import { useAttempt } from '~/core/hooks';
import type { ScreenProps } from '~/navigation/types';
import { getErrorText } from '~/server/errorText';
import { isRefusal } from '~/server/failures';
import { isMeteorError, Meteor } from '~/server/meteor';
import { createSender } from '~/server/sendOnce';
import { Dovralink } from '~/server/signIn';
import { t } from '~/translations';
import type { SignUpEntries, SignupDomainConfig } from './signUpRules';
import { createNewUser, type SignupResult } from './signUpService';

const readRefusal = (error: unknown) =>
  isMeteorError(error) && error.reason === 'unknown_signup_code'
    ? t('SIGNUP_UNKNOWN_CODE')
    : getErrorText(error, t('UNKNOWN_ERROR'));

type Account = Partial<SignupResult> & { isIn?: boolean };

/** Whoever can sign in has an account, and is in by that. */
const findAccount = async ({ email = '', password = '' }: SignUpEntries) => {
  try {
    await Dovralink.login(email, password, true, true);
    return [{ _id: email, isIn: true }];
  } catch (error) {
    if (!isRefusal(error)) throw error;
    const isWaiting = isMeteorError(error) && error.reason === 'Your account is not activated yet';
    return isWaiting ? [{ _id: email, validateEmail: true }] : [];
  }
};

/** Creates the account, and signs its user in or says what they have to wait for. */
export const useSubmission = (push: ScreenProps['push']) => {
  const { isBusy, attempt } = useAttempt();
  const [sendOnce] = useState(createSender<Account>);

  const enter = async ({ email = '', password = '' }: SignUpEntries) => {
    try {
      await Dovralink.login(email, password, true, true);
      // The page of the product's own sign-on may have been closed.
      return Dovralink.hasSecondaryLogin || Boolean(Meteor.userId);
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
        const signsInElsewhere = Dovralink.VLXenabled || Dovralink.hasSecondaryLogin;
        const { isIn, canLogin, validateEmail } = await sendOnce({
          send: () => createNewUser(domain, entries),
          look: signsInElsewhere ? undefined : () => findAccount(entries),
          known: () => [],
        });
        if (isIn || (canLogin && (await enter(entries)))) return;
        await push({ screen: 'login.signupSuccess', passProps: { validateEmail } });
      } catch (error) {
        refusal = readRefusal(error);
      }
    });
    return refusal;
  };
  return { isBusy, submit };
};
