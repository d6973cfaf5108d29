/*
 * Offers three delays for the traffic with the server as a group of radio buttons. The parent
 * holds the delay: `currentThrottle` marks one button, and a press on another passes its delay to
 * `toggleThrottle`.
 */
import { StyleSheet, View } from 'react-native';
import { PvHeader } from '~/components/PvHeader';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { gStyles, wx } from '~/theme';

/**
 * The delays are in milliseconds and have to differ, as they serve as keys and tell which button
 * is current. The label is what a screen reader gets in place of the emoji.
 */
const speeds = [
  { delay: 0, emoji: '🐆', label: 'Full speed' },
  { delay: 2500, emoji: '🐢', label: '2.5 seconds late' },
  { delay: 5000, emoji: '🐌', label: '5 seconds late' },
];

interface MeteorThrotleSelectorProps {
  /** In milliseconds. */
  currentThrottle: number;
  /**
   * Gets the delay to set, not a step or a flag: a press on the turtle passes 2500.
   */
  toggleThrottle: (delay: number) => void;
}

export const MeteorThrotleSelector = ({ currentThrottle, toggleThrottle }: MeteorThrotleSelectorProps) => (
  <View style={styles.room}>
    <PvHeader title="Meteor speed" />
    <View role="radiogroup" aria-label="Meteor speed" style={styles.speeds}>
      {speeds.map(({ delay, emoji, label }) => {
        // Compared exactly: a delay of 1000 would leave all three unchecked and open to a press.
        const isCurrent = delay === currentThrottle;
        return (
          <PvTouchable
            key={delay}
            role="radio"
            aria-label={label}
            aria-checked={isCurrent}
            disabled={isCurrent}
            onPress={() => toggleThrottle(delay)}
            style={[styles.speed, isCurrent && styles.current]}
          >
            <PvText title={emoji} style={styles.emoji} />
          </PvTouchable>
        );
      })}
    </View>
  </View>
);

const styles = StyleSheet.create({
  room: { marginTop: wx(8), marginBottom: wx(16) },
  speeds: { ...gStyles.border.vertical, flexDirection: 'row', justifyContent: 'space-evenly' },
  speed: { alignItems: 'center', minWidth: wx(48), padding: wx(4), borderRadius: 50 },
  current: { backgroundColor: 'rgba(64, 146, 181, 0.6)' },
  emoji: { fontSize: 30 },
});
