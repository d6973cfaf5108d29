import { StyleSheet } from 'react-native';
import { PvErrorBox } from '~/components/PvErrorBox';
import { device } from '~/platform/device';

/** On iPhones it lies over the top of the screen, elsewhere it moves the screen down. */
const getPosition = () => (device.platform === 'ios' ? 'absolute' : 'relative');

/** Why something failed at the concierge. */
export const ErrorStrip = ({ text }: { text?: string }) => (
  <PvErrorBox text={text} boxStyle={[styles.strip, { position: getPosition() }]} />
);

const styles = StyleSheet.create({ strip: { top: 0, width: '100%', zIndex: 1 } });
