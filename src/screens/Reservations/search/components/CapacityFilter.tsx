import type { RefObject } from 'react';
import { type ScrollViewInstance, StyleSheet, View } from 'react-native';
import { PvSlider } from '~/components/PvSlider';
import { PvText } from '~/components/PvText';
import type { ResourceFilterCriteria } from '~/screens/Booking';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';

interface CapacityFilterProps {
  /** The seats of the building's largest resource. */
  max: number;
  capacity: ResourceFilterCriteria['capacity'];
  scroll: RefObject<ScrollViewInstance | null>;
  onChange: (capacity: { min?: number; max?: number }) => void;
}

/** For how many people. */
export const CapacityFilter = ({ max, capacity, scroll, onChange }: CapacityFilterProps) => {
  const [low, high] = [capacity?.min ?? 0, capacity?.max ?? max];
  const title = t('RESERVATION__CAPACITY_TITLE');
  return (
    <View style={styles.section}>
      <View style={styles.line}>
        <PvText role="heading" title={title} style={gStyles.text.bold14} />
        <PvText title={`${low} - ${high} ${t('PEOPLE', { count: high })}`} style={gStyles.text.regular14} />
      </View>
      <PvSlider
        aria-label={[`${title} (min.)`, `${title} (max.)`]}
        interval={[low, high]}
        min={0}
        max={max}
        circleSize={wx(24)}
        barSize={wx(8)}
        scrollViewRef={scroll}
        onChange={([min, most]) => onChange({ min, max: most })}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  section: { ...gStyles.pv8h16, gap: wx(8) },
  line: { flexDirection: 'row', justifyContent: 'space-between' },
});
