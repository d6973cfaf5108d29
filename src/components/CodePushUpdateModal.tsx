import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useCodePushStatusText } from '~/core/updates';
import { color, gStyles, IS_IOS, wx } from '~/theme';
import { Overlay } from './Overlay';
import { PvSpinner } from './PvSpinner';
import { PvText } from './PvText';

/** iOS opens a modal only after the alert before it is gone. */
const alertTime = IS_IOS ? 500 : 0;

/** Covers the application while an update that the user has asked for is downloaded. */
export const CodePushUpdateModal = ({ visible }: { visible: boolean }) => {
  const text = useCodePushStatusText();
  const isKnown = text !== null;
  const [isReady, setIsReady] = useState(false);
  useEffect(() => {
    if (!isKnown) return;
    const timer = setTimeout(() => setIsReady(true), alertTime);
    return () => clearTimeout(timer);
  }, [isKnown]);
  if (!visible || !text || !isReady) return null;
  return (
    <Overlay visible aria-label={text}>
      <View style={styles.backdrop} role="status">
        <PvSpinner visible isRelative containerStyle={styles.spinner} />
        <PvText title={text} style={gStyles.text.boldWhite14} />
      </View>
    </Overlay>
  );
};

const styles = StyleSheet.create({
  backdrop: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: wx(16),
    backgroundColor: color.blackAlpha,
  },
  spinner: { flex: 0 },
});
