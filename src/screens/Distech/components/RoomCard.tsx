/*
 * Shows a found room as a card to press, with its name and a line with icon and label for each
 * function that `getRoomFunctions` returns. Pressing only calls `onPress`; the parent starts the
 * connection and reports it back through `isConnecting`.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { useCondoColors } from '~/core/buildings';
import { color, gStyles, wx } from '~/theme';
import type { ControllerDevice } from '../link/bleEvent';
import { getFunctionLabel, getRoomFunctions, getRoomName } from '../roomFunctions';

interface Props {
  room: ControllerDevice;
  /**
   * While true, the card can't be pressed again and a spinner stands beside the name.
   */
  isConnecting: boolean;
  onPress: () => void;
}

/** A room near the phone, with what can be set there. */
export const RoomCard = ({ room, isConnecting, onPress }: Props) => {
  const { primary } = useCondoColors();
  return (
    <PvTouchable disabled={isConnecting} aria-busy={isConnecting} onPress={onPress} style={styles.card}>
      <View style={styles.row}>
        <PvText bold title={getRoomName(room)} style={gStyles.utils.flex1} />
        {isConnecting && <ActivityIndicator color={primary} />}
      </View>
      {getRoomFunctions(room, ['light', 'temp', 'blinds', 'fan']).map((name) => (
        <View key={name} style={styles.row}>
          <PvImage name={name} size={wx(24)} />
          <PvText title={getFunctionLabel(name)} style={gStyles.text.regular14} />
        </View>
      ))}
    </PvTouchable>
  );
};

const styles = StyleSheet.create({
  card: {
    ...gStyles.utils.borderShadow,
    gap: wx(8),
    marginHorizontal: wx(16),
    marginVertical: wx(8),
    padding: wx(16),
    borderRadius: wx(8),
    backgroundColor: color.background.white,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: wx(8) },
});
