import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Loaded } from '~/components/Loaded';
import { PvEmptyData } from '~/components/PvEmptyData';
import { PvFilterLine } from '~/components/PvFilterLine';
import { PvText } from '~/components/PvText';
import { RowList } from '~/components/RowList';
import { pushScreen } from '~/navigation/operations';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import type { Gym } from '../useGym';
import { matchesClass } from '../wellnessRules';
import type { GymIntegration } from '../wellnessService';
import { GymBookingCard } from './GymBookingCard';
import { openClass } from './GymClassList';

interface GymMyBookingListProps {
  tabLabel: string;
  bookings: Gym['bookings'];
  moduleNumber: GymIntegration;
  reload: () => Promise<unknown>;
}

/** What the user has booked, with the way to what is past. */
export const GymMyBookingList = ({ bookings, moduleNumber, reload }: GymMyBookingListProps) => {
  const [query, setQuery] = useState('');
  return (
    <View style={gStyles.utils.flex1}>
      <PvFilterLine
        placeholder={t('SEARCH')}
        onChangeText={setQuery}
        icons={[
          {
            name: 'history',
            'aria-label': t('HISTORY'),
            onPress: () => pushScreen({ screen: 'wellness.history', passProps: { moduleNumber } }),
          },
        ]}
      />
      <Loaded from={bookings}>
        {(all) => {
          const found = all.filter((booking) => matchesClass(booking, query));
          return (
            <RowList
              data={found}
              keyExtractor={({ reservationId, classEventId }) => reservationId ?? classEventId}
              refreshing={bookings.isRefreshing}
              onRefresh={reload}
              contentContainerStyle={styles.list}
              ListHeaderComponent={
                found.length > 0 ? (
                  <PvText role="heading" title={t('UPCOMING_BOOKING')} style={[gStyles.text.bold14, gStyles.pv8h16]} />
                ) : null
              }
              ListEmptyComponent={
                query ? (
                  <PvEmptyData title={t('NO_BREAK_RESULT')} />
                ) : (
                  <PvEmptyData title={t('NO_AVAILABLE_BOOKING')} subtitle={t('NO_AVAILABLE_BOOKING_LONG')} />
                )
              }
              renderItem={({ item }) => (
                <GymBookingCard data={item} onPress={(pressed) => openClass(pressed, moduleNumber, reload)} />
              )}
            />
          );
        }}
      </Loaded>
    </View>
  );
};

const styles = StyleSheet.create({ list: { paddingBottom: wx(30) } });
