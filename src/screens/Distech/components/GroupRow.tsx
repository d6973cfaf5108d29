import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { PvText } from '~/components/PvText';
import { gStyles, wx } from '~/theme';

interface Props {
  name: string;
  /** What it is set to. */
  value?: string;
  /** The main control, between its two ends. */
  control: ReactNode;
  children?: ReactNode;
}

/** A group of lights or blinds, with its controls. */
export const GroupRow = ({ name, value, control, children }: Props) => (
  <View style={styles.row}>
    <View style={styles.line}>
      <PvText bold title={name} style={gStyles.utils.flex1} />
      {value !== undefined && <PvText title={value} style={gStyles.text.regular14} />}
    </View>
    <View style={styles.line}>{control}</View>
    {children}
  </View>
);

const styles = StyleSheet.create({
  row: { ...gStyles.border.bottom, gap: wx(8), padding: wx(16) },
  line: { flexDirection: 'row', alignItems: 'center', gap: wx(8) },
});
