import { StyleSheet } from 'react-native';
import { LoadFailure } from '~/components/LoadFailure';
import { PvSpinner } from '~/components/PvSpinner';
import { useUser } from '~/core/buildings';
import { wx } from '~/theme';
import { t } from '~/translations';
import { AssigneeRow } from '../../components/AssigneeRow';
import { IncidentActions } from '../../telling/components/IncidentActions';
import { getRecipientOptions } from '../../telling/recipientOptions';
import { useOccupantRoles } from '../../telling/useOccupantRoles';
import type { IncidentForm } from '../incidentFormData';
import { SectionWrapper } from './SectionWrapper';

interface ManagerFooterProps {
  form: Pick<IncidentForm, 'condoId' | 'assignedTo' | 'recipients' | 'setFormObject' | 'setIncidentActions'>;
}

const ManagerFooter = ({ form }: ManagerFooterProps) => {
  const { condoId, assignedTo = [], recipients, setFormObject, setIncidentActions } = form;
  const roles = useOccupantRoles(condoId);
  return (
    <>
      <AssigneeRow
        label={t('ASSIGN_TO')}
        condoId={condoId}
        assignees={assignedTo}
        onAssign={(managerIds) => setFormObject({ assignedTo: managerIds })}
      />
      <SectionWrapper title={t('INCIDENT_VISIBLE_TO')}>
        {roles.data ? (
          <IncidentActions
            ref={setIncidentActions}
            options={getRecipientOptions(roles.data, false)}
            incident={{ condoId }}
            former={recipients}
            updateNavButton={(isAvailableToSend, latest) => setFormObject({ isAvailableToSend, recipients: latest })}
            style={styles.recipients}
          />
        ) : (
          <PvSpinner visible isRelative containerStyle={styles.loading} />
        )}
        {roles.hasFailed && <LoadFailure isFooter onRetry={roles.refresh} />}
      </SectionWrapper>
    </>
  );
};

/** The end of a manager's own report: who takes care of it, and who is told. */
export const RenderManagerFooter = ({ form }: ManagerFooterProps) =>
  useUser().role === 'manager' ? <ManagerFooter form={form} /> : null;

const styles = StyleSheet.create({
  loading: { minHeight: wx(100) },
  recipients: { marginHorizontal: wx(-16) }, // the rows bring the page's margin themselves
});
