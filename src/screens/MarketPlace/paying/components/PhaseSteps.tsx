import { StyleSheet, View } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { useCondoColors } from '~/core/buildings';
import { getToneOn } from '~/core/colors';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';

type State = 'done' | 'current' | 'coming';

const Step = ({ name, state }: { name: string; state: State }) => {
  const { primary } = useCondoColors();
  return (
    <View style={styles.step} aria-current={state === 'current' ? 'step' : undefined}>
      <View style={[styles.mark, { backgroundColor: state === 'coming' ? color.inactive : primary }]}>
        {state === 'done' && <PvImage name="tick" size={wx(12)} color={getToneOn(primary)} />}
        {state === 'current' && <View style={[styles.dot, { backgroundColor: getToneOn(primary) }]} />}
      </View>
      <PvText title={name} style={state === 'current' ? gStyles.text.bold12 : gStyles.text.gray12} />
    </View>
  );
};

/** How far a basket is of which something is only booked, and the rest is paid here. */
export const PhaseSteps = ({ isBook }: { isBook: boolean }) => (
  <View style={styles.row}>
    <Step name={t('BOOK')} state={isBook ? 'current' : 'done'} />
    <View style={styles.line} />
    <Step name={t('PAY')} state={isBook ? 'coming' : 'current'} />
  </View>
);

const markSize = wx(24);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center', paddingVertical: wx(16) },
  step: { alignItems: 'center', gap: wx(4), width: wx(72) },
  mark: { ...gStyles.utils.flexCenter, width: markSize, height: markSize, borderRadius: markSize },
  dot: { width: wx(8), height: wx(8), borderRadius: wx(8) },
  line: {
    width: wx(80),
    height: 2,
    marginTop: markSize / 2 - 1,
    marginHorizontal: wx(-16),
    backgroundColor: color.inactive,
  },
});
