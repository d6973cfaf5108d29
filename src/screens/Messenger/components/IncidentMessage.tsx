import { StyleSheet, View } from 'react-native';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { PvUserAvatar } from '~/components/PvUserAvatar';
import { useCondoColors, usePermission, useUser } from '~/core/buildings';
import { getTextColor } from '~/core/colors';
import type { ScreenProps } from '~/navigation/types';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { bubbleStyles } from './bubbleStyles';
import { MessageTime } from './MessageTime';

interface IncidentMessageProps extends Pick<ScreenProps, 'push'> {
  incidentId?: string;
  condoId?: string;
  createdAt?: Date;
}

/** The managers' automatic reply, which leads occupants to their incident. */
export const IncidentMessage = ({ incidentId, condoId, createdAt = new Date(0), push }: IncidentMessageProps) => {
  const { role } = useUser();
  const { primary } = useCondoColors();
  const seesIncidents = usePermission('incident.see', condoId);
  if (!seesIncidents || (role === 'manager' && incidentId)) return null;
  const open = () => push({ screen: 'incidents.detail', passProps: { incidentId, fromMessenger: true } });
  return (
    <View role="article" style={styles.message}>
      <View style={bubbleStyles.row}>
        <PvUserAvatar message showOnlineStatus disableContactBtn forUser={t('MANAGER')} />
        <PvTouchable
          disabled={!incidentId || role !== 'occupant'}
          onPress={open}
          style={[bubbleStyles.bubble, bubbleStyles.pointsLeft, styles.bubble]}
        >
          <PvText bold title={t('MANAGER')} style={{ color: getTextColor(primary) }} />
          <PvText title={t('CHECK_INCIDENT')} style={gStyles.text.underlined} />
        </PvTouchable>
      </View>
      <MessageTime date={createdAt} />
    </View>
  );
};

const styles = StyleSheet.create({
  message: { alignItems: 'flex-start', paddingHorizontal: wx(16), paddingBottom: wx(16) },
  bubble: { ...gStyles.border.bordered, backgroundColor: color.background.white },
});
