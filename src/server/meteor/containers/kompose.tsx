import { type ComponentType, useLayoutEffect, useRef, useState } from 'react';
import { useUnchanged } from './useUnchanged';

type Run<Own, Data> = (props: Own, deliver: (data: Data) => void) => () => void;

/**
 * Gives a component the last record that `run` delivered, over its own properties. `run` starts when the component is
 * mounted and again when its properties change; only the component's end calls the clean-up that it gave last.
 */
export const kompose =
  <Own extends object, Data extends object>(run: Run<Own, Data>) =>
  <Props extends object>(Component: ComponentType<Props>) => {
    const Composed = (props: Own & Omit<Props, keyof Data>) => {
      const own = useUnchanged(props);
      // Before the first run is over there is nothing to draw with; it ends before anything is on the screen.
      const [data, setData] = useState<Data | Record<string, never>>();
      const cleanUp = useRef<() => void>(undefined);
      useLayoutEffect(() => {
        cleanUp.current = run(own, setData);
        setData((delivered) => delivered ?? {});
      }, [own]);
      useLayoutEffect(() => () => cleanUp.current?.(), []);
      return data && <Component {...({ ...props, ...data } as unknown as Props)} />;
    };
    return Composed;
  };
