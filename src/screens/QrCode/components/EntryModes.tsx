/*
 * Draws one round button for each way to enter a code and reports the one pressed. It holds no
 * state: the owner passes the current mode back in, and that alone decides which button is filled.
 */
import { StyleSheet, View } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { PvTouchable } from '~/components/PvTouchable';
import { useCondoColors } from '~/core/buildings';
import { getToneOn } from '~/core/colors';
import { color, IPHONE_X_BASEL, wx } from '~/theme';
import { t } from '~/translations';

export type EntryMode = 'SCAN' | 'TYPE';

/**
 * Their order here is the order on the screen. The constant types let each mode pass as an
 * EntryMode without a cast.
 */
const modes = [
  { mode: 'SCAN', picture: 'qrCode', label: 'RESERVATION__SCAN_QRCODE' },
  { mode: 'TYPE', picture: 'codeId', label: 'RESERVATION__BOOKING_ID' },
] as const;

/** Chooses between the camera and the keyboard. */
export const EntryModes = ({ mode: current, onChange }: { mode: EntryMode; onChange: (mode: EntryMode) => void }) => {
  // The building's colour fills the chosen button, and its picture takes a tone worked out from
  // that colour, so that it stands out whatever the building.
  const { primary } = useCondoColors();
  return (
    <View role="radiogroup" style={styles.modes}>
      {modes.map(({ mode, picture, label }) => (
        <PvTouchable
          key={mode}
          role="radio"
          aria-checked={mode === current}
          aria-label={t(label)}
          onPress={() => onChange(mode)}
          style={[styles.mode, mode === current && { backgroundColor: primary }]}
        >
          <PvImage name={picture} size={wx(24)} color={mode === current ? getToneOn(primary) : color.text.blackText} />
        </PvTouchable>
      ))}
    </View>
  );
};

/**
 * A radius of 28 is half of 56, which makes the buttons round.
 */
const styles = StyleSheet.create({
  modes: {
    flexDirection: 'row',
    justifyContent: 'center',
    gap: wx(24),
    padding: wx(24),
    paddingBottom: wx(24) + IPHONE_X_BASEL,
  },
  mode: {
    width: wx(56),
    height: wx(56),
    borderRadius: wx(28),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.background.white,
  },
});
