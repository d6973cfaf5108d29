import { type ReactNode, useEffect, useState } from 'react';
import { PvSpinner } from '~/components/PvSpinner';
import { MissingKit } from './MissingKit';

interface Props {
  find: () => Promise<unknown>;
  children: ReactNode;
}

/** Shows a badge only on a phone that has its maker's kit. */
export const KitGate = ({ find, children }: Props) => {
  const [hasKit, setHasKit] = useState<boolean>();
  useEffect(() => {
    find().then(
      (kit) => setHasKit(Boolean(kit)),
      (error) => {
        console.warn('The kit did not load', error);
        setHasKit(false);
      },
    );
  }, [find]);
  if (hasKit === undefined) return <PvSpinner visible />;
  return hasKit ? children : <MissingKit />;
};
