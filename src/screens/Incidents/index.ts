import { pushActionScreen, showActionModal } from '~/navigation/operations';

export type { Incident } from './incident';
export type { IncidentDetail } from './incidentReferences';

/** What became of a request to the managers: an incident, or a conversation with them. */
export interface CreatedRequest {
  incidentId?: string;
  messageId?: string;
}

/** Opens the form for a request to the managers; false when the user leaves it without sending. */
export const createIncident = async (condoId: string | null, isPushed = false) => {
  const request = { screen: 'incidents.compose', passProps: { condoId } } as const;
  const { result, close } = isPushed
    ? pushActionScreen<CreatedRequest | false>(request)
    : showActionModal<CreatedRequest | false>(request);
  const created = await result;
  return created && { ...created, close };
};
