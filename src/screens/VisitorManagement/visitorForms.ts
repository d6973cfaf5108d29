import type { VmVisitorFragment, VmVisitViewFragment } from '~/graphql';
import { dismissModal, showActionModal } from '~/navigation/operations';

export interface VisitFormRequest {
  visitor?: VmVisitorFragment;
  /** The visit to change; none for a new one. */
  visitView?: VmVisitViewFragment;
  /** Only this day of a visit that repeats. */
  isSingleVisit?: boolean;
  isGroupVisit?: boolean;
  applyToAllGroup?: boolean;
}

/** Whoever names a visitor has chosen one in a list, which closes. The answer comes once the form has one. */
export const openVisitEdition = async <Result>(request: VisitFormRequest) => {
  if (request.visitor) await dismissModal();
  return showActionModal<Result>({ screen: 'visitorManagement.visitForm', passProps: { ...request } }).result;
};

export const openVisitorEdition = async <Result>(visitor?: VmVisitorFragment, others: object = {}) => {
  if (visitor) await dismissModal();
  return showActionModal<Result>({ screen: 'visitorManagement.visitorForm', passProps: { visitor, ...others } }).result;
};
