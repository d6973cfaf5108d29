import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { PvText } from '~/components/PvText';
import { gStyles, wx } from '~/theme';

/** A fact with its name before it. */
export const InfoRow = ({ label, children }: { label: string; children: ReactNode }) => (
  <View style={styles.row}>
    <PvText title={label} style={gStyles.text.gray14} />
    {typeof children === 'string' ? <PvText title={children} style={styles.value} /> : children}
  </View>
);

const styles = StyleSheet.create({
  row: {
    ...gStyles.border.bottom,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: wx(16),
    minHeight: 44,
    paddingVertical: wx(8),
    marginHorizontal: wx(16),
  },
  value: { ...gStyles.text.regular14, flex: 1, textAlign: 'right' },
});
