import { useEffect, useRef, useState } from 'react';
import { useAttempt } from '~/core/hooks';
import { pushScreen } from '~/navigation/operations';
import { Dovralink } from '~/server/signIn';

/** The product's own single sign-on; a secondary one belongs to another tenant. */
export const useSingleSignOn = (isSecondary: boolean) => {
  const { isBusy, attempt } = useAttempt();
  const [hasFailed, setHasFailed] = useState(false);
  const isSignedIn = useRef(false);

  // The other tenant's settings hold from the first drawing on, and after a login for as long as that lasts.
  useState(() => isSecondary && Dovralink.setSecondary(true));
  useEffect(
    () => () => {
      if (isSecondary && !isSignedIn.current) Dovralink.setSecondary(false);
    },
    [isSecondary],
  );

  const signIn = (email: string, provider = '') =>
    attempt(async () => {
      if (Dovralink.isFakeRemoved(email)) return setHasFailed(true);
      const outcome = await Dovralink.loginWithKeycloak(email, provider);
      isSignedIn.current = outcome === true;
      if (isSecondary && isSignedIn.current) Dovralink.setSecondary(true); // this screen may be closed by now
      if (outcome === 'forgotPassword') await pushScreen({ screen: 'login.forgotPwd', passProps: { email } });
      return isSignedIn.current;
    });

  return { isBusy, hasFailed, signIn };
};
