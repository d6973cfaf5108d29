import { StyleSheet, View } from 'react-native';
import { color, IS_IOS, wx } from '~/theme';

const bars = [1, 2, 3, 4, 5];

interface Props {
  /** From 0 to 5. */
  level: number;
  /** Whose signal it is. */
  label: string;
}

export const SignalBars = ({ level, label }: Props) => (
  <View
    accessible={IS_IOS}
    style={styles.bars}
    role="meter"
    aria-label={label}
    aria-valuemin={0}
    aria-valuemax={5}
    aria-valuenow={level}
  >
    {bars.map((bar) => (
      <View
        key={bar}
        style={[
          styles.bar,
          { height: wx(3.5 * bar), backgroundColor: level >= bar ? color.blueAlpha : color.lightBlue },
        ]}
      />
    ))}
  </View>
);

const styles = StyleSheet.create({
  bars: { flexDirection: 'row', alignItems: 'flex-end' },
  bar: { width: wx(4), marginHorizontal: wx(1) },
});
