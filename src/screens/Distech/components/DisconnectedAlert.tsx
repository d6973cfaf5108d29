/*
 * Tells which room was lost and offers to reconnect or to give up. It holds no state and touches
 * no connection: both buttons only call back, and whoever shows the alert has to close it and do
 * the work.
 */
import { StyleSheet, View } from 'react-native';
import { AlertButton } from '~/components/PvAlert';
import { PvText } from '~/components/PvText';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import type { ControllerDevice } from '../link/bleEvent';
import { getRoomName } from '../roomFunctions';

interface Props {
  /**
   * Supplies only the room's name for the heading.
   */
  device: ControllerDevice;
  onReconnect: () => void;
  onCancel: () => void;
}

/** The body of the alert after the link to a room was lost. */
export const DisconnectedAlert = ({ device, onReconnect, onCancel }: Props) => (
  <View>
    <View style={styles.words}>
      <PvText
        role="heading"
        title={`${t('DISCONNECTED_FROM')}${getRoomName(device)}`}
        style={[gStyles.text.bold16, gStyles.text.center]}
      />
      <PvText title={t('RECONNECT_MSG')} style={[gStyles.text.regular14, gStyles.text.center]} />
    </View>
    <AlertButton title={t('RECONNECT')} onPress={onReconnect} />
    <AlertButton title={t('CANCEL')} color={color.status.red} onPress={onCancel} />
  </View>
);

const styles = StyleSheet.create({
  words: { gap: wx(16), padding: wx(16) },
});
