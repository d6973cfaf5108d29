/*
 * Shows a blind at its position, with five buttons for the angle of the slats and a slider for the
 * position. Each of the two has its own measurement, so sending one doesn't address the other. The
 * picture is derived from the position alone.
 */
import { StyleSheet, View } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import type { ScSpaceDeviceFragment } from '~/graphql';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { getBlindPicture } from '../comfortRules';
import { setBlind, setBlindAngle } from '../comfortService';
import { ControlPage } from '../components/ControlPage';
import { PercentSlider } from '../components/PercentSlider';
import { useMeasurement } from '../useMeasurement';

/**
 * Each number also names an icon, such as `blind_angle_25`, so a new angle needs its picture too.
 */
const angles = [0, 25, 50, 75, 100];

/** A blind that is given a position, and its slats an angle. */
export const Blinds = ({ data }: { data: ScSpaceDeviceFragment }) => {
  // The slider's moves go to `setValue` and nothing is sent until the finger lets go; otherwise
  // one drag would send a command at each step.
  const position = useMeasurement(data, 'blind_position_setpoint', '10');
  const angle = useMeasurement(data, 'blind_angle_setpoint', '0');
  // The picture has steps of ten: a position of "33" shows `blind_30`.
  return (
    <ControlPage picture={getBlindPicture(position.value)}>
      <View style={styles.angles}>
        {angles.map((percent) => {
          // Texts are compared, so "25" marks the second button, while an angle between the five,
          // such as "30", marks none.
          const isChosen = angle.value === `${percent}`;
          return (
            <PvTouchable
              key={percent}
              aria-label={t('SLATS_AT', { value: `${percent}%` })}
              aria-selected={isChosen}
              onPress={() => void angle.send((target) => setBlindAngle(target, percent))}
              style={styles.angle}
            >
              <View style={[styles.icon, isChosen && styles.chosen]}>
                <PvImage name={`blind_angle_${percent}`} size={wx(24)} />
              </View>
              <PvText title={`${percent}%`} style={isChosen ? gStyles.text.bold12 : gStyles.text.regular12} />
            </PvTouchable>
          );
        })}
      </View>
      <PercentSlider
        label={t('BLINDS')}
        value={position.value}
        step={10}
        onMove={position.setValue}
        onRelease={(blindOffset) => void position.send((target) => setBlind(target, { blindOffset }))}
      />
    </ControlPage>
  );
};

/**
 * The chosen angle stands out by a thicker border in the brand colour, and by its bold text.
 */
const styles = StyleSheet.create({
  angles: { flexDirection: 'row', gap: wx(8) },
  angle: { flex: 1, alignItems: 'center', gap: wx(4) },
  icon: {
    alignSelf: 'stretch',
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: color.cardBorder,
    borderRadius: 50,
  },
  chosen: { borderWidth: 2, borderColor: color.customColor.brand },
});
