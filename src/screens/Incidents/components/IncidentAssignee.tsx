/*
 * Connects the assignee row to one incident: a choice goes to incidentService, and the row shows
 * that it is loading meanwhile.
 */
import { Alerts } from '~/components/alerts';
import { useAttempt } from '~/core/hooks';
import { t } from '~/translations';
import type { Incident } from '../incident';
import { incidentService } from '../incidentService';
import { AssigneeRow } from './AssigneeRow';

/** The manager in charge of an incident. Another choice counts at once. */
export const IncidentAssignee = ({ incident }: { incident: Incident }) => {
  const { _id, condoId = '', assignees = [] } = incident;
  const { isBusy, attempt } = useAttempt();
  const assign = (managerIds: string[]) =>
    attempt(async () => {
      // Nothing is changed here before the server answers, so after a failure there is nothing to
      // take back and an alert is enough.
      try {
        await incidentService.setAssignees(_id, managerIds);
      } catch (error) {
        console.warn('The incident was not assigned', error);
        Alerts.alert(t('MSG_POST_ERROR_TITLE'), t('MSG_POST_ERROR_TEXT'));
      }
    });
  return (
    <AssigneeRow
      label={t('ASSIGNED_TO')}
      condoId={condoId}
      assignees={assignees}
      onAssign={assign}
      isLoading={isBusy}
    />
  );
};
