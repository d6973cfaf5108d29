import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

/** One component in one state, under the name of that state. */
export const Case = ({ name, children }: { name: string; children: ReactNode }) => (
  <View style={styles.case}>
    <Text style={styles.name}>{name}</Text>
    {children}
  </View>
);

const styles = StyleSheet.create({
  case: { marginBottom: 12 },
  name: { marginBottom: 4, fontSize: 10, color: '#5e23db' },
});
