import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AttachmentFileUpload } from '~/components/AttachmentFileUpload';
import { Loaded } from '~/components/Loaded';
import { Pv404NotFound } from '~/components/Pv404NotFound';
import { PvManagerInput } from '~/components/PvManagerInput';
import { pushScreen } from '~/navigation/operations';
import { storeFiles } from '~/server/attachments';
import { useOneFromCollection, usePublication } from '~/server/meteor';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import {
  renderIncidentPriority,
  renderIncidentStatus,
  renderIncidentType,
  renderIncidentZone,
} from '../components/incidentBubbles';
import type { Incident } from '../incident';
import { type IncidentAction, incidentService } from '../incidentService';
import type { ShareData } from '../telling/shareData';
import { IncidentAssignee } from './components/IncidentAssignee';
import { LocationFields } from './components/LocationFields';
import { type ActionChrome, ManagerActionPage } from './components/ManagerActionPage';
import { recordDecision } from './decisionRecords';
import {
  chooseZone,
  type Decision,
  getNewFiles,
  getReportFiles,
  isDecided,
  isDraftComplete,
  type MainActionDraft,
  readDraft,
  startDraft,
} from './mainActionRules';
import { findStep, type IsOwnStep, sendFinalStep } from './managerSteps';
import { useMaintainedPlaces } from './useMaintainedPlaces';

interface MainActionProps extends ActionChrome {
  incidentId: string;
  /** Accepts what has been reported, or refuses it. */
  isValid?: boolean;
  solved?: boolean;
  reopen?: boolean;
}

const titles: Record<Decision, string> = {
  validation: t('INCIDENT_VALIDATED'),
  refusal: t('INCIDENT_NOT_VALIDATED'),
  resolution: t('SOLVED_INCIDENT'),
  reopening: t('REOPEN_INCIDENT'),
};

const steps: Record<Decision, (incident: Incident, action: IncidentAction, hours: number) => Promise<unknown>> = {
  validation: incidentService.ValidIncident,
  refusal: incidentService.CancelIncident,
  resolution: incidentService.SolvedIncident,
  reopening: incidentService.ReopenIncident,
};

const getDecision = ({ solved, reopen, isValid }: Omit<MainActionProps, keyof ActionChrome>): Decision => {
  if (solved) return 'resolution';
  if (reopen) return 'reopening';
  return isValid ? 'validation' : 'refusal';
};

interface DecisionFormProps {
  chrome: ActionChrome;
  incident: Incident;
  decision: Decision;
}

const DecisionForm = ({ chrome, incident, decision }: DecisionFormProps) => {
  const { condoId = '', state } = incident;
  const [draft, setDraft] = useState(() => startDraft(incident));
  const [reportFiles] = useState(() => getReportFiles(incident));
  const isValidation = decision === 'validation';
  // Other decisions don't show the floor and the room, which stay whatever the zone.
  const places = useMaintainedPlaces(incident, isValidation ? draft : startDraft(incident));
  const change = (changes: Partial<MainActionDraft>) => setDraft((former) => ({ ...former, ...changes }));

  const edit = (
    navTitle: string,
    current: string,
    kind: { isPriority?: boolean; isType?: boolean },
    onSave: (id: string) => void,
  ) => pushScreen({ screen: 'incidents.editBubble', passProps: { condoId, navTitle, current, ...kind, onSave } });
  const editType = () => edit(t('TYPE'), draft.typeId, { isType: true }, (typeId) => change({ typeId }));
  const editZone = () =>
    edit(t('ZONE'), draft.zoneId, {}, (zoneId) =>
      change(isValidation ? chooseZone(incident, draft, zoneId) : { zoneId }),
    );
  const editPriority = () =>
    edit(t('PRIORITY'), draft.priorityId, { isPriority: true }, (priorityId) => change({ priorityId }));

  const isOwnStep: IsOwnStep = (_, changed) => isDecided(decision, draft, changed);
  const send = async (share: ShareData, reminderHours: number) => {
    const added = await storeFiles('incident', getNewFiles(draft), { condoId });
    const { declarer = { state: false, comment: '', files: [] } } = share;
    const told = { ...share, declarer: { ...declarer, files: [...declarer.files, ...added] } };
    // Where its lists can't be had, the maintenance system's places stay as they are.
    const floor = places.floors && draft.floor;
    const room = places.rooms && draft.room;
    const action = { share: told, ...readDraft({ ...draft, floor, room }) };
    await sendFinalStep(
      () => steps[decision](incident, action, reminderHours),
      findStep(incident._id, share, isOwnStep),
    );
  };

  return (
    <ManagerActionPage
      chrome={chrome}
      title={titles[decision]}
      incident={incident}
      draft={draft}
      isReady={isDraftComplete(incident, draft, places) && !places.isLoading}
      recipientsTitle={t('INCIDENT_VISIBLE_TO')}
      action={isValidation ? 'validation' : ''}
      priorityId={draft.priorityId}
      hasReminder={isValidation || decision === 'reopening'}
      isFinal
      send={send}
      isOwnStep={isOwnStep}
      onSent={() => void recordDecision(decision, incident, draft.typeId)}
    >
      {isValidation && (
        <>
          <View style={styles.fields}>
            <PvManagerInput
              required
              label={t('INCIDENT_TITLE')}
              placeholder={t('INCIDENT_TITLE')}
              value={draft.title}
              isValid={draft.title !== ''}
              onChangeText={(title) => change({ title })}
            />
            <LocationFields {...{ incident, draft, places }} onChange={change} />
            <PvManagerInput
              required
              multiline
              label={t('DESCRIPTION')}
              placeholder={t('YOUR_MESSAGE')}
              value={draft.description}
              isValid={draft.description !== ''}
              onChangeText={(description) => change({ description })}
            />
          </View>
          <IncidentAssignee incident={incident} />
          <View style={gStyles.p16}>
            <AttachmentFileUpload
              multi
              section="incident"
              label={t('ADD_PHOTO')}
              attachments={reportFiles}
              nonDeleteableAttachement={reportFiles}
              onSelect={(_, files) => change({ files })}
            />
          </View>
        </>
      )}
      <View style={styles.bubbles}>
        {renderIncidentType(draft.typeId, editType)}
        {renderIncidentZone(draft.zoneId, editZone)}
        {isValidation && renderIncidentPriority(draft.priorityId, editPriority)}
        {renderIncidentStatus(state?.status)}
      </View>
    </ManagerActionPage>
  );
};

/** Takes an incident to its next state: a manager accepts or refuses it, calls it solved, or opens it again. */
const ManagerIncidentMainAction = ({ componentId, setButtons, setNavTitle, ...request }: MainActionProps) => {
  const { incidentId } = request;
  const publication = usePublication('manager-incident-details', incidentId);
  const incident = useOneFromCollection('incidents', incidentId);
  const chrome = { componentId, setButtons, setNavTitle };
  return (
    <Loaded from={{ ...publication, data: incident }} empty={<Pv404NotFound setButtons={setButtons} />}>
      {(known) => <DecisionForm chrome={chrome} incident={known} decision={getDecision(request)} />}
    </Loaded>
  );
};
export default ManagerIncidentMainAction;

const styles = StyleSheet.create({
  fields: { padding: wx(16) },
  bubbles: { ...gStyles.pv16, flexDirection: 'row' },
});
