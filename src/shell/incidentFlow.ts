type IncidentFlow = (condoId: string) => Promise<unknown>;

let runFlow: IncidentFlow | undefined;

/** The incidents feature stands in a later room, so it hands its flow over when the application starts. */
export const provideIncidentFlow = (flow: IncidentFlow) => {
  runFlow = flow;
};

/** Lets the user declare an incident or write to the building's managers, and opens what came of it. */
export const createAndOpenIncident = async (condoId: string) => runFlow?.(condoId);
