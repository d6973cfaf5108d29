import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { PvUserAvatar } from '~/components/PvUserAvatar';
import { Condo, useCondo } from '~/core/buildings';
import { getUserName } from '~/core/people';
import type { UserAttendanceFragment } from '~/graphql';
import { getStatusTranslation } from '~/server/attendance';
import { useIsFavorite } from '~/server/usersService';
import { color, gStyles, IS_IOS, wx } from '~/theme';
import { t } from '~/translations';
import { shortenStatus } from '../attendanceRules';
import { useSharedAttendance } from '../Context/sharedAttendance';
import { getColleagueStatus, getPresenceText } from '../colleagueRules';
import { AttendanceStatusImage } from './AttendanceStatusImage';

interface AttendanceCardProps {
  item: UserAttendanceFragment;
  /** Whether the user may see the colleague's booking. */
  canOpen: boolean;
  goToReservation: (reservationId: string) => void;
}

/** A colleague, and where they are on the day. */
export const AttendanceCard = memo(({ item, canOpen, goToReservation }: AttendanceCardProps) => {
  const { id: condoId } = useCondo();
  const [isFavorite] = useIsFavorite(item._id);
  const presence = getPresenceText(item, { condoId, getCondoName: (id) => Condo.get(id).name });
  const statusList = useSharedAttendance('entityStatusList');
  const statusNames = (item.attendance?.statusList ?? []).map((status) =>
    getStatusTranslation(shortenStatus(status, condoId), statusList),
  );
  const reservationId = item.attendance?.reservation?._id;
  const line = <PvText title={presence} numberOfLines={2} style={gStyles.text.gray12} />;
  return (
    <View style={styles.row}>
      <PvUserAvatar message forUser={{ ...item, avatar: item.avatar ?? undefined }} section="users" />
      <View style={styles.texts}>
        <View style={styles.name}>
          <PvText
            title={getUserName(item)}
            numberOfLines={1}
            style={[gStyles.text.bold14, gStyles.utils.flexShrink1]}
          />
          {isFavorite && <PvImage name="starFull" size={wx(16)} aria-label={t('FAVORITE')} />}
        </View>
        {presence && canOpen && reservationId ? (
          <PvTouchable role="link" onPress={() => goToReservation(reservationId)} style={styles.link}>
            {line}
          </PvTouchable>
        ) : (
          presence !== '' && line
        )}
      </View>
      <View accessible={IS_IOS} role="img" aria-label={statusNames.join(', ')}>
        <AttendanceStatusImage attendance={getColleagueStatus(item)} />
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: wx(12),
    minHeight: wx(64),
    paddingHorizontal: wx(16),
    paddingVertical: wx(8),
    borderBottomWidth: 1,
    borderColor: color.cardBorder,
    backgroundColor: color.mainBackground,
  },
  texts: { flex: 1, gap: wx(2) },
  name: { flexDirection: 'row', alignItems: 'center', gap: wx(4) },
  link: { minHeight: 44, justifyContent: 'center', marginVertical: -8 },
});
