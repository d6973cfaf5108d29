import type { IncidentType } from '../incidentReferences';

/** The kinds of the form, by what it asks for. */
export const IncidentRendererKeyType = {
  /** A request that is no incident. */
  OTHER: 1,
  INCIDENT_DEFAULT_OCCUPANT: 2,
  INCIDENT_DEFAULT_MANAGER: 3,
  /** The building's maintenance system knows the places. */
  INCIDENT_CUSTOM: 4,
} as const;
export type IncidentRendererKeyType = (typeof IncidentRendererKeyType)[keyof typeof IncidentRendererKeyType];

export const isIncidentType = (type?: Pick<IncidentType, 'defaultType'>) => type?.defaultType === 'incident';

interface Circumstances {
  /** The building lets its maintenance system name the places. */
  displayCustomIncidentZones: boolean;
  isManager: boolean;
  /** Of the chosen detail. */
  integrationId?: string;
}

export const getIncidentKeyType = (
  type: Pick<IncidentType, 'defaultType'>,
  { displayCustomIncidentZones, isManager, integrationId }: Circumstances,
): IncidentRendererKeyType => {
  if (!isIncidentType(type)) return IncidentRendererKeyType.OTHER;
  if (displayCustomIncidentZones && integrationId) return IncidentRendererKeyType.INCIDENT_CUSTOM;
  return isManager
    ? IncidentRendererKeyType.INCIDENT_DEFAULT_MANAGER
    : IncidentRendererKeyType.INCIDENT_DEFAULT_OCCUPANT;
};
