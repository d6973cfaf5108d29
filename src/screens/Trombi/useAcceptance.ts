import { useState } from 'react';
import { Alerts } from '~/components/alerts';
import { openSelectList } from '~/components/selectOptions';
import { checkUserHasRight, getSelectedCondoId } from '~/core/buildings';
import { useAttempt } from '~/core/hooks';
import { StatsService } from '~/core/reports';
import type { RoleInfoFragment } from '~/graphql';
import type { UserDocument } from '~/server/meteor/documents';
import { t } from '~/translations';
import { createAcceptance, explainDecision, hasAsked } from './decisions';
import { findAcceptingCondo } from './occupantRules';
import { toOption } from './useOccupantRoles';

interface Candidate {
  user: UserDocument;
  condoId: string;
  /** The role that will be given, if it is known. */
  roleId?: string;
}

export const mayDecideIn = (condoId: string) =>
  checkUserHasRight('requestRouting.validAwaitingOccupant', undefined, condoId);

const existsIn = ({ allBuildings, condoIds }: RoleInfoFragment, condoId: string) =>
  allBuildings || !condoIds?.length || condoIds.includes(condoId);

/** Lets somebody into a building once the user has confirmed their role, or changed it. */
export const useAcceptance = (roles: readonly RoleInfoFragment[]) => {
  const [candidate, setCandidate] = useState<Candidate>();
  const [isOpen, setOpen] = useState(false);
  const { isBusy, attempt } = useAttempt();
  const [accept] = useState(createAcceptance);

  const ask = (user: UserDocument) => {
    const condoId = findAcceptingCondo(user, getSelectedCondoId(), mayDecideIn);
    setCandidate({ user, condoId, roleId: user.roles?.[condoId] });
    setOpen(true);
  };

  const chooseRole = () =>
    candidate &&
    openSelectList({
      title: t('OCCUPANTS__SELECT_ROLES'),
      selected: candidate.roleId,
      options: roles.filter((role) => existsIn(role, candidate.condoId)).map(toOption),
      onSelect(roleId) {
        if (!roleId) return;
        setCandidate({ ...candidate, roleId });
        setOpen(true);
      },
    });

  const confirm = () =>
    attempt(async () => {
      if (!candidate) return;
      const { user, condoId, roleId } = candidate;
      try {
        await accept(user, condoId, roleId);
      } catch (error) {
        console.warn('Somebody was not let in', error);
        return Alerts.alert(300, t('ERROR'), await explainDecision(error, user, [condoId]));
      }
      const target = { userId: user._id, condoIds: user.condos };
      if (hasAsked(user)) void StatsService.addRecord('user.validation', { condoId }, target);
      setOpen(false);
      Alerts.alert(300, t('SUCCESS'), t('SUCCESS_OCCUPANT_CONFIRM'));
    });

  return { candidate, isOpen, isBusy, ask, chooseRole, confirm, close: () => setOpen(false) };
};
