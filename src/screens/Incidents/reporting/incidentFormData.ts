import type { FileEntry } from '~/components/AttachmentFileUpload';
import type { Condo } from '~/core/buildings';
import type { IncidentPlace } from '../incident';
import type { IncidentActionsHandle } from '../telling/components/IncidentActions';
import type { Recipients } from '../telling/shareRules';

/** What has been entered so far. */
export interface IncidentFormData {
  condoId: string;
  /** In a student residence, "etudiante", people are asked whether somebody may come in while they are away. */
  condoType: string | null;
  isPhoneOptional: boolean;
  typeId?: string;
  detailId?: string;
  /** Of the maintenance system that takes care of the chosen detail. */
  integrationId?: string;
  priorityId?: string;
  /** The key of a place, such as "office". */
  placeId?: string;
  /** "private", or the declarer's part of the building, where the place is the declarer's own. */
  areaId?: string;
  areaExternalId?: string;
  floor?: Partial<IncidentPlace>;
  room?: Partial<IncidentPlace>;
  /** The place is the declarer's own, and its location can't be changed. */
  hasPrefilledLocation?: boolean;
  location?: string;
  title?: string;
  message?: string;
  files: FileEntry[];
  /** With its plus sign. */
  telCode?: string;
  phone?: string;
  isPhoneValid?: boolean;
  interventionConsent: boolean;
  /** What a request is about. */
  declarationDetailId?: string;
  assignedTo?: string[];
  /** Whom the manager tells what; the usual ones until that is changed. */
  recipients?: Recipients;
  /** Whether somebody is to be told, as the recipients last reported it. */
  isAvailableToSend?: boolean;
  /** The choices above are far enough for the fields. */
  showFooter?: boolean;
}

/** The record with what changes it, as the parts of the form get it. */
export interface IncidentForm extends IncidentFormData {
  setFormObject(fields: Partial<IncidentFormData>): void;
  /** Receives the manager's recipients while they are shown, then null. */
  setIncidentActions(recipients: IncidentActionsHandle | null): void;
  /** Brings what has just appeared into view. */
  setScrollToLayout(y: number): void;
}

export const newFormData = ({ id, type, settings }: Pick<Condo, 'id' | 'type' | 'settings'>): IncidentFormData => {
  const { optionalPhoneNumber } = (settings?.incident ?? {}) as { optionalPhoneNumber?: boolean };
  return {
    condoId: id ?? '',
    condoType: type,
    isPhoneOptional: Boolean(optionalPhoneNumber),
    files: [],
    interventionConsent: true,
  };
};
