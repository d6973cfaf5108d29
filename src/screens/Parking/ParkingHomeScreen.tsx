import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Loaded } from '~/components/Loaded';
import { PvButton } from '~/components/PvButton';
import { PvCalendarWeek } from '~/components/PvCalendarWeek';
import { PvRefreshControl } from '~/components/PvRefreshControl';
import { PvSpinner } from '~/components/PvSpinner';
import { useCondo, useCondoColors } from '~/core/buildings';
import { applyOpacityColor } from '~/core/colors';
import { getBuildingDay, toISOShortDate } from '~/core/dates';
import { useAttempt, useMinute } from '~/core/hooks';
import { useCancelParkingBookingMutation } from '~/graphql';
import { pushScreen } from '~/navigation/operations';
import { tellFailure } from '~/server/errorText';
import { createSenders } from '~/server/sendOnce';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { BookingList } from './components/BookingList';
import { DayDot } from './components/DayDot';
import { DayState } from './components/DayState';
import { MonthLine } from './components/MonthLine';
import { ZoneItem } from './components/ZoneItem';
import { isActive } from './parkingBookings';
import { findSpaces } from './parkingService';
import { useAvailableZonesForSelectedDay, type ZoneOfDay } from './useAvailableZones';
import { useBookings } from './useBookings';

export interface ParkingHomeScreenProps {
  /** The day to begin with, as it is on the phone; without it, today in the building. */
  currentDate?: Date | number;
}

/** The user's parking spaces day by day, and the ways to another one. */
export const ParkingHomeScreen = ({ currentDate }: ParkingHomeScreenProps) => {
  const condoId = useCondo().id ?? '';
  const { primary } = useCondoColors();
  const [selectedDay, setSelectedDay] = useState(() =>
    currentDate ? toISOShortDate(new Date(currentDate)) : getBuildingDay(),
  );
  useMinute(); // at midnight today is another day
  const today = getBuildingDay();
  const bookings = useBookings(selectedDay);
  const zones = useAvailableZonesForSelectedDay(selectedDay);
  const [cancelBooking] = useCancelParkingBookingMutation();
  const [sendOnce] = useState(createSenders<string>);
  const ending = useAttempt();
  const renewal = useAttempt();

  const { selectedBookings, markedDays } = bookings;
  const hasActive = selectedBookings.some(isActive);
  const isLater = selectedDay > today;

  const readAgain = () => Promise.all([zones.refetch(), bookings.fetchBooking()]).catch(() => undefined);
  const endBooking = (bookingId: string) =>
    ending.attempt(async () => {
      await sendOnce({
        choice: bookingId,
        send: () => cancelBooking({ variables: { condoId, bookingId } }).then(() => bookingId),
        look: async () => ((await findSpaces(condoId, selectedDay)).includes(bookingId) ? [] : [bookingId]),
        known: () => [],
      });
      await readAgain(); // the space is given back all the same
    }, tellFailure);
  const renew = () => renewal.attempt(readAgain);
  const requestSpace = (zone?: ZoneOfDay) =>
    void pushScreen({ screen: 'parking.booking', passProps: { zone, selectedDate: selectedDay } });

  // Whoever has a space needs no zones, and may be waiting at the gate.
  const known = { ...bookings, refetch: bookings.fetchBooking };
  const needed = hasActive ? [known] : [known, zones];

  const renderDay = () => {
    if (isLater && !hasActive && zones.allZonesForSelectedDay.length === 0) return <DayState state={zones.state} />;
    return (
      <>
        <BookingList
          bookings={selectedBookings}
          isToday={selectedDay === today}
          onEnd={(bookingId) => void endBooking(bookingId)}
        />
        {selectedDay === today &&
          !hasActive &&
          zones.allZonesForSelectedDay.map((zone) => <ZoneItem key={zone.id} zone={zone} onBookPress={requestSpace} />)}
      </>
    );
  };
  return (
    <View style={styles.page}>
      <View style={styles.calendar}>
        <MonthLine day={selectedDay} onTodayPress={() => setSelectedDay(today)} />
        <PvCalendarWeek
          hideArrows
          weekLabelMedium
          today={today}
          selectedDay={selectedDay}
          markedDays={markedDays}
          onDayPress={({ dateString }) => setSelectedDay(dateString)}
          customDotComponent={(tone) => <DayDot tone={tone} />}
          toDayStyle={{ ...styles.today, backgroundColor: applyOpacityColor(primary, 5) }}
          pastDayLabelStyle={styles.past}
          style={gStyles.ph8}
        />
      </View>
      {ending.isBusy ? (
        <PvSpinner visible />
      ) : (
        <Loaded from={needed}>
          <ScrollView
            contentContainerStyle={styles.day}
            refreshControl={<PvRefreshControl refreshing={renewal.isBusy} onRefresh={() => void renew()} />}
          >
            {renderDay()}
          </ScrollView>
          {isLater && !hasActive && zones.allZonesForSelectedDay.length > 0 && (
            <PvButton title={t('WAYLEADR__REQUEST_SPACE')} onPress={() => requestSpace()} style={gStyles.m16} />
          )}
        </Loaded>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.background.gray },
  calendar: { ...gStyles.border.bottom, paddingBottom: wx(8), backgroundColor: color.background.white },
  today: { boxShadow: 'none', elevation: 0 },
  past: { color: color.text.secondary },
  day: { flexGrow: 1, gap: wx(16), padding: wx(16) },
});
