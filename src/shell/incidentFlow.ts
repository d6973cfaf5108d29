import { showActionModal } from '~/navigation/operations';

type IncidentFlow = (condoId: string) => Promise<unknown>;

/** Without the incidents feature there is only its form. */
let runFlow: IncidentFlow = (condoId) =>
  showActionModal({ screen: 'incidents.compose', passProps: { condoId } }).result;

/** The incidents feature stands in a later room, so it hands its flow over. */
export const provideIncidentFlow = (flow: IncidentFlow) => {
  runFlow = flow;
};

/** Lets the user declare an incident or write to the building's managers, and opens what came of it. */
export const createAndOpenIncident = (condoId: string) => runFlow(condoId);
