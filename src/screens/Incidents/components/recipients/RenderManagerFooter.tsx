import { StyleSheet } from 'react-native';
import { Loaded } from '~/components/Loaded';
import { PvSpinner } from '~/components/PvSpinner';
import { useUser } from '~/core/buildings';
import { wx } from '~/theme';
import { t } from '~/translations';
import type { IncidentForm } from '../../form/incidentFormData';
import { SectionWrapper } from '../../form/SectionWrapper';
import { AssigneeRow } from '../AssigneeRow';
import { IncidentActions } from './IncidentActions';
import { getRecipientOptions } from './recipientOptions';
import { useOccupantRoles } from './useOccupantRoles';

interface ManagerFooterProps {
  form: Pick<IncidentForm, 'condoId' | 'assignedTo' | 'setFormObject' | 'setIncidentActions'>;
}

const ManagerFooter = ({ form }: ManagerFooterProps) => {
  const { condoId, assignedTo = [], setFormObject, setIncidentActions } = form;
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
        <Loaded
          from={roles}
          isEmpty={() => false}
          loading={<PvSpinner visible isRelative containerStyle={styles.loading} />}
        >
          {(occupantRoles) => (
            <IncidentActions
              ref={setIncidentActions}
              options={getRecipientOptions(occupantRoles, false)}
              incident={{ condoId }}
              updateNavButton={(isAvailableToSend) => setFormObject({ isAvailableToSend })}
              style={styles.recipients}
            />
          )}
        </Loaded>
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
