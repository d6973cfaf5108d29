import { getUserTimezone, readDate } from '~/core/dates';
import { t } from '~/translations';
import type { Incident, IncidentHistoryEntry, IncidentIntervention } from '../incident';
import type { InterventionAction } from '../incidentService';

/** Who comes to repair, and when. */
export interface InterventionDraft {
  selectBuildingSupervisor: boolean;
  selectInternalTechnician: boolean;
  selectOtherIntervenant: boolean;
  nameIntervenant: string;
  hasDate: boolean;
  interventionDate?: Date;
  /** Only the day is fixed. */
  undefinedHour: boolean;
}

export const emptyIntervention: InterventionDraft = {
  selectBuildingSupervisor: false,
  selectInternalTechnician: false,
  selectOtherIntervenant: false,
  nameIntervenant: '',
  hasDate: false,
  undefinedHour: false,
};

const readClock = (date: Date, timezone = getUserTimezone()) => readDate(date, timezone);

/** Whether the chosen moment is over; without an hour, once its day is over in the building. */
export const isInterventionPast = (
  { interventionDate, undefinedHour }: InterventionDraft,
  now: number,
  timezone?: string,
) => {
  if (!interventionDate) return false;
  const end = undefinedHour ? readClock(interventionDate, timezone).endOf('day') : interventionDate;
  return end.valueOf() <= now;
};

export const isInterventionReady = (draft: InterventionDraft, now: number, timezone?: string) => {
  const { selectBuildingSupervisor, selectInternalTechnician, selectOtherIntervenant } = draft;
  if (!selectBuildingSupervisor && !selectInternalTechnician && !selectOtherIntervenant) return false;
  if (selectOtherIntervenant && !draft.nameIntervenant) return false;
  return !draft.hasDate || (draft.interventionDate !== undefined && !isInterventionPast(draft, now, timezone));
};

export const readIntervention = (draft: InterventionDraft): Omit<InterventionAction, 'share'> => ({
  ...(draft.hasDate && { date: draft.interventionDate, undefinedHour: draft.undefinedHour }),
  keeper_intervention: draft.selectBuildingSupervisor,
  intern_intervention: draft.selectInternalTechnician,
  extern_intervention: draft.selectOtherIntervenant,
  extern_details: draft.nameIntervenant,
});

/** Whether an entry of the history says that the same people come at the same time. */
export const isPlanOf = (draft: InterventionDraft, entry: IncidentHistoryEntry) =>
  Boolean(entry.intervenantKeeper) === draft.selectBuildingSupervisor &&
  Boolean(entry.internalTechnician) === draft.selectInternalTechnician &&
  Boolean(entry.intervenantOther) === draft.selectOtherIntervenant &&
  (!draft.selectOtherIntervenant || entry.intervenantName === draft.nameIntervenant) &&
  entry.date_interv?.getTime() === (draft.hasDate ? draft.interventionDate?.getTime() : undefined);

/** Those that can be cancelled. */
export const getActiveInterventions = ({ state }: Incident) =>
  Object.values(state?.intervention ?? []).filter(
    (intervention): intervention is IncidentIntervention & { date: Date } =>
      Boolean(intervention.active && intervention.date),
  );

/** The moment by the clocks of that zone. */
export const renderTime = (date: Date, showsHour: boolean, timezone?: string) => {
  const moment = readClock(date, timezone);
  const day = moment.format('ddd, D MMM YYYY');
  return showsHour ? `${day}, ${moment.format(t('DATE_FORMAT_HOUR'))}` : day;
};
