import { createContext, useContext, useEffect } from 'react';
import { Alerts } from '~/components/alerts';
import { appConfig } from '~/core/config';

/**
 * A context of a feature with the hook that reads it. Its provider puts the name into the value as `contextName`, so that
 * developers are told when the hook is used outside of it.
 */
export const PvContext = <Value extends object>(name: string, defaults: Value) => {
  const Context = createContext<Value & { contextName?: string }>({ contextName: undefined, ...defaults });
  const useNamedContext = () => {
    const value = useContext(Context);
    const isMisused = value.contextName !== name;
    useEffect(() => {
      if (!isMisused || !appConfig().isDevelopement) return;
      Alerts.alert('Error', `use${name}Context must be used within a <${name}Provider>`);
    }, [isMisused]);
    return value;
  };
  return [Context, useNamedContext] as const;
};
