import { type ComponentType, useMemo, useSyncExternalStore } from 'react';
import { followSources, releaseSources, type ValueOf } from './sources';
import { useUnchanged } from './useUnchanged';

type Properties = Record<string, unknown>;

/** A component's properties have to take what the sources of the same names give. */
type Taking<Props, Sources> = {
  [Name in keyof Props]: Name extends keyof Sources
    ? ValueOf<Sources[Name]> extends Props[Name]
      ? unknown
      : never
    : unknown;
};

const follow = (sources: Properties) => {
  const stream = followSources(sources);
  let values: Properties = {};
  const take = (next: Properties) => {
    values = next;
  };
  // The component has its values when it is first drawn; it follows them from when it is mounted.
  stream.subscribe(take).unsubscribe();
  return {
    subscribe: (onChange: () => void) => {
      const subscription = stream.subscribe((next) => {
        take(next);
        onChange();
      });
      return () => subscription.unsubscribe();
    },
    getValues: () => values,
  };
};

/**
 * Gives a component live properties. `bind` runs again when the incoming properties change, and answers with sources:
 * streams, whatever has a `watch` operation (a cursor, a subscription, a building), records of these, or plain values.
 */
export const autoSub =
  <Own extends object, Sources extends object>(bind: (props: Own) => Sources) =>
  <Props extends Taking<Props, Sources>>(Component: ComponentType<Props>) => {
    const AutoSub = (props: Own & Omit<Props, keyof Sources>) => {
      const own = useUnchanged(props);
      const bound = useMemo(() => {
        const sources = bind(own) as Properties;
        releaseSources(sources);
        return sources;
      }, [own]);
      const sources = useUnchanged(bound);
      const { subscribe, getValues } = useMemo(() => follow(sources), [sources]);
      const values = useSyncExternalStore(subscribe, getValues);
      return <Component {...({ ...props, ...values } as unknown as Props)} />;
    };
    return AutoSub;
  };
