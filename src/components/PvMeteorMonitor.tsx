import { StyleSheet, View } from 'react-native';
import { showModal } from '~/navigation/operations';
import {
  DEFAULT_MONITOR_MAX,
  useDirectStreamMonitor,
  useMeteorThrottlerDelay,
  usePerfMonitor,
} from '~/server/trafficMonitor';
import { color, IPHONE_X_BASEL, wx } from '~/theme';
import { t } from '~/translations';
import { PvImage } from './PvImage';
import { PvText } from './PvText';
import { PvTouchable, touchArea } from './PvTouchable';

interface Props {
  /** How the screen below is presented. */
  type: string;
  idScreen: string;
}

const monitorScreen = 'modal.perfSecuMonitor';
/** The usual delays of a slowed connection, in milliseconds. */
const paces: Record<number, string> = { 2500: '🐢', 5000: '🐌' };

/** For developers, over every screen: how slow the realtime connection is made, and whether its traffic is too much. */
export const PvMeteorMonitor = ({ type, idScreen }: Props) => {
  const isOverModal = type === 'modal' || type === 'screenModal';
  const isTooMuch = usePerfMonitor().some(({ total }) => total > DEFAULT_MONITOR_MAX);
  const hasRefusals = useDirectStreamMonitor().length > 0;
  const pace = paces[useMeteorThrottlerDelay()] ?? '🐆';
  return (
    <View style={[styles.overlay, { top: isOverModal ? wx(10) : IPHONE_X_BASEL + wx(25) }]}>
      <View style={styles.strip}>
        <PvText title={pace} style={styles.pace} />
        <PvTouchable
          style={[styles.traffic, touchArea(wx(20))]}
          disabled={idScreen === monitorScreen}
          onPress={() => showModal({ screen: monitorScreen })}
          aria-label={t('PERF_SEC_MONITOR')}
        >
          <View style={[styles.dot, { backgroundColor: isTooMuch ? '#fa3939' : '#0bb52a' }]} />
          {hasRefusals && <PvImage name="reportIcon" size={20} />}
        </PvTouchable>
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  overlay: { position: 'absolute', left: 0, right: 0, height: 0, zIndex: 900, alignItems: 'center' },
  strip: {
    width: wx(230),
    flexDirection: 'row',
    justifyContent: 'space-between',
    backgroundColor: color.shadowColor,
  },
  pace: { fontSize: 20, width: 20, height: 20, lineHeight: 20 },
  traffic: { flexDirection: 'row' },
  dot: { width: wx(20), height: wx(20), borderRadius: wx(15) },
});
