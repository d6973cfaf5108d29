import type { ReactNode } from 'react';
import { PvSpinner } from '~/components/PvSpinner';
import { useCondo } from '~/core/buildings';
import { CondoPicker } from './condoPicker/CondoPicker';
import { PvRestrictedAccess } from './gates/PvRestrictedAccess';

interface Props {
  canSeeScreen: boolean;
  needsCondo?: boolean;
  children: ReactNode;
}

/** The screen, or what stands in for it: it is built only for whoever may see it, in a building that it can show. */
export const ContentGate = ({ canSeeScreen, needsCondo, children }: Props) => {
  const { id } = useCondo();
  if (!canSeeScreen) return <PvRestrictedAccess />;
  if (needsCondo && id === null) return <CondoPicker hideSelectAll dontDismiss />;
  if (needsCondo && id === undefined) return <PvSpinner visible />;
  return children;
};
