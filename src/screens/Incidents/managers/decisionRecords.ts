import { StatsService } from '~/core/reports';
import type { Incident } from '../incident';
import type { Decision } from './mainActionRules';

/** Counts what has been decided, one record after the other; `typeId` is the kind of damage that the manager confirmed. */
export const recordDecision = async (decision: Decision, incident: Incident, typeId: string) => {
  const { _id: targetId, condoId = '', createdAt, solvedDate, declarer, info = {} } = incident;
  const secondsSinceReport = createdAt && (Date.now() - createdAt.getTime()) / 1000;
  const record = (kpi: string, objectId = info.type, value?: number) =>
    StatsService.addRecord(
      kpi,
      { condoId, value, tags: { objectId, objectLabel: info.title, targetId } },
      { userId: declarer?.userId, condoIds: [condoId] },
    );
  const recordValidation = async (objectId?: string) => {
    await record('incident.validation', objectId);
    await record('incident.meanValidationTime', objectId, secondsSinceReport);
  };

  if (decision === 'validation') {
    if (typeId !== info.type) {
      StatsService.updateRecord('incident.new', { tags: { targetId, objectId: typeId }, fields: {} });
    }
    await recordValidation(typeId);
  }
  if (decision === 'resolution') {
    await record('incident.solved');
    await record('incident.meanResolutionTime', info.type, secondsSinceReport);
  }
  if (decision === 'reopening') {
    await record('incident.reopen');
    if (!solvedDate) await recordValidation();
    StatsService.removeRecord('incident', targetId);
  }
};
