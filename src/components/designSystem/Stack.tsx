import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { radius, space } from '~/theme/design';

/** Rows in one block, with the page showing between them as thin lines. */
export const Stack = ({ children }: { children?: ReactNode }) => <View style={styles.column}>{children}</View>;

/** The same look for pages that draw the block themselves. */
export const StackLayout = { gap: space('thin'), borderRadius: radius('m'), overflow: 'hidden' } as const;

const styles = StyleSheet.create({ column: { flex: 1, ...StackLayout } });
