import { useEffect, useState } from 'react';
import { useIsOnTop } from '~/navigation/useIsOnTop';
import { loginSettings } from '~/server/signIn/loginSettings';

/**
 * After a start without a network the home page may stand where the client's own login belongs. Once that is known it
 * takes over, though not from under what the user has opened meanwhile.
 */
export const useReplacement = () => {
  const isOnTop = useIsOnTop();
  const [isReplaced, setIsReplaced] = useState(loginSettings.isOnlyWayIn);
  useEffect(() => {
    const subscription = loginSettings.answers.subscribe(() => setIsReplaced(loginSettings.isOnlyWayIn));
    return () => subscription.unsubscribe();
  }, []);
  useEffect(() => {
    if (isReplaced && isOnTop) void loginSettings.loginRedirection();
  }, [isReplaced, isOnTop]);
};
