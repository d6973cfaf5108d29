import { StyleSheet, Text } from 'react-native';
import { color, hx } from '~/theme';
import { LiveView } from './LiveView';
import { PvImage } from './PvImage';

/** Lies over a screen while the device has no network. */
export const PvStatusBanner = () => (
  <LiveView role="status" text="offline" style={styles.banner}>
    <PvImage name="tabbarIncident" size={20} color={color.text.primary} style={styles.icon} />
    <Text style={styles.text}>offline</Text>
  </LiveView>
);

const styles = StyleSheet.create({
  banner: {
    position: 'absolute',
    flexDirection: 'row',
    alignItems: 'center',
    width: '100%',
    backgroundColor: color.background.gray,
    paddingVertical: hx(5),
  },
  icon: { marginLeft: 10 },
  text: { flex: 1, marginHorizontal: 7, marginTop: 1, textAlign: 'left', color: color.text.primary },
});
