import { ActivityIndicator, StyleSheet } from 'react-native';
import { LiveView } from '~/components/LiveView';
import { Overlay } from '~/components/Overlay';
import { PvText } from '~/components/PvText';
import { color, gStyles, wx } from '~/theme';

/** Covers the whole screen while something is sent; the phone's own way back waits too. */
export const SendingOverlay = ({ text, visible }: { text: string; visible: boolean }) => (
  <Overlay aria-label={text} visible={visible} onRequestClose={() => undefined}>
    <LiveView role="alert" text={text} style={styles.veil}>
      <ActivityIndicator size="large" color={color.text.whiteText} />
      <PvText title={text} style={gStyles.text.boldWhite16} />
    </LiveView>
  </Overlay>
);

const styles = StyleSheet.create({
  veil: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: wx(16),
    padding: wx(24),
    backgroundColor: color.blackAlpha8,
  },
});
