import { useEffect, useState } from 'react';
import { Keyboard } from 'react-native';
import { useAttempt } from '~/core/hooks';
import type { LinkFailure } from './passwordLinkService';

interface PasswordLink {
  token: string;
  /** Finds out whether the link can still be used. */
  check: (token: string) => Promise<unknown>;
  save: (token: string, password: string) => Promise<unknown>;
}

/** A password that is chosen through the link of a mail, which works once. */
export const usePasswordLink = ({ token, check, save }: PasswordLink) => {
  const { isBusy, attempt } = useAttempt();
  const [failure, setFailure] = useState<LinkFailure>();
  useEffect(() => {
    check(token).catch(setFailure);
  }, [token, check]);

  const submit = (password: string) => {
    Keyboard.dismiss();
    return attempt(async () => {
      setFailure(undefined);
      try {
        await save(token, password);
        return true;
      } catch (error) {
        setFailure(error as LinkFailure);
      }
    });
  };
  return { isBusy, failure, submit };
};
