import { StyleSheet, View } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { PvStatus } from '~/components/PvStatus';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { DateFormat, getLocalDate } from '~/core/dates';
import { isRawUrl } from '~/core/files';
import { capitalize, subStr } from '~/core/texts';
import { pushScreen } from '~/navigation/operations';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { type Incident, IncidentStatus } from '../../incident';

const onHold = { label: 'ON_HOLD', color: color.status.toValidate } as const;
const statuses = {
  [IncidentStatus.ToValidate]: onHold,
  [IncidentStatus.OnGoing]: { label: 'ON_GOING', color: color.status.yellow },
  [IncidentStatus.Solved]: { label: 'SOLVED', color: color.status.green },
  [IncidentStatus.NotValidated]: { label: 'NOT_VALIDATED', color: color.status.red },
} as const;

interface IncidentListItemProps {
  data: Incident;
  incidentTypeLabel: string;
  incidentTypePicto?: string;
  incidentZone: string;
}

/** An incident as its occupants see it in their list. */
export const IncidentListItem = ({
  data,
  incidentTypeLabel,
  incidentTypePicto,
  incidentZone,
}: IncidentListItemProps) => {
  const { _id: incidentId, info, createdAt, state } = data;
  const status = statuses[state?.status ?? IncidentStatus.ToValidate] ?? onHold;
  return (
    <PvTouchable
      onPress={() => pushScreen({ screen: 'incidents.detail', passProps: { incidentId } })}
      style={styles.row}
    >
      <View style={styles.sign}>
        {incidentTypePicto ? (
          <PvImage name={incidentTypePicto} isRawUrl={isRawUrl(incidentTypePicto)} size={wx(24)} />
        ) : null}
      </View>
      <View style={styles.texts}>
        <View style={styles.firstLine}>
          <PvText title={capitalize(subStr(info?.title, 30))} numberOfLines={1} style={styles.title} />
          <PvText title={getLocalDate(createdAt, DateFormat.DATE)} style={gStyles.text.gray12} />
        </View>
        <PvText title={`${incidentTypeLabel} • ${incidentZone}`} numberOfLines={1} style={gStyles.text.regular14} />
        {info?.comment ? <PvText title={info.comment} numberOfLines={2} style={gStyles.text.gray14} /> : null}
        <PvStatus text={t(status.label)} color={status.color} containerStyle={styles.status} textStyle={styles.label} />
      </View>
      <PvImage name="chevron" size={wx(24)} />
    </PvTouchable>
  );
};

const styles = StyleSheet.create({
  row: {
    ...gStyles.border.bottom,
    flexDirection: 'row',
    alignItems: 'center',
    paddingVertical: wx(16),
    paddingLeft: wx(16),
    paddingRight: wx(8),
  },
  sign: { alignSelf: 'flex-start', width: wx(24), marginRight: wx(16) },
  texts: { flex: 1, gap: wx(4), marginRight: wx(4) },
  firstLine: { flexDirection: 'row', alignItems: 'baseline', gap: wx(8) },
  title: { ...gStyles.text.bold16, flex: 1 },
  status: { marginTop: wx(4) },
  label: { textTransform: 'uppercase' },
});
