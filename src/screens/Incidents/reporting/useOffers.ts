import { useLoadable } from '~/core/hooks';
import { Meteor } from '~/server/meteor';
import { incidentOffers } from '../incidentService';
import { getBubbleData } from './incidentFormHelpers';

export const usePrioritiesAndAreas = (condoId: string) =>
  useLoadable(async () => {
    const [priorities, areas] = await Promise.all([
      incidentOffers.getPriorities(condoId),
      incidentOffers.getAreas(condoId),
    ]);
    return { priorities: getBubbleData('incidentPriority', priorities), areas: getBubbleData('incidentArea', areas) };
  }, [condoId]);

/** The places to choose from, and which of them are the declarer's. `kind` is the building's, or an integration. */
export const usePlaces = (condoId: string, kind: string | null | undefined, integrationId?: string) =>
  useLoadable(async () => {
    const [places, declarer] = await Promise.all([
      incidentOffers.getPlaces(condoId, kind ?? undefined),
      incidentOffers.getDeclarerBuildingInfo(condoId, Meteor.userId ?? '', integrationId),
    ]);
    return { places, declarer };
  }, [condoId, kind, integrationId]);
