import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { useCondo, usePermission } from '~/core/buildings';
import { dayStringToDate } from '~/core/dates';
import { useToday } from '~/core/hooks';
import { useMyAttendanceConfigQuery } from '~/graphql';
import { getEntityStatusList, useAttendance } from '~/server/attendance';
import { useCurrentCompany } from '~/server/companyService';
import { Meteor } from '~/server/meteor';
import { color, gStyles, wx } from '~/theme';
import { PvImage } from '../PvImage';
import { PvText } from '../PvText';
import { describeAttendance } from './attendanceItems';

interface DovraAttendanceStatusProps {
  /** The building whose attendance counts. */
  condoId?: string | null;
  /** The logged user unless told otherwise. */
  userId?: string;
  /** In design points. */
  iconSize?: number;
  style?: StyleProp<ViewStyle>;
}

type Badge = DovraAttendanceStatusProps & { companyId: string; userId: string };

const AttendanceBadge = ({ companyId, condoId, userId, iconSize = 16, style }: Badge) => {
  const condo = useCondo();
  const { data, dataState } = useMyAttendanceConfigQuery({ variables: { companyId } });
  const configured = dataState === 'complete' ? data.query?.statusList : undefined;
  const today = useToday();
  const [record] = useAttendance(condoId ?? '', userId, today);
  const items = describeAttendance(record?.attendances ?? [], {
    condoId: condo.id,
    weekday: dayStringToDate(today).getDay(),
    workingDays: condo.workingDays,
    statusList: getEntityStatusList(configured ?? [], condo.id, true),
  });
  return (
    <View style={style}>
      {items.map(({ text, emoji, isOff }, place) => (
        <View key={place === 0 ? 'morning' : 'afternoon'} style={[styles.row, place > 0 && gStyles.mt4]}>
          {isOff && <View style={styles.off} />}
          {!isOff && !emoji && <PvImage name="attendance-undeclared" size={wx(iconSize)} />}
          {emoji && <Text style={styles.emoji}>{emoji}</Text>}
          <PvText title={text} numberOfLines={1} style={[gStyles.text.gray14, gStyles.utils.flexShrink1]} />
        </View>
      ))}
    </View>
  );
};

/** Where somebody is today, for colleagues with a company of their own. */
const DovraAttendanceStatus = ({ userId = Meteor.userId, ...props }: DovraAttendanceStatusProps) => {
  const [companyId] = useCurrentCompany();
  const maySee = usePermission('attendance.see');
  return companyId && maySee && userId ? <AttendanceBadge {...props} companyId={companyId} userId={userId} /> : null;
};
export default DovraAttendanceStatus;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: wx(8) },
  off: { width: wx(16), height: wx(16), borderWidth: 1, borderColor: color.cardBorder, borderRadius: wx(4) },
  emoji: { fontSize: wx(16) },
});
