import { useEffect, useEffectEvent } from 'react';
import { screenReturnedObserver } from '~/navigation/operations';

/** Runs each time that the screen comes back into view because those over it were closed. */
export const useScreenReturn = (componentId: string | undefined, onReturn: () => void) => {
  const handleReturn = useEffectEvent(onReturn);
  useEffect(() => {
    const returns = screenReturnedObserver.subscribe((returned) => {
      if (returned === componentId) handleReturn();
    });
    return () => returns.unsubscribe();
  }, [componentId]);
};
