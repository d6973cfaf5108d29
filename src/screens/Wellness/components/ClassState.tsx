import { StyleSheet } from 'react-native';
import { PvStatus } from '~/components/PvStatus';
import { getCondoNow, useCondo } from '~/core/buildings';
import { fontSize, wx } from '~/theme';
import { getBookState } from '../wellnessRules';
import type { GymClass } from '../wellnessService';

interface ClassStateProps {
  gymClass: GymClass;
  showsBooked: boolean;
  rating?: number;
}

/** The badge of a class that is nearly full, full or booked, or waits for a rating. */
export const ClassState = ({ gymClass, showsBooked, rating = 0 }: ClassStateProps) => {
  const { id: condoId } = useCondo();
  const state = getBookState(gymClass, showsBooked, rating, getCondoNow(condoId));
  if (!state) return null;
  // The tag chooses the colour of its text: that of the state can't be read where it is pale.
  return (
    <PvStatus
      fill={Boolean(state.colorBackground)}
      color={state.colorBorder}
      text={state.label.toUpperCase()}
      containerStyle={styles.badge}
      textStyle={styles.label}
    />
  );
};

const styles = StyleSheet.create({
  badge: { alignSelf: 'center', paddingHorizontal: wx(8), paddingVertical: wx(2) },
  label: { fontSize: fontSize.FONT_SIZE_SMALLER },
});
