import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { DovraFlatlist } from '~/components/DovraFlatlist';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { DEFAULT_MONITOR_MAX, MeteorMonitor, type TrafficBucket, usePerfMonitor } from '~/server/trafficMonitor';
import { color, gStyles, wx } from '~/theme';

const getTone = (size: number) => ({ color: size > DEFAULT_MONITOR_MAX ? color.status.red : color.status.green });

interface SecondProps {
  second: TrafficBucket;
  isOpen: boolean;
  onPress: () => void;
}

const Second = ({ second: { total, values }, isOpen, onPress }: SecondProps) => {
  const tone = getTone(total);
  return (
    <PvTouchable style={styles.second} onPress={onPress} aria-expanded={isOpen}>
      <View style={styles.figures}>
        <View style={gStyles.utils.flexRow}>
          <PvText style={gStyles.text.regular12} title="Total Data: " />
          <PvText style={[gStyles.text.regular12, tone]} title={`${total}`} />
        </View>
        <View style={styles.toggle}>
          <PvText style={gStyles.text.regular12} title="Details" />
          <PvImage name={isOpen ? 'chevronUp' : 'chevronDown'} size={20} style={gStyles.ml8} />
        </View>
        {isOpen &&
          Object.entries(values).map(([key, size]) => (
            <View key={key} style={gStyles.utils.flexRow}>
              <PvText style={[gStyles.text.regular12, gStyles.utils.flex1]} title={key} />
              <PvText style={[gStyles.text.regular12, gStyles.utils.flex1, getTone(size)]} title={`${size}`} />
            </View>
          ))}
      </View>
      <View style={[styles.verdict, { borderColor: tone.color }]}>
        <PvImage name={total > DEFAULT_MONITOR_MAX ? 'warning' : 'tickGreen'} size={30} />
      </View>
    </PvTouchable>
  );
};

/** Every second in which there was traffic; one at a time shows what it was made of. */
export const TrafficList = () => {
  const [open, setOpen] = useState<TrafficBucket>();
  usePerfMonitor(); // draws the list again each second
  return (
    <DovraFlatlist
      data={MeteorMonitor.PerformanceData}
      extraData={open}
      empty={{ title: 'All good!', style: { marginTop: wx(24) } }}
      renderItem={({ item }) => (
        <Second second={item} isOpen={item === open} onPress={() => setOpen(item === open ? undefined : item)} />
      )}
    />
  );
};

const styles = StyleSheet.create({
  second: { flexDirection: 'row', alignItems: 'center', borderBottomWidth: 1, borderColor: color.cardBorder },
  figures: { flex: 1, paddingLeft: wx(8), paddingVertical: wx(8) },
  toggle: { flexDirection: 'row', alignItems: 'center', marginTop: wx(16) },
  verdict: { alignSelf: 'stretch', justifyContent: 'center', paddingRight: wx(8), borderRightWidth: wx(5) },
});
