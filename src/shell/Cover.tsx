import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Covered } from '~/platform/layers';
import { color } from '~/theme';

interface Props {
  /** Nothing while what lies below can be used. */
  by: ReactNode;
  children: ReactNode;
}

/** Lies over what can't be used now, and keeps it as it is: a half-filled form outlives a short loss. */
export const Cover = ({ by, children }: Props) => (
  <View style={styles.content}>
    <Covered isCovered={Boolean(by)}>{children}</Covered>
    {by ? <View style={styles.cover}>{by}</View> : null}
  </View>
);

const styles = StyleSheet.create({
  content: { flex: 1 },
  cover: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0, backgroundColor: color.mainBackground },
});
