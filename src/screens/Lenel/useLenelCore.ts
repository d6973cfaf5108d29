import { useEffect, useRef, useState } from 'react';
import { pairwise } from 'rxjs';
import { navigateTo, popToRoot } from '~/navigation/operations';
import { isKitOfAnother, takeKit } from '~/server/kitOwners';
import { lenel, useLenelRecord } from './lenelKit';

const warn = (error: unknown) => console.warn('Whose badge it is was not kept', error);

/** Whether the phone's badge is the user's own; undefined until that is known. Each code that the kit takes makes it so. */
const useIsOwnBadge = () => {
  const [isOwn, setIsOwn] = useState<boolean>();
  useEffect(() => {
    const check = async () => setIsOwn(!(await isKitOfAnother('lenel')));
    check().catch(warn);
    const attempts = lenel.getObservable('authenticate').pipe(pairwise());
    const subscription = attempts.subscribe(([before, now]) => {
      if (!before.isAuthenticating || now.isAuthenticating !== false) return;
      if (!now.error) takeKit('lenel').then(check).catch(warn);
      void lenel.ask('core_isAuthenticated');
    });
    return () => subscription.unsubscribe();
  }, []);
  return isOwn;
};

/** How far the badge is, from the code that activates it to the doors. Asks for the code by itself. */
export const useLenelCore = (deeplinkCode?: string) => {
  const { needsAuthentication: needsCode, needsUpdate } = useLenelRecord('core');
  const isOwn = useIsOwnBadge();
  const needsAuthentication = isOwn === false || needsCode;
  const isCodeAsked = useRef(false);

  const askForCode = () => navigateTo({ screen: 'lenel.authentication', passProps: { deeplinkCode } });
  useEffect(() => {
    if (needsAuthentication) {
      isCodeAsked.current = true;
      void askForCode();
    } else if (needsAuthentication === false && isCodeAsked.current) {
      isCodeAsked.current = false;
      void popToRoot();
    }
  }, [needsAuthentication, deeplinkCode]);

  const isKnown = isOwn !== undefined && (needsCode !== undefined || needsUpdate !== undefined);
  return { isKnown, needsAuthentication, needsUpdate: needsUpdate && needsAuthentication === false, askForCode };
};
