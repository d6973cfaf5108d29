/*
 * Joins a slider to a text that shows its value. The value is held by the caller: `onMove` must
 * feed it back for the text to follow.
 */
import { StyleSheet, View } from 'react-native';
import { PvText } from '~/components/PvText';
import { ValueSlider } from '~/components/ValueSlider';
import { gStyles, wx } from '~/theme';
import { toNumber } from '../comfortRules';

interface PercentSliderProps {
  label: string;
  /**
   * A text, as measurements are; one that isn't a number puts the slider at 0.
   */
  value: string;
  step: number;
  /**
   * Gets a text such as "40", ready to become `value`, whereas `onRelease` gets the number 40 to
   * send.
   */
  onMove: (value: string) => void;
  onRelease: (percent: number) => void;
}

/** A slider with its value beside it, which follows the finger. */
export const PercentSlider = ({ label, value, step, onMove, onRelease }: PercentSliderProps) => (
  <View style={styles.row}>
    <ValueSlider
      label={label}
      value={toNumber(value)}
      step={step}
      onMove={(percent) => onMove(`${percent}`)}
      onRelease={onRelease}
    />
    <PvText title={`${value}%`} style={[gStyles.text.bold16, styles.value]} />
  </View>
);

/**
 * The minimum width and right alignment keep the slider's length steady between "5%" and "100%",
 * as long as the text fits.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: wx(16) },
  value: { minWidth: wx(48), textAlign: 'right' },
});
