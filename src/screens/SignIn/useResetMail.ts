import { useState } from 'react';
import { useAttempt } from '~/core/hooks';
import { Meteor } from '~/server/meteor';
import type { ServerError } from '~/server/meteor/types';

/** Whether somebody has an account isn't told to whoever asks. */
const isUnknownAddress = ({ error, reason }: ServerError) => error === 403 && reason === 'User not found';

/** Has the server mail a link with which the password can be chosen anew. */
export const useResetMail = () => {
  const { isBusy, attempt } = useAttempt();
  const [hasFailed, setHasFailed] = useState(false);

  const send = (email: string, onSent: () => unknown) =>
    attempt(async () => {
      try {
        await Meteor.forgotPassword({ email });
      } catch (error) {
        if (!isUnknownAddress(error as ServerError)) setHasFailed(true);
        return;
      }
      await onSent();
    });
  return { isBusy, hasFailed, send };
};
