import { StyleSheet, View } from 'react-native';
import { PvSlider } from '~/components/PvSlider';
import { PvText } from '~/components/PvText';
import { gStyles, wx } from '~/theme';
import { toNumber } from '../comfortRules';

interface PercentSliderProps {
  label: string;
  value: string;
  step: number;
  onMove: (value: string) => void;
  onRelease: (percent: number) => void;
}

/** A slider with its value beside it, which follows the finger. */
export const PercentSlider = ({ label, value, step, onMove, onRelease }: PercentSliderProps) => (
  <View style={styles.row}>
    <View style={gStyles.utils.flex1}>
      <PvSlider
        aria-label={label}
        interval={[toNumber(value)]}
        min={0}
        max={100}
        step={step}
        circleSize={28}
        barSize={6}
        onChange={([percent]) => onMove(`${percent}`)}
        onReleaseChange={([percent = 0]) => {
          onMove(`${percent}`);
          onRelease(percent);
        }}
      />
    </View>
    <PvText title={`${value}%`} style={[gStyles.text.bold16, styles.value]} />
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: wx(16) },
  value: { minWidth: wx(48), textAlign: 'right' },
});
