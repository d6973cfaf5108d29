import { PvFeedList } from '~/components/PvFeedList';
import { PvHeader } from '~/components/PvHeader';
import { useCondo } from '~/core/buildings';
import type { ScreenProps } from '~/navigation/types';
import { completeTimes } from '~/screens/Booking';
import { Meteor } from '~/server/meteor';
import {
  type BookingFeedOptions,
  displaySection,
  getDayTitle,
  getEmptyTexts,
  getFeedCriteria,
  getListedBooking,
  isCalledOff,
} from './bookingFeedRules';
import { BookingCard } from './components/BookingCard';
import { ManagerBookingCard } from './components/ManagerBookingCard';

interface FilterResultProps extends Pick<ScreenProps, 'push' | 'forModal'> {
  filtereOptions: BookingFeedOptions;
  /** It stands in a tab of the module, not on a screen of results. */
  unfilteredScreen?: boolean;
  /** Leaves out what was cancelled or rejected. */
  isMyDayResa?: boolean;
}

/** Bookings by their days, as they are at this moment. */
const FilterResult = ({ filtereOptions: options, unfilteredScreen, isMyDayResa, ...screen }: FilterResultProps) => {
  const { id: condoId } = useCondo();
  const { push, forModal } = screen;
  const Card = options.myBooking ? BookingCard : ManagerBookingCard;
  return (
    <PvFeedList
      subscription={options.myBooking ? 'myresa-feed' : 'resa-feed'}
      condoId={condoId ?? 'all'}
      filterCriteria={getFeedCriteria(options)}
      pageSize={10}
      autoreload
      watchCollections={['reservations', 'users', 'companies']}
      extraData={options}
      noDataText={getEmptyTexts(options, unfilteredScreen)}
      testID="scroll-view-resa-bookings"
      renderItem={({ item }) => {
        const bookings = Meteor.rawCollection('reservations');
        const find = (id = '') => bookings[id] && completeTimes(bookings[id]);
        const known = find(item.itemId);
        const booking = known && getListedBooking(known, options);
        if (!booking || (isMyDayResa && isCalledOff(booking))) return null;
        const opensDay = displaySection(item, known, find(item.prev?.itemId), options);
        return (
          <>
            {opensDay && <PvHeader title={getDayTitle(booking)} />}
            <Card
              reservation={booking}
              users={Meteor.rawCollection('users')}
              companyNames={Meteor.rawCollection('companies')}
              push={push}
              forModal={forModal}
            />
          </>
        );
      }}
    />
  );
};
export default FilterResult;
