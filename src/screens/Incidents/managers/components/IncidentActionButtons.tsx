import { StyleSheet, View } from 'react-native';
import { PvButton } from '~/components/PvButton';
import { usePermission } from '~/core/buildings';
import { useMinute } from '~/core/hooks';
import { pushScreen } from '~/navigation/operations';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { type Incident, IncidentStatus } from '../../incident';
import { canSolveIncident } from '../../incidentRules';

const SolveButton = ({ incident, onPress }: { incident: Incident; onPress: () => void }) => {
  useMinute(); // whoever was expected has come
  const isSolvable = canSolveIncident(incident, Date.now());
  return (
    <PvButton
      title={t('SOLVED')}
      disabled={!isSolvable}
      onPress={onPress}
      style={isSolvable ? styles.solved : styles.unsolvable}
      textStyle={isSolvable ? gStyles.text.regular16 : gStyles.text.gray16}
    />
  );
};

/** What a manager can do next, by the state of the incident and the manager's rights. */
export const IncidentActionButtons = ({ incident }: { incident: Incident }) => {
  const canValidate = usePermission('incident.valid');
  const canSchedule = usePermission('incident.scheduleIntervention');
  const canSolve = usePermission('incident.resolve');
  const { _id: incidentId, state } = incident;

  const decide = (title: string, decision: { isValid?: boolean; solved?: true; reopen?: true }) => () =>
    pushScreen({ screen: 'incidents.mainAction', title, passProps: { incidentId, ...decision } });
  const intervene = (isCancel: boolean) => () =>
    pushScreen({ screen: 'incidents.intervention', passProps: { incident, isCancel } });
  const write = (isNote: boolean) => () =>
    pushScreen({ screen: 'incidents.addNoteOrQuote', passProps: { incident, isNote } });

  const renderOutlined = (title: string, onPress: () => void) => (
    <PvButton borderFlat title={title} onPress={onPress} />
  );
  const renderSecondary = (title: string, onPress: () => void) => (
    <PvButton borderFlat title={title} onPress={onPress} style={styles.secondary} textStyle={gStyles.text.gray16} />
  );

  const renderForStatus = () => {
    switch (state?.status) {
      case IncidentStatus.ToValidate:
        return (
          canValidate && (
            <>
              {renderOutlined(t('INCIDENT_NOT_VALIDATE'), decide(t('INCIDENT_NOT_VALIDATED'), { isValid: false }))}
              <PvButton title={t('INCIDENT_VALIDATE')} onPress={decide(t('INCIDENT_VALIDATED'), { isValid: true })} />
            </>
          )
        );
      case IncidentStatus.OnGoing: {
        const isExpected = Object.values(state.intervention ?? []).some(({ active }) => active);
        return (
          <>
            {canSchedule && renderSecondary(t('ADD_INTERVENTION'), intervene(false))}
            {canSchedule && isExpected && renderSecondary(t('CANCEL_INTERVENTION'), intervene(true))}
            {canValidate && renderSecondary(t('ADD_NOTE'), write(true))}
            {canValidate && renderSecondary(t('ADD_QUOTE'), write(false))}
            {canSolve && <SolveButton incident={incident} onPress={decide(t('SOLVED_INCIDENT'), { solved: true })} />}
          </>
        );
      }
      case IncidentStatus.Solved:
      case IncidentStatus.NotValidated:
        return renderOutlined(t('REOPEN'), decide(t('REOPEN_INCIDENT'), { reopen: true }));
      default:
        return null;
    }
  };
  const buttons = renderForStatus();
  return buttons ? <View style={styles.buttons}>{buttons}</View> : null;
};

const styles = StyleSheet.create({
  buttons: { gap: wx(12), padding: wx(16) },
  secondary: { borderColor: color.outline.iconSecondaryGray },
  solved: { backgroundColor: color.status.green, borderColor: color.status.green },
  // Filled: the usual disabled look is that of the buttons above, which can be pressed.
  unsolvable: { backgroundColor: color.inactive, borderColor: color.inactive },
});
