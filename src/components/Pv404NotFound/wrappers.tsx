import { type ComponentType, useEffect, useRef, useState } from 'react';
import { PvSpinner } from '../PvSpinner';
import { Pv404NotFound, type Pv404NotFoundProps } from '.';

const patience = 2000;

/** True for the first two seconds of a component. */
const useFirstMoments = () => {
  const [areOn, setOn] = useState(true);
  useEffect(() => {
    const timer = setTimeout(() => setOn(false), patience);
    return () => clearTimeout(timer);
  }, []);
  return areOn;
};

type Test<Props> = ((props: Props) => unknown) | boolean;
const isTrue = <Props,>(test: Test<Props>, props: Props) => Boolean(typeof test === 'function' ? test(props) : test);

/** Shows the not-found page instead of the component while the test holds. */
export const notFound =
  <Props extends object>(test: Test<Props>) =>
  (Component: ComponentType<Props>) =>
  (props: Props) =>
    isTrue(test, props) ? <Pv404NotFound {...(props as Pv404NotFoundProps)} /> : <Component {...props} />;

/** The same, but gives the document two seconds to arrive. */
export const notFoundWithLoader =
  <Props extends object>(test: Test<Props>) =>
  (Component: ComponentType<Props>) => {
    const ComponentOrNotFound = notFound(test)(Component);
    return function WithLoader(props: Props) {
      const isLoading = useFirstMoments();
      return isLoading && isTrue(test, props) ? <PvSpinner visible /> : <ComponentOrNotFound {...props} />;
    };
  };

/** Waits up to two seconds for the user whom the component shows, then draws it without. Once drawn, it stays. */
export const userReconectionLoader =
  <Props extends { users?: Readonly<Record<string, unknown>> }>(getUserId: (props: Props) => string | undefined) =>
  (Component: ComponentType<Props>) =>
    function WithUser(props: Props) {
      const isLoading = useFirstMoments();
      const isDrawn = useRef(false);
      if (!isLoading || props.users?.[getUserId(props) ?? '']) isDrawn.current = true;
      return isDrawn.current ? <Component {...props} /> : <PvSpinner visible />;
    };
