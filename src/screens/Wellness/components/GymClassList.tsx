import type { ReactElement } from 'react';
import { StyleSheet } from 'react-native';
import { PvText } from '~/components/PvText';
import { RowList, type RowListProps } from '~/components/RowList';
import { DateFormat, getLocalDate } from '~/core/dates';
import { pushScreen } from '~/navigation/operations';
import { color, gStyles, wx } from '~/theme';
import type { GymDay } from '../wellnessRules';
import type { GymClass, GymIntegration } from '../wellnessService';
import { GymBookingCard } from './GymBookingCard';

/** A class leads to its detail, which runs `didBook` after a booking or a cancellation. */
export const openClass = (item: GymClass, moduleNumber: GymIntegration, didBook?: () => Promise<unknown>) =>
  void pushScreen({ screen: 'wellness.detail', passProps: { item, moduleNumber, didBook } });

interface GymClassListProps extends Pick<RowListProps<never>, 'ref' | 'refreshing' | 'onRefresh'> {
  days: readonly GymDay[];
  moduleNumber: GymIntegration;
  didBook?: () => Promise<unknown>;
  empty: ReactElement;
}

/** Classes under the names of their days. */
export const GymClassList = ({ days, moduleNumber, didBook, empty, ...list }: GymClassListProps) => {
  const rows = days.flatMap(({ day, classes }) => [
    { key: day },
    ...classes.map((gymClass) => ({ key: gymClass.classEventId, gymClass })),
  ]);
  return (
    <RowList
      {...list}
      data={rows}
      keyExtractor={({ key }) => key}
      ListEmptyComponent={empty}
      renderItem={({ item }) =>
        'gymClass' in item ? (
          <GymBookingCard
            showAllLabel
            data={item.gymClass}
            onPress={(pressed) => openClass(pressed, moduleNumber, didBook)}
          />
        ) : (
          <PvText
            role="heading"
            title={getLocalDate(item.key, DateFormat.DETAILED_DATE_WITHOUT_TXT_LONG)}
            style={styles.day}
          />
        )
      }
    />
  );
};

const styles = StyleSheet.create({
  day: {
    ...gStyles.text.bold14,
    ...gStyles.border.bottom,
    paddingHorizontal: wx(16),
    paddingTop: wx(24),
    paddingBottom: wx(8),
    backgroundColor: color.mainBackground,
  },
});
