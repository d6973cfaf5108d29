/*
 * Loads one class with its activity's description and shows it with a single button that books or
 * cancels. Whether it is booked comes from the user's bookings in the props, not from the loaded
 * class, so the tag and the button follow those bookings without another load. The time left and
 * the button's lock are worked out at each render against the building's clock.
 */
import { useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { type AlertCardHandle, AlertHandle } from '~/components/AlertHandle';
import { IconLine } from '~/components/IconLine';
import { Loaded } from '~/components/Loaded';
import { PvButton } from '~/components/PvButton';
import { PvEmptyData } from '~/components/PvEmptyData';
import { PvPageContent } from '~/components/PvPageContent';
import { PvStatus } from '~/components/PvStatus';
import { PvText } from '~/components/PvText';
import { type CondoId, getCondoNow, useCondo } from '~/core/buildings';
import { useLoadable, useMinute } from '~/core/hooks';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { GymPhoto } from './components/GymPhoto';
import {
  getBookingEndpoint,
  getDurationText,
  getStartText,
  getTimeBeforeStartString,
  isAccountPending,
  isClassBooked,
} from './tcgRules';
import { getClass, gymGetActivity } from './tcgService';
import type { TcgGym } from './useTcgGym';

interface ClassDetailProps extends Pick<TcgGym, 'userBooking' | 'tcgUser' | 'showBookModal' | 'showCancelModal'> {
  /** The `classId`. */
  shortId: string;
}

/** The class can be shown without what its activity is about. */
const loadClass = async (condoId: CondoId, classId: string) => {
  const session = await getClass(condoId, classId);
  // Without a class there is no activity to ask for, so the null goes straight to `Loaded`.
  if (!session) return null;
  const { activityId } = session;
  // A failed reading of the activity only costs the description, while a failure of `getClass`
  // above fails the whole load.
  const activity = activityId ? await gymGetActivity(condoId, activityId).catch(() => undefined) : undefined;
  return { session, description: activity?.description };
};

/** A class, which can be booked here. */
const ClassDetailScreen = ({ shortId, userBooking, tcgUser, showBookModal, showCancelModal }: ClassDetailProps) => {
  const { id: condoId } = useCondo();
  // Another building or another class loads anew; the bookings are no reason to.
  const details = useLoadable(() => loadClass(condoId, shortId), [condoId, shortId]);
  // Read only when the button is pressed, as it is still null during the first render. The book
  // and cancel dialogs get it as the place for their alerts.
  const alert = useRef<AlertCardHandle>(null);
  // Nothing is read from this hook: it is here for the renders it causes, since `now` below is
  // only as fresh as the last one.
  useMinute();
  const now = getCondoNow(condoId);
  return (
    <PvPageContent border>
      <Loaded from={details} empty={<PvEmptyData title={t('TCG__NO_UPCOMING_RESULTS_TITLE')} />}>
        {({ session, description }) => {
          // Both are compared by whole minutes, so the current minute still counts. With `start`
          // at 18:00 the button works at 18:00:40 and is locked from 18:01; in the same way the
          // time left is shown through the minute of `end`. A pending account locks the button at
          // any time, for cancelling as well as for booking.
          const { start, end } = getBookingEndpoint(session);
          const isBooked = isClassBooked(userBooking.data, session);
          // The label and this function both hang on `isBooked`, so the button does what it says.
          const ask = isBooked ? showCancelModal : showBookModal;
          return (
            <ScrollView contentContainerStyle={styles.page}>
              <GymPhoto address={session.image} />
              <View style={styles.facts}>
                <View style={styles.start}>
                  <View style={styles.title}>
                    <PvText
                      role="heading"
                      title={session.activity}
                      numberOfLines={1}
                      style={[gStyles.text.bold20, gStyles.utils.flexShrink1]}
                    />
                    {isBooked && <PvStatus fill tag="booked" text={t('BOOKED').toUpperCase()} />}
                  </View>
                  {!end.isBefore(now, 'minute') && (
                    <PvText title={getTimeBeforeStartString(session, now)} style={gStyles.text.gray14} />
                  )}
                  <IconLine icon="calendar" text={getStartText(session)} />
                </View>
                <PvText title={getDurationText(session)} style={gStyles.text.regular16} />
              </View>
              {description ? <PvText title={description} style={[gStyles.text.regular14, gStyles.ph16]} /> : null}
              <PvButton
                title={t(isBooked ? 'TCG__CANCEL' : 'TCG__BOOK')}
                useDisabledStyle
                disabled={isAccountPending(tcgUser.data) || start.isBefore(now, 'minute')}
                onPress={() => ask(session, alert.current)}
                style={gStyles.mh16}
              />
            </ScrollView>
          );
        }}
      </Loaded>
      <AlertHandle ref={alert} />
    </PvPageContent>
  );
};
export default ClassDetailScreen;

const styles = StyleSheet.create({
  page: { gap: wx(16), paddingBottom: wx(24) },
  facts: { flexDirection: 'row', gap: wx(16), paddingHorizontal: wx(16) },
  start: { flex: 1, gap: wx(8) },
  title: { flexDirection: 'row', alignItems: 'center', gap: wx(8) },
});
