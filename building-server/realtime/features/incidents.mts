import { canSeeIncident, incidents } from '../../building/incidents.mts';
import { joinActivity } from '../activity.mts';
import type { Feature } from '../feature.mts';

joinActivity({
  module: 'incidents',
  find: (caller, condoIds) =>
    caller.building
      .list(incidents)
      .filter((incident) => condoIds.includes(incident.condoId) && canSeeIncident(caller, incident)),
  describe: (_caller, found) => ({ incidents: found }),
});

const feature: Feature = {};
export default feature;
