import { PvScrollableTabBarView, TabPage } from '~/components/PvScrollableTabBarView';
import type { ScreenProps } from '~/navigation/types';
import { t } from '~/translations';
import type { BookingFeedOptions } from './bookingFeedRules';
import { BookingsTab } from './components/BookingsTab';
import NewBooking from './search/NewBooking';
import ResourcesCatalog from './search/ResourcesCatalog';

interface ReservationScreenProps extends Pick<ScreenProps, 'push' | 'setButtons'> {
  isManager: boolean;
  /** How many kinds of resources the building has; 0 until that is known. */
  typeCount: number;
  selectedTab?: string;
  /** Of the building's bookings. */
  filters?: BookingFeedOptions;
}

/** To book something, to follow one's bookings, and for managers those of the building. */
export const ReservationScreen = ({
  isManager,
  typeCount,
  selectedTab,
  filters,
  ...chrome
}: ReservationScreenProps) => {
  const { push, setButtons } = chrome;
  const openList = (filtereOptions: BookingFeedOptions) =>
    push({ screen: 'reservations.reservationsList', passProps: { filtereOptions } });
  const myBookingsPage = isManager ? 2 : 1;
  return (
    <PvScrollableTabBarView
      locked
      setPage={selectedTab === 'myReservations' ? myBookingsPage : null}
      testIds={isManager ? undefined : ['book-tab-id', 'my-bookings-tab-id']}
    >
      {isManager && (
        <TabPage tabLabel={t('RESERVATION__MANAGE_BOOKING')}>
          <BookingsTab
            push={push}
            options={{ dateFilter: 'future', ...filters, statuses: ['validated', 'pending', 'pending_payment'] }}
            icon={{
              name: 'filter',
              'aria-label': t('FILTER_BY'),
              onPress: () => push({ screen: 'reservations.managerFilter', passProps: { onDone: openList } }),
            }}
          />
        </TabPage>
      )}
      <TabPage tabLabel={t('RESERVATION__MAKE_BOOKING')}>
        {typeCount === 1 ? <NewBooking isRoot push={push} setButtons={setButtons} /> : <ResourcesCatalog push={push} />}
      </TabPage>
      <TabPage tabLabel={t('RESERVATION__MY_BOOKINGS')}>
        <BookingsTab
          myBooking
          push={push}
          options={{ dateFilter: 'future' }}
          icon={{
            name: 'history',
            'aria-label': t('PAST_BOOKING'),
            onPress: () => openList({ myBooking: true, dateFilter: 'past' }),
          }}
        />
      </TabPage>
    </PvScrollableTabBarView>
  );
};
