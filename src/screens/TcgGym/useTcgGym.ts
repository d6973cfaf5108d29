import { useRef, useState } from 'react';
import type { AlertCardHandle } from '~/components/AlertHandle';
import { showToast } from '~/components/alerts';
import { useAskedPage } from '~/components/PvScrollableTabBarView';
import { type CondoId, getCondoNow } from '~/core/buildings';
import { readDate } from '~/core/dates';
import { useAttempt, useLoadable } from '~/core/hooks';
import { popToScreen, pushScreen } from '~/navigation/operations';
import { getErrorText } from '~/server/errorText';
import { createSenders } from '~/server/sendOnce';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import type { ChosenActivity, ClassTypes } from './classFilter';
import { findBooking, getHoursText } from './tcgRules';
import {
  cancelBooking,
  createBooking,
  findAccount,
  type GymBooking,
  type GymSession,
  getBookings,
  getCategories,
  gym_hour_format,
  gymGetActivities,
} from './tcgService';

const loadBookings = async (condoId: CondoId) => {
  const start = readDate(getCondoNow(condoId)).startOf('month');
  const span = { start: start.format(gym_hour_format), end: start.add(1, 'year').format(gym_hour_format) };
  return getBookings(condoId, { ...span, page: 1, perPage: 500 });
};

/** Closes what lies over the gym's home. It is a tab, or a screen of its own when it was opened from My Day. */
const returnHome = () => popToScreen({ screen: 'dizEruveroruRar.regularindex' });

const planningPage = 2;

const getCancelButton = ({ close }: AlertCardHandle) => ({
  text: t('TCG__CANCEL'),
  onPress: close,
  style: { color: color.status.red },
});

/** What the gym's home knows and does for its tabs, and for the screens that these open. */
export const useTcgGym = (condoId: CondoId) => {
  const tcgUser = useLoadable(() => findAccount(condoId), [condoId]);
  const isMember = Boolean(tcgUser.data);
  const categories = useLoadable(async () => (isMember && (await getCategories(condoId))) || [], [condoId, isMember]);
  const activities = useLoadable(async (): Promise<ChosenActivity[]> => {
    const known = isMember ? await gymGetActivities(condoId) : [];
    return (known ?? []).map((activity) => ({ ...activity, isEnabled: true }));
  }, [condoId, isMember]);
  const userBooking = useLoadable(async () => (isMember ? loadBookings(condoId) : []), [condoId, isMember]);
  const [enabledClassType, setClassTypes] = useState<ClassTypes>({ video: true, inPerson: true });
  const [page, goToPage] = useAskedPage();
  const alert = useRef<AlertCardHandle>(null);
  const { attempt } = useAttempt();
  const [sendOnce] = useState(createSenders<string | GymBooking>);

  /** Screens that were opened earlier call the operations below, which go by what is known now. */
  const latest = useRef({ activities: activities.data, bookings: userBooking.data });
  latest.current = { activities: activities.data, bookings: userBooking.data };

  // The bookings tell whether an answer that got lost was a yes.
  const book = ({ classId }: GymSession) =>
    sendOnce({
      choice: ['book', classId],
      send: () => createBooking(condoId, classId).then(() => classId),
      look: async () => (await loadBookings(condoId)).filter((booking) => booking.classId === classId),
      known: () => (latest.current.bookings ?? []).map(({ _id }) => _id),
    });
  const cancel = (session: GymSession) => {
    const { _id: bookingId } = findBooking(latest.current.bookings, session) ?? session;
    return sendOnce({
      choice: ['cancel', bookingId],
      send: () => cancelBooking(condoId, bookingId).then(() => bookingId),
      look: async () => ((await loadBookings(condoId)).some(({ _id }) => _id === bookingId) ? [] : [bookingId]),
      known: () => [],
    });
  };

  const carryOut = async (send: () => Promise<unknown>, failure: string, asked: AlertCardHandle) => {
    if (asked !== alert.current) {
      asked.close();
      await returnHome();
    }
    alert.current?.clearAndUpdateContentByType('spinner');
    alert.current?.open();
    const refusal = await send().then(
      () => undefined,
      (error) => getErrorText(error, failure),
    );
    const reading = userBooking.refresh();
    if (!refusal) await reading;
    alert.current?.close();
    if (refusal) showToast({ type: 'error', text: refusal });
  };

  const ask = (
    { title, prompt, failure }: { title: string; prompt: string; failure: string },
    session: GymSession,
    send: () => Promise<unknown>,
    opener?: AlertCardHandle | null,
  ) => {
    const card = opener ?? alert.current;
    if (!card) return;
    card.clearAndUpdateContentByType('title', { text: title });
    card.updateContentByType('descriptions', [
      { text: prompt },
      { text: session.activity, style: gStyles.text.bold20 },
      { text: getHoursText(session) },
      { text: session.studio ?? '' },
    ]);
    card.updateButtonDirection('row');
    card.updateContentByType('buttons', [
      getCancelButton(card),
      { text: t('CONFIRM'), onPress: () => void attempt(() => carryOut(send, failure, card)) },
    ]);
    card.updateContentByType('onRequestClose', card.close);
    card.open();
  };

  return {
    tcgUser,
    categories,
    activities,
    userBooking,
    enabledClassType,
    page,
    alert,

    /** Asks whether to book a class, in an alert of the screen on top if that isn't the home. */
    showBookModal: (session: GymSession, card?: AlertCardHandle | null) =>
      ask(
        { title: t('TCG__BOOK_TITLE'), prompt: t('TCG__BOOK_PROMPT'), failure: t('TCG__ERROR_BOOK') },
        session,
        () => book(session),
        card,
      ),
    /** Takes a class or a booking. */
    showCancelModal: (session: GymSession, card?: AlertCardHandle | null) =>
      ask(
        { title: t('TCG__CANCEL_CLASS'), prompt: t('TCG__CANCEL_PROMPT'), failure: t('TCG__ERROR_CANCEL') },
        session,
        () => cancel(session),
        card,
      ),
    showCode() {
      const card = alert.current;
      if (!card) return;
      card.clearAndUpdateContentByType('image', {
        uri: tcgUser.data?.qr,
        size: wx(164),
        label: t('TCG__QR_CODE'),
      });
      card.updateContentByType('buttons', [getCancelButton(card)]);
      card.updateContentByType('onRequestClose', card.close);
      card.open();
    },

    /** Shows the planning; of one activity if one is given. */
    async goToPlanning(activity?: { _id: string }) {
      await returnHome();
      goToPage(planningPage);
      if (!activity) return;
      const chosen = latest.current.activities?.map((one) => ({ ...one, isEnabled: one._id === activity._id }));
      if (chosen) activities.mutate(chosen);
    },
    goToFilter: () =>
      pushScreen({
        screen: 'dizEruveroruRar.filter',
        passProps: {
          activities: activities.data ?? [],
          enabledClassType,
          changeActivities: activities.mutate,
          updateEnabledClassType: setClassTypes,
        },
      }),
  };
};

export type TcgGym = ReturnType<typeof useTcgGym>;
