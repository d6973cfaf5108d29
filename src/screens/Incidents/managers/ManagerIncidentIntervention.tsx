import { useState } from 'react';
import { PvCheckboxRow } from '~/components/PvCheckboxRow';
import { PvHeader } from '~/components/PvHeader';
import { useCondo } from '~/core/buildings';
import { t } from '~/translations';
import type { Incident } from '../incident';
import { incidentService } from '../incidentService';
import { InterventionFields } from './components/InterventionFields';
import { type ActionChrome, ManagerActionPage } from './components/ManagerActionPage';
import {
  emptyIntervention,
  getActiveInterventions,
  isInterventionReady,
  isPlanOf,
  readIntervention,
  renderTime,
} from './interventionRules';
import { findStep, type IsOwnStep, sendFinalStep } from './managerSteps';

interface InterventionProps {
  incident: Incident;
  chrome: ActionChrome;
}

const InterventionPlanning = ({ incident, chrome }: InterventionProps) => {
  const { _id: incidentId, condoId } = incident;
  const timezone = useCondo(condoId).info?.timezone;
  const [draft, setDraft] = useState(emptyIntervention);
  return (
    <ManagerActionPage
      chrome={chrome}
      title={t('ADD_INTERVENTION')}
      incident={incident}
      draft={draft}
      isReady={isInterventionReady(draft, Date.now(), timezone)}
      send={(share, reminderHours) => {
        const plan = draft.hasDate ? incidentService.CreateIntervIncident : incidentService.CreateOsIncident;
        return plan(incidentId, { share, ...readIntervention(draft) }, reminderHours);
      }}
      isOwnStep={(entry) => isPlanOf(draft, entry)}
    >
      <InterventionFields
        timezone={timezone}
        draft={draft}
        onChange={(changes) => setDraft((former) => ({ ...former, ...changes }))}
      />
    </ManagerActionPage>
  );
};

const InterventionCancelling = ({ incident, chrome }: InterventionProps) => {
  const { _id: incidentId, condoId } = incident;
  const timezone = useCondo(condoId).info?.timezone;
  const [chosen, setChosen] = useState<Date>();
  const isOwnStep: IsOwnStep = ({ detailsDate }) => detailsDate?.getTime() === chosen?.getTime();
  return (
    <ManagerActionPage
      chrome={chrome}
      title={t('CANCEL_INTERVENTION')}
      incident={incident}
      draft={chosen}
      isReady={chosen !== undefined}
      send={async (share, reminderHours) => {
        if (!chosen) return;
        const cancellation = { share, date: chosen, undefinedHour: false } as const;
        await sendFinalStep(
          () => incidentService.CancelIntervIncident(incidentId, cancellation, reminderHours),
          findStep(incidentId, share, isOwnStep),
        );
      }}
      isOwnStep={isOwnStep}
    >
      <PvHeader title={t('INTERVENTION_TO_CANCEL')} />
      {getActiveInterventions(incident).map(({ date, undefinedHour }) => (
        <PvCheckboxRow
          key={date.getTime()}
          label={renderTime(date, !undefinedHour, timezone)}
          checked={date === chosen}
          onSelect={() => setChosen(date)}
        />
      ))}
    </ManagerActionPage>
  );
};

interface ManagerIncidentInterventionProps extends ActionChrome {
  incident: Incident;
  /** Cancels one that has been planned, instead of planning one. */
  isCancel: boolean;
}

/** Sends somebody to repair, or tells that nobody comes after all. */
const ManagerIncidentIntervention = ({ incident, isCancel, ...chrome }: ManagerIncidentInterventionProps) => {
  const Page = isCancel ? InterventionCancelling : InterventionPlanning;
  return <Page incident={incident} chrome={chrome} />;
};
export default ManagerIncidentIntervention;
