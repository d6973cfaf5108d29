export type { Incident } from './incident';
export { incidentOffers } from './incidentService';

/** What became of a request to the managers: an incident, or a conversation with them. */
export interface CreatedRequest {
  /** The building that it was made for, which a manager chooses in the form. */
  condoId: string;
  incidentId?: string;
  messageId?: string;
}

/**
 * Opens the form for a request to the managers; false when the user leaves it without sending. After a success the form
 * stays until `close`, so that what was created can open beneath.
 */
export const createIncident = async (condoId: string | null, isPushed = false) =>
  (await import('./reporting/incidentCreation')).createIncident(condoId, isPushed);
