import type { ReactNode } from 'react';
import { PvSpinner } from '~/components/PvSpinner';
import { Condo, type Right, useCondo } from '~/core/buildings';
import { useRawCollection } from '~/server/meteor';
import { CondoPicker } from './condoPicker/CondoPicker';
import { PvRestrictedAccess } from './gates/PvRestrictedAccess';
import { checkCanSeeScreen } from './screenRights';

interface Props {
  canSeeScreen: boolean;
  permissions?: Right[] | null;
  needsCondo?: boolean;
  children: ReactNode;
}

/** The screen, or what stands in for it: it is built only for whoever may see it, in a building that it can show. */
export const ContentGate = ({ canSeeScreen, permissions, needsCondo, children }: Props) => {
  const { id } = useCondo();
  useRawCollection('sessionRoles'); // draws again when the rights change
  if (!canSeeScreen) return <PvRestrictedAccess />;
  if (needsCondo && id === null) {
    const condoIds = Condo.listCondo().filter((condoId) => checkCanSeeScreen(permissions, Condo.get(condoId)));
    return <CondoPicker hideSelectAll dontDismiss condoIds={condoIds} />;
  }
  if (needsCondo && id === undefined) return <PvSpinner visible />;
  return children;
};
