import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { Overlay } from '~/components/Overlay';
import { PvText } from '~/components/PvText';
import { color, gStyles, wx } from '~/theme';

/** Covers the whole screen while something is sent; the phone's own way back waits too. */
export const SendingOverlay = ({ text, visible }: { text: string; visible: boolean }) => (
  <Overlay visible={visible} onRequestClose={() => undefined}>
    <View style={styles.veil} role="alert">
      <ActivityIndicator size="large" color={color.text.whiteText} />
      <PvText title={text} style={gStyles.text.boldWhite16} />
    </View>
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
