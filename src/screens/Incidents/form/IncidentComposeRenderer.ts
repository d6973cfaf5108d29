import { IncidentRendererKeyType } from './incidentKeyType';
import custom from './RenderCustom';
import defaultManager from './RenderDefaultManager';
import defaultOccupant from './RenderDefaultOccupant';
import other from './RenderOther';

/** What each kind of form asks for: its choices, then its fields. */
export const IncidentComposeRenderer = {
  [IncidentRendererKeyType.OTHER]: other,
  [IncidentRendererKeyType.INCIDENT_DEFAULT_OCCUPANT]: defaultOccupant,
  [IncidentRendererKeyType.INCIDENT_DEFAULT_MANAGER]: defaultManager,
  [IncidentRendererKeyType.INCIDENT_CUSTOM]: custom,
};
