import { useEffect, useRef, useState } from 'react';
import { useAttempt } from '~/core/hooks';
import { pushScreen } from '~/navigation/operations';
import { Dovralink } from '~/server/signIn';

/** The product's own single sign-on; a secondary one belongs to another tenant. */
export const useSingleSignOn = (isSecondary: boolean) => {
  const { isBusy, attempt } = useAttempt();
  const [hasFailed, setHasFailed] = useState(false);
  const keepsSettings = useRef(false);

  // The other tenant's settings hold from the first drawing on, and after a login for as long as that lasts.
  useState(() => isSecondary && Dovralink.setSecondary(true));
  useEffect(
    () => () => {
      if (!keepsSettings.current) Dovralink.setSecondary(false);
    },
    [],
  );

  const signIn = (email: string, provider = '') =>
    attempt(async () => {
      if (Dovralink.isFakeRemoved(email)) return setHasFailed(true);
      keepsSettings.current = true; // a login takes this screen away before its answer is here
      const outcome = await Dovralink.loginWithKeycloak(email, provider);
      keepsSettings.current = outcome === true;
      if (outcome === 'forgotPassword') await pushScreen({ screen: 'login.forgotPwd', passProps: { email } });
      return keepsSettings.current;
    });

  return { isBusy, hasFailed, signIn };
};
