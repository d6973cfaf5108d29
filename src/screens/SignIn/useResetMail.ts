import { useState } from 'react';
import { useAttempt } from '~/core/hooks';
import { Meteor } from '~/server/meteor';
import type { ServerError } from '~/server/meteor/types';

const isUnknownAddress = ({ error, reason }: ServerError) => error === 403 && reason === 'User not found';

/** Whoever asks isn't told whether the address has an account: one that the server doesn't know is no failure. */
const requestMail = (email: string) =>
  Meteor.forgotPassword({ email }).catch((error: ServerError) => {
    if (!isUnknownAddress(error)) throw error;
  });

/** Has the server mail a link with which the password can be chosen anew. */
export const useResetMail = () => {
  const { isBusy, attempt } = useAttempt();
  const [hasFailed, setHasFailed] = useState(false);

  const send = (email: string, onSent: () => unknown) =>
    attempt(async () => {
      setHasFailed(false);
      try {
        await requestMail(email);
      } catch {
        setHasFailed(true);
        return;
      }
      await onSent();
    });
  return { isBusy, hasFailed, send };
};
