import { StyleSheet, View } from 'react-native';
import { PvText } from '~/components/PvText';
import { getCondoNow, useCondo } from '~/core/buildings';
import { color, fontSize, wx } from '~/theme';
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
  const { label, colorBackground, colorBorder, colorText } = state;
  return (
    <View style={[styles.badge, { borderColor: colorBorder, backgroundColor: colorBackground }]}>
      <PvText title={label.toUpperCase()} style={[styles.label, { color: colorText }]} />
    </View>
  );
};

const styles = StyleSheet.create({
  badge: {
    alignItems: 'center',
    minWidth: wx(94),
    paddingHorizontal: wx(8),
    paddingVertical: wx(2),
    borderWidth: 1,
    borderRadius: 50,
  },
  label: { fontSize: fontSize.FONT_SIZE_SMALLER, color: color.text.whiteText, textAlign: 'center' },
});
