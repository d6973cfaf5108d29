/*
 * Lists past bookings of a gym together with the ratings that the user gave. Bookings and feedback
 * load as one unit, and `feedbackId` ties a booking to its rating. Pressing a card leads to the
 * rating if there is one, or else to a form for it, after which everything is loaded again.
 */
import { Loaded } from '~/components/Loaded';
import { PvEmptyData } from '~/components/PvEmptyData';
import { PvHeader } from '~/components/PvHeader';
import { PvPageContent } from '~/components/PvPageContent';
import { RowList } from '~/components/RowList';
import { getCondoNow, useCondo } from '~/core/buildings';
import { dayjs, toISOShortDate } from '~/core/dates';
import { useLoadable } from '~/core/hooks';
import { dismissModal, pushScreen, showModal } from '~/navigation/operations';
import { getFeedback, type StoredFeedback } from '~/server/feedbackService';
import { t } from '~/translations';
import { GymBookingCard } from './components/GymBookingCard';
import { getRatings } from './wellnessRules';
import { type GymClass, GymIntegration, gymGetBooking, gymGetBookingHistory } from './wellnessService';

/**
 * The TCG gym has a call for its history and needs no dates. The other is asked for a range, from
 * a year ago until today by the building's clock.
 */
const loadBookings = (condoId: string, gym: GymIntegration) => {
  if (gym === GymIntegration.TCG) return gymGetBookingHistory(condoId, gym);
  const today = getCondoNow(condoId);
  const aYearAgo = dayjs(today).subtract(1, 'year').toDate();
  return gymGetBooking(condoId, gym, toISOShortDate(aYearAgo), toISOShortDate(today), true);
};

/** The classes that the user has been to, to be rated. */
const GymHistory = ({ moduleNumber }: { moduleNumber: GymIntegration }) => {
  const { id } = useCondo();
  const condoId = id ?? '';
  // The name under which ratings are read, and which goes along with the data of a new one; the
  // two must agree for a rating to be found again.
  const moduleName = moduleNumber === GymIntegration.TCG ? 'tcg' : 'wellness';
  const history = useLoadable(async () => {
    const bookings = await loadBookings(condoId, moduleNumber);
    // Feedback is asked for once the bookings are in, and a failure of either fails the whole
    // load. Cards therefore never appear without their ratings being known.
    return { bookings, ratings: getRatings(await getFeedback(condoId, moduleName)) };
  }, [condoId, moduleNumber]);

  const rateItem = ({ name, startHour, feedbackId }: GymClass) => {
    // Looked up at the moment of the press, so a rating that came with the last refresh counts.
    const feedback = history.data?.ratings.get(feedbackId ?? '');
    const data = { name, provided: startHour, moduleName, containerId: feedbackId, feedback };
    const title = t('RATE_SERVICE');
    // A booking that is already rated opens as a page without `onChange`: nothing is expected to
    // change there.
    if (feedback) return void pushScreen({ screen: 'screen.satisfaction', title, passProps: { data } });
    // The form is closed first and the list read after it, so the user does not wait in the form
    // for the reload.
    const onChange = async (_: StoredFeedback, componentId: string) => {
      await dismissModal(componentId);
      await history.refresh();
    };
    void showModal({ screen: 'modal.satisfaction', title, passProps: { data, onChange } });
  };

  // `extraData` makes the rows render again when only the ratings have changed. Keys fall back to
  // the class for a booking without a reservation id.
  return (
    <PvPageContent border>
      <PvHeader title={t('PAST_BOOKING')} />
      <Loaded
        from={history}
        isEmpty={({ bookings }) => bookings.length === 0}
        empty={<PvEmptyData title={t('NO_AVAILABLE_BOOKING')} />}
      >
        {({ bookings, ratings }) => (
          <RowList
            data={bookings}
            extraData={ratings}
            keyExtractor={({ reservationId, classEventId }) => reservationId ?? classEventId}
            refreshing={history.isRefreshing}
            onRefresh={history.refresh}
            renderItem={({ item }) => (
              <GymBookingCard data={item} feedback={ratings.get(item.feedbackId ?? '')} onPress={rateItem} />
            )}
          />
        )}
      </Loaded>
    </PvPageContent>
  );
};
export default GymHistory;
