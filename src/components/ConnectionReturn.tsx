import { useEffect, useEffectEvent } from 'react';
import { connectionReturns } from '~/core/connectivity/connectionReturns';

/** Draws nothing. It stands beside what couldn't be loaded, and tells when that is worth another attempt. */
export const ConnectionReturn = ({ onReturn }: { onReturn: () => void }) => {
  const tell = useEffectEvent(onReturn);
  useEffect(() => {
    const returns = connectionReturns.subscribe(() => tell());
    return () => returns.unsubscribe();
  }, []);
  return null;
};
