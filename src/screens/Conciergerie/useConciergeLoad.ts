import { useState } from 'react';
import { useLoadable } from '~/core/hooks';
import { getConciergeErrorText } from './conciergeRules';

/** Loads something of the concierge, and keeps why that failed, in the user's words. */
export const useConciergeLoad = <Data>(load: () => Promise<Data>, watched: readonly unknown[]) => {
  const [error, setError] = useState('');
  const loadable = useLoadable(async () => {
    try {
      return await load();
    } catch (reason) {
      setError(getConciergeErrorText(reason));
      throw reason;
    }
  }, watched);
  return { ...loadable, error };
};
