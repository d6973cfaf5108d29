import type { VmVisitorFragment, VmVisitViewFragment } from '~/graphql';
import { dismissModal, showActionModal } from '~/navigation/operations';
import type { VisitorFormValues } from './forms/VisitorForm';
import type { VisitOccurrence } from './visitOccurrences';

export interface VisitFormRequest {
  visitor?: VmVisitorFragment;
  /** The visit to change; none for a new one. */
  visitView?: VisitOccurrence;
  /** Only this day of a visit that repeats. */
  isSingleVisit?: boolean;
  isGroupVisit?: boolean;
  applyToAllGroup?: boolean;
}

/**
 * Whoever names a visitor has chosen one in a list, which closes. The answer comes once the change was accepted and the
 * form has closed.
 */
export const openVisitEdition = async (request: VisitFormRequest) => {
  if (request.visitor) await dismissModal();
  return showActionModal<VmVisitViewFragment>({ screen: 'visitorManagement.visitForm', passProps: { ...request } })
    .result;
};

/** The same for a visitor. Without one, somebody new is to come, and the form never answers. */
export const openVisitorEdition = async (visitor?: VmVisitorFragment) => {
  if (visitor) await dismissModal();
  return showActionModal<VisitorFormValues>({ screen: 'visitorManagement.visitorForm', passProps: { visitor } }).result;
};
