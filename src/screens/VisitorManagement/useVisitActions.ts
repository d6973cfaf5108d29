import { usePermission, useUser } from '~/core/buildings';
import { getBuildingDay } from '~/core/dates';
import { useCurrentCompany } from '~/server/companyService';
import { type ActedOn, getVisitActions } from './visitActions';

/** Whoever sees a visit may say that the visitor has come, but not before the day. */
export const canChangeStatus = (date?: string) => !date || date <= getBuildingDay();

/** What the user may do with a visit, with `{ visitor }`, or, without either, in a new visit. */
export const useVisitActions = (item: ActedOn = {}) => {
  const { _id: userId, role } = useUser();
  const canManage = usePermission('visitorManagement.manage');
  const canModifyInvitedBy = usePermission('visitorManagement.modifyInvitedBy');
  const [companyId] = useCurrentCompany();
  const hasColleagues = role === 'manager' || Boolean(companyId);
  const actor = { userId, today: getBuildingDay(), canManage, canModifyInvitedBy, hasColleagues };
  return { ...getVisitActions(item, actor), canChangeStatus: canChangeStatus(item.date) };
};
