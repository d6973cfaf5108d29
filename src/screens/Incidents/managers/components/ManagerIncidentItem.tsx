import { StyleSheet, View } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { DateFormat, getLocalDate } from '~/core/dates';
import { pushScreen } from '~/navigation/operations';
import { color, gStyles, wx } from '~/theme';
import { type Incident, IncidentStatus } from '../../incident';
import { getLocation, incidentTitleFromStatus } from '../../incidentDisplayHelpers';
import { isUrgentPriority } from '../../incidentReferences';

interface ManagerIncidentItemProps {
  incident: Incident;
  incidentType: string;
  incidentZone: string;
  priority: string;
  condoName: string;
}

const isOpen = ({ state }: Incident) =>
  state?.status !== IncidentStatus.Solved && state?.status !== IncidentStatus.NotValidated;

/** An incident in a column of the managers' board. */
export const ManagerIncidentItem = ({
  incident,
  incidentType,
  incidentZone,
  priority,
  condoName,
}: ManagerIncidentItemProps) => {
  const { _id: incidentId, info, createdAt, state } = incident;
  const isUrgent = isOpen(incident) && isUrgentPriority(info?.priority, priority);
  const title = incidentTitleFromStatus(state?.status);
  return (
    <PvTouchable
      onPress={() => pushScreen({ screen: 'incidents.detail', title, passProps: { incidentId } })}
      style={styles.row}
    >
      <View style={styles.sign}>
        {isUrgent && <PvImage name="alertFilled" size={wx(24)} color={color.status.red} aria-label={priority} />}
      </View>
      <View style={styles.texts}>
        <View style={styles.firstLine}>
          <PvText title={incidentType} numberOfLines={1} style={styles.type} />
          <PvText title={getLocalDate(createdAt, DateFormat.DATE)} style={gStyles.text.gray12} />
        </View>
        <PvText title={condoName} numberOfLines={1} style={gStyles.text.gray14} />
        <PvText title={getLocation(incidentZone, info?.location)} numberOfLines={1} style={gStyles.text.gray14} />
        <PvText title={info?.title} numberOfLines={2} style={gStyles.text.regular14} />
      </View>
    </PvTouchable>
  );
};

const styles = StyleSheet.create({
  row: { ...gStyles.border.bottom, flexDirection: 'row', paddingVertical: wx(12), paddingRight: wx(16) },
  sign: { width: wx(24), marginHorizontal: wx(8) },
  texts: { flex: 1, gap: wx(2) },
  firstLine: { flexDirection: 'row', alignItems: 'baseline', gap: wx(8) },
  type: { ...gStyles.text.bold14, flex: 1 },
});
