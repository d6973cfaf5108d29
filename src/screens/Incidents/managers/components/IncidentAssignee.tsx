import { useAttempt } from '~/core/hooks';
import { tellUnsent } from '~/server/errorText';
import { sendChange } from '~/server/sendOnce';
import { t } from '~/translations';
import { AssigneeRow } from '../../components/AssigneeRow';
import type { Incident } from '../../incident';
import { incidentService } from '../../incidentService';

/** The manager in charge of an incident. Another choice counts at once. */
export const IncidentAssignee = ({ incident }: { incident: Incident }) => {
  const { _id, condoId = '', assignees = [] } = incident;
  const { isBusy, attempt } = useAttempt();
  const assign = (managerIds: string[]) =>
    attempt(async () => {
      try {
        await sendChange(() => incidentService.setAssignees(_id, managerIds));
      } catch (error) {
        console.warn('The incident was not assigned', error);
        tellUnsent(error, t('MSG_POST_ERROR_TEXT'));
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
