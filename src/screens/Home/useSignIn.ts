/*
 * Keeps the connection state and the course of a sign-in out of the screen. Both ways of signing
 * in go through attempt, which takes the lock and starts the spinner; when the spinner ends is up
 * to each way.
 */
import { useEffect, useRef, useState } from 'react';
import { Keyboard } from 'react-native';
import { Meteor } from '~/server/meteor';
import { Dovralink } from '~/server/signIn';
import { getPasswordError, type SignInError } from './signInErrors';

export const useConnected = () => {
  // Counts as connected until the first status arrives, so that nothing is locked too early.
  const [isConnected, setIsConnected] = useState(true);
  useEffect(() => {
    const subscription = Meteor.watchStatus().subscribe(({ connected }) => setIsConnected(connected));
    return () => subscription.unsubscribe();
  }, []);
  return isConnected;
};

/** The sign-in by password or through the client's identity provider: one attempt at a time. */
export const useSignIn = () => {
  // A ref and not state, as a second press may come before the next render and must see it at
  // once.
  const isRunning = useRef(false);
  const [isBusy, setIsBusy] = useState(false);
  const [error, setError] = useState<SignInError>();

  const attempt = async (run: () => Promise<void>) => {
    if (isRunning.current) return;
    isRunning.current = true;
    setIsBusy(true);
    // Both callers catch a failing login themselves: a rejection here would skip the next line and
    // block later attempts.
    await run();
    isRunning.current = false;
  };

  const signIn = (email: string, password: string) => {
    if (!email || !password) return;
    Keyboard.dismiss();
    const fail = (reason: SignInError) => {
      setError(reason);
      setIsBusy(false);
    };
    void attempt(async () => {
      if (Dovralink.isFakeRemoved(email)) return fail('LOGIN_ERROR');
      // After a success the spinner stays: the user's first screen takes the place of this one.
      await Dovralink.login(email, password).catch((failure) => fail(getPasswordError(failure)));
    });
  };

  const signInOutside = () =>
    attempt(async () => {
      await Dovralink.handleLogin().catch((failure: Error) => setError(failure.message));
      setIsBusy(false);
    });

  return { isBusy, error, signIn, signInOutside };
};
