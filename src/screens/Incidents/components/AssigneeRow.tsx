/*
 * Shows a label with the name of the manager in charge, and opens a modal to choose another. The
 * row keeps no choice of its own: the modal gets onAssign as its onDone, and a new name appears
 * once the parent passes other assignees.
 */
import { StyleSheet } from 'react-native';
import { PvArrowContainer } from '~/components/PvArrowContainer';
import { PvText } from '~/components/PvText';
import { useLoadable } from '~/core/hooks';
import { getUserName } from '~/core/people';
import { showModal } from '~/navigation/operations';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { incidentOffers } from '../incidentService';

interface AssigneeRowProps {
  label: string;
  condoId: string;
  /** The first one is in charge. */
  assignees: readonly string[];
  /** Receives the new one, or nobody. */
  onAssign: (managerIds: string[]) => unknown;
  isLoading?: boolean;
}

/** Which manager is in charge; a press lets the user choose another. */
export const AssigneeRow = ({ label, condoId, assignees, onAssign, isLoading }: AssigneeRowProps) => {
  const { data: managers = [] } = useLoadable(() => incidentOffers.getAllowedManagers(condoId), [condoId]);
  // Nothing is found while the managers are still loading, when nobody is assigned, or when the
  // one in charge isn't among those allowed for this building. The row then reads SELECT in gray.
  const assignee = managers.find(({ _id }) => _id === assignees[0]);
  const choose = () =>
    showModal({
      screen: 'incidents.managerAssignTo',
      passProps: { condoId, selectedId: assignees, onDone: onAssign },
    });
  return (
    <PvArrowContainer
      paddingHorizontal={16}
      isLoading={isLoading}
      endText={
        <PvText
          title={assignee ? getUserName(assignee) : t('SELECT')}
          style={[assignee ? gStyles.text.regular14 : gStyles.text.gray14, styles.name]}
        />
      }
      onPress={choose}
    >
      <PvText title={label} style={gStyles.text.regular14} />
    </PvArrowContainer>
  );
};

const styles = StyleSheet.create({ name: { flex: 1, marginRight: wx(8), textAlign: 'right' } });
