import { useEffect, useState } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import { useCondoColors } from '~/core/buildings';
import { useProgress } from '~/core/state/useProgress';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { LiveView } from './LiveView';
import { PvText } from './PvText';

const messages = {
  video: ['UPLOADING_ALERT', 'VIDEO_PROCESSING'],
  card: ['UPLOADING_VIRTUAL_CARD', 'VIRTUAL_CARD_PROCESSING'],
  file: ['UPLOADING_IMAGE', 'FILE_PROCESSING'],
} as const;

const kindOf = (label = 'video'): keyof typeof messages => {
  if (label === 'card') return 'card';
  return /^video(\/|$)/i.test(label) ? 'video' : 'file';
};

/** Some report percents instead of a fraction. */
const toFraction = (progress: number) => (progress > 1 || progress < 0 ? progress / 100 : progress);

const dotTime = 500;
const endTime = 2000;
const processingTime = 8000;

/** Running, then for a while the word that the server works on it. */
const usePhase = ({ progress, inProgress }: ReturnType<typeof useProgress>) => {
  const [phase, setPhase] = useState<'hidden' | 'running' | 'processing'>('hidden');
  useEffect(() => {
    if (inProgress) setPhase('running');
    if (progress !== 1) return;
    const end = setTimeout(() => setPhase((before) => (before === 'running' ? 'processing' : before)), endTime);
    const leave = setTimeout(() => setPhase('hidden'), endTime + processingTime);
    return () => {
      clearTimeout(end);
      clearTimeout(leave);
    };
  }, [progress, inProgress]);
  return phase;
};

const Dots = () => {
  const [count, setCount] = useState(0);
  useEffect(() => {
    const timer = setInterval(() => setCount((before) => (before + 1) % 4), dotTime);
    return () => clearInterval(timer);
  }, []);
  return <PvText title={'.'.repeat(count)} style={[gStyles.text.bold14, styles.dots]} aria-hidden />;
};

interface PvProgressBarProps {
  /** Takes its place in the layout instead of covering the top of its parent. */
  isRelative?: boolean;
}

/** Over the top of a screen: how far the running upload is. */
export const PvProgressBar = ({ isRelative }: PvProgressBarProps) => {
  const { primary } = useCondoColors();
  const record = useProgress();
  const phase = usePhase(record);
  if (phase === 'hidden') return null;

  const kind = kindOf(record.label);
  const [uploading, processing] = messages[kind];
  if (phase === 'processing') {
    return (
      <LiveView
        role="status"
        text={t(processing)}
        style={[styles.banner, !isRelative && styles.over, { borderBottomWidth: 2, borderColor: primary }]}
      >
        <PvText title={t(processing)} style={gStyles.text.bold14} />
      </LiveView>
    );
  }
  const percent = Math.round(toFraction(record.progress) * 100);
  return (
    <View role="status" style={[styles.banner, !isRelative && styles.over]}>
      <View style={styles.texts}>
        <PvText title={`${t(kind === 'card' ? 'UPDATE' : 'UPLOADING')} `} style={gStyles.text.bold14} />
        <Dots />
        <PvText
          title={t(uploading)}
          aria-live={Platform.OS === 'web' ? undefined : 'assertive'} // Android would say the whole strip at every dot
          style={[gStyles.text.gray12, styles.message]}
        />
      </View>
      <View accessible role="progressbar" aria-label={t(uploading)} aria-valuenow={percent} style={styles.track}>
        <View style={[styles.bar, { width: `${percent}%`, backgroundColor: primary }]} />
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  banner: {
    ...gStyles.pv8h16,
    ...gStyles.utils.borderShadow,
    backgroundColor: color.background.white,
  },
  over: { position: 'absolute', top: 0, right: 0, left: 0 },
  texts: { flexDirection: 'row', alignItems: 'center' },
  dots: { width: wx(14) },
  message: { flex: 1, marginLeft: wx(8), textAlign: 'right' },
  track: { height: 4, marginTop: wx(8), borderRadius: 2, backgroundColor: color.lightBlue },
  bar: { height: 4, borderRadius: 2 },
});
