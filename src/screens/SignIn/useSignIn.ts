import { useEffect, useState } from 'react';
import { Keyboard } from 'react-native';
import { useAttempt } from '~/core/hooks';
import { Meteor } from '~/server/meteor';
import { Dovralink } from '~/server/signIn';
import { getPasswordError, type SignInError } from './signInErrors';

export const useConnected = () => {
  const [isConnected, setIsConnected] = useState(true);
  useEffect(() => {
    const subscription = Meteor.watchStatus().subscribe(({ connected }) => setIsConnected(connected));
    return () => subscription.unsubscribe();
  }, []);
  return isConnected;
};

/** The sign-in by password or through the client's identity provider. */
export const useSignIn = () => {
  const { isBusy, attempt } = useAttempt();
  const [error, setError] = useState<SignInError>();

  const signIn = (email: string, password: string) => {
    if (!email || !password) return;
    Keyboard.dismiss();
    void attempt(async () => {
      if (Dovralink.isFakeRemoved(email)) return setError('LOGIN_ERROR');
      try {
        await Dovralink.login(email, password);
        return Boolean(Meteor.userId);
      } catch (failure) {
        setError(getPasswordError(failure));
      }
    });
  };

  const signInOutside = () =>
    attempt(() => Dovralink.handleLogin().catch((failure: Error) => setError(failure.message)));

  return { isBusy, error, signIn, signInOutside };
};
