import custom from './components/RenderCustom';
import defaultManager from './components/RenderDefaultManager';
import defaultOccupant from './components/RenderDefaultOccupant';
import other from './components/RenderOther';
import { IncidentRendererKeyType } from './incidentKeyType';

/** What each kind of form asks for: its choices, then its fields. */
export const IncidentComposeRenderer = {
  [IncidentRendererKeyType.OTHER]: other,
  [IncidentRendererKeyType.INCIDENT_DEFAULT_OCCUPANT]: defaultOccupant,
  [IncidentRendererKeyType.INCIDENT_DEFAULT_MANAGER]: defaultManager,
  [IncidentRendererKeyType.INCIDENT_CUSTOM]: custom,
};
