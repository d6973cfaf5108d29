import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import type { PlannedClass } from '../classFilter';
import { getBookingEndpoint } from '../tcgRules';

interface PlanningCardProps {
  session: PlannedClass;
  height: number;
  onPress: (session: PlannedClass) => void;
}

/** A class in the planning; one that is booked is green. */
export const PlanningCard = memo(({ session, height, onPress }: PlanningCardProps) => {
  const { start, end } = getBookingEndpoint(session);
  const hour = t('DATE_FORMAT_HOUR');
  return (
    <PvTouchable
      testID={`planning.class.${session.classId}`}
      onPress={() => onPress(session)}
      style={[styles.row, { height }, session.isBooked && { backgroundColor: color.washedGreen }]}
    >
      <View style={styles.content}>
        <View style={gStyles.utils.flex1}>
          <PvText title={session.activity} numberOfLines={1} style={gStyles.text.bold16} />
          <PvText
            title={`${start.format(hour)} - ${end.format(hour)}`}
            numberOfLines={1}
            style={gStyles.text.regular16}
          />
        </View>
        {session.isBooked ? (
          <View style={styles.booked}>
            <PvImage name="tick" size={wx(16)} color={color.background.white} aria-label={t('BOOKED')} />
          </View>
        ) : (
          <PvImage name="chevron" size={wx(24)} />
        )}
      </View>
    </PvTouchable>
  );
});

const styles = StyleSheet.create({
  row: { paddingLeft: wx(16) },
  content: {
    ...gStyles.border.bottom,
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: wx(8),
    paddingRight: wx(16),
  },
  booked: {
    width: wx(24),
    height: wx(24),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: wx(12),
    backgroundColor: color.status.green,
  },
});
