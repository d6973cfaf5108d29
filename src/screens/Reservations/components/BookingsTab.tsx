import { useState } from 'react';
import { View } from 'react-native';
import { PvCalendarModal } from '~/components/PvCalendarModal';
import { PvFilterLine } from '~/components/PvFilterLine';
import type { PvImageTouchableProps } from '~/components/PvImageTouchable';
import { useDebounced } from '~/components/useDebounced';
import { cleanSearchText } from '~/core/texts';
import type { ScreenProps } from '~/navigation/types';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import type { BookingFeedOptions } from '../bookingFeedRules';
import FilterResult from '../FilterResult';

interface BookingsTabProps extends Pick<ScreenProps, 'push'> {
  /** Whose bookings the tab has: the user's own, or the building's. */
  myBooking?: boolean;
  /** What is listed as long as nothing is searched. */
  options: BookingFeedOptions;
  /** Leads to other bookings, before the calendar. */
  icon: PvImageTouchableProps;
}

/** The bookings to come, with a search, and the way to those of another day. */
export const BookingsTab = ({ myBooking, options, icon, push }: BookingsTabProps) => {
  const [searchText, setSearchText] = useState('');
  const [isCalendarVisible, setCalendarVisible] = useState(false);
  // A pause longer than that of the search line itself: each search is a new list.
  const search = useDebounced((text: string) => setSearchText(cleanSearchText(text)), 1000);
  return (
    <View style={gStyles.utils.flex1}>
      <PvFilterLine
        bottomBorder
        placeholder={t('SEARCH')}
        onChangeText={search}
        icons={[icon, { name: 'calendar', 'aria-label': t('SELECT_DATE'), onPress: () => setCalendarVisible(true) }]}
      />
      <PvCalendarModal
        visible={isCalendarVisible}
        animationType="none"
        onClose={() => setCalendarVisible(false)}
        onDateChange={(dateObject) => {
          setCalendarVisible(false);
          const filtereOptions: BookingFeedOptions = { myBooking, dateFilter: 'all', dateObject };
          void push({ screen: 'reservations.reservationsList', passProps: { filtereOptions } });
        }}
      />
      <FilterResult unfilteredScreen filtereOptions={{ ...options, myBooking, searchText }} push={push} />
    </View>
  );
};
