import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { PvSpinner } from '~/components/PvSpinner';
import { useUser } from '~/core/buildings';
import { Covered } from '~/platform/layers';
import { color } from '~/theme';
import { PvNoInternet } from './gates/PvNoInternet';
import { SignupSuccess } from './gates/SignupSuccess';

interface Props {
  onlineMeteor: boolean;
  /** Without a network; not of screens that stay usable then. */
  isCutOff: boolean;
  onRetry: () => void;
  children: ReactNode;
}

/** Lies over a screen that can't be used now, and keeps it as it is: a half-filled form outlives a short loss. */
export const ConnectionGate = ({ onlineMeteor, isCutOff, onRetry, children }: Props) => {
  const isPending = useUser().pending;
  const gate =
    (!onlineMeteor && <PvSpinner visible />) ||
    (isPending && <SignupSuccess fromLogin />) ||
    (isCutOff && <PvNoInternet onRetry={onRetry} />);
  return (
    <View style={styles.screen}>
      <Covered isCovered={Boolean(gate)}>{children}</Covered>
      {gate ? <View style={styles.gate}>{gate}</View> : null}
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1 },
  gate: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0, backgroundColor: color.mainBackground },
});
