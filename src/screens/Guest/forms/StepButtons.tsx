import { Children, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { gStyles, wx } from '~/theme';

/** The way back and the way on, side by side. */
export const StepButtons = ({ children }: { children: ReactNode }) => (
  <View style={styles.row}>
    {Children.map(children, (button) => button && <View style={gStyles.utils.flex1}>{button}</View>)}
  </View>
);

const styles = StyleSheet.create({ row: { flexDirection: 'row', gap: wx(16) } });
