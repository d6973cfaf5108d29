import { StyleSheet, View } from 'react-native';
import { IconLine } from '~/components/IconLine';
import { PvImage } from '~/components/PvImage';
import { PvStarsRate } from '~/components/PvStarsRate';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { DateFormat, getLocalDate } from '~/core/dates';
import type { StoredFeedback } from '~/server/feedbackService';
import { gStyles, wx } from '~/theme';
import type { GymClass } from '../wellnessService';
import { ClassState } from './ClassState';

interface GymBookingCardProps {
  data: GymClass;
  onPress: (data: GymClass) => void;
  /** The user's rating of the class. */
  feedback?: StoredFeedback;
  /** Also says that a class is booked. */
  showAllLabel?: boolean;
}

/** A class or a booking in a list. */
export const GymBookingCard = ({ data, onPress, feedback, showAllLabel = false }: GymBookingCardProps) => {
  const { name, startHour, endHour, place, isRatable } = data;
  const rating = Math.max(feedback?.rating ?? 0, 0);
  const [start, end] = [startHour, endHour].map((hour) => getLocalDate(hour, DateFormat.HOUR));
  return (
    <PvTouchable onPress={() => onPress(data)} style={styles.card}>
      <View style={styles.facts}>
        <View style={styles.title}>
          <PvText title={name} style={[gStyles.text.bold16, gStyles.utils.flexShrink1]} />
          <ClassState gymClass={data} showsBooked={showAllLabel} rating={rating} />
        </View>
        <IconLine icon="calendar" text={getLocalDate(startHour, DateFormat.DATE)} />
        <IconLine icon="clock" text={`${start} - ${end}`} />
        {place ? <IconLine icon="location" text={place} /> : null}
      </View>
      <View style={styles.end}>
        {isRatable && <PvStarsRate disabled size={16} rating={rating} />}
        <PvImage name="chevron" size={24} />
      </View>
    </PvTouchable>
  );
};

const styles = StyleSheet.create({
  card: {
    ...gStyles.border.bottom,
    flexDirection: 'row',
    alignItems: 'center',
    gap: wx(8),
    paddingHorizontal: wx(16),
    paddingVertical: wx(12),
  },
  facts: { flex: 1, gap: wx(4) },
  title: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: wx(12), rowGap: wx(4) },
  end: { flexDirection: 'row', alignItems: 'center' },
});
