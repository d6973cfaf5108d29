/*
 * Shows one class and lets the user book it or cancel the booking. Both ways run through `change`,
 * which sends the request, updates the class on screen, has the gym's home read again and leads
 * back to it. A failure reads the class afresh instead and stays here. `attempt` surrounds both
 * actions, and its `isBusy` disables the buttons and shows the spinner meanwhile.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Alerts } from '~/components/alerts';
import { IconLine } from '~/components/IconLine';
import { ImageWithLoader } from '~/components/ImageWithLoader';
import { PvButton } from '~/components/PvButton';
import { PvHeader } from '~/components/PvHeader';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSpinner } from '~/components/PvSpinner';
import { PvText } from '~/components/PvText';
import { getCondoNow, useCondo } from '~/core/buildings';
import { DateFormat, getLocalDate } from '~/core/dates';
import { useAttempt, useIsOpen, useMinute } from '~/core/hooks';
import { popToScreen } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { tellFailure } from '~/server/errorText';
import { createSenders } from '~/server/sendOnce';
import { usePictureButtons } from '~/shell/usePictureButtons';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { ClassState } from './components/ClassState';
import { findClass } from './useGym';
import { isOpenToBook } from './wellnessRules';
import { type GymClass, GymIntegration, gymBookClasse, gymCancelBookClasse, gymGetUserExists } from './wellnessService';

interface GymDetailProps extends Pick<ScreenProps, 'setButtons'> {
  item: GymClass;
  moduleNumber: GymIntegration;
  /** Reads the gym's home again, to which the screen then leads back. */
  didBook?: () => Promise<unknown>;
}

/** A class, with its booking and the way out of it. */
const GymDetail = ({ item, moduleNumber, didBook, setButtons }: GymDetailProps) => {
  const { id } = useCondo();
  const condoId = id ?? '';
  const { isBusy, attempt } = useAttempt();
  // The item passed in is only the start. The state is replaced after a booking, a cancellation or
  // a failure, so the screen does not depend on the opener for a new item.
  const [gymClass, setGymClass] = useState(item);
  const { name, startHour, endHour, place, description, type, imageUrl, attendingLimit, booked, isBooked } = gymClass;
  useMinute(); // a class that begins can no longer be booked

  // Read through `current` after the waits in `change`, where a plain value would still be the one
  // of the render that started it.
  const isOpen = useIsOpen();
  // `createSenders` is handed over uncalled, so React runs it once and every render shares the
  // same sender. A new one per render would know nothing of a request that is under way.
  const [sendOnce] = useState(createSenders<string>);

  /** After a success the gym's home is read again, and comes back for those who are still here. */
  const change = async (willBeBooked: boolean, ask: () => Promise<string | boolean | undefined>) => {
    try {
      // Yields the id of the reservation, either from the answer to the request or from what
      // `look` finds.
      const reservationId = await sendOnce({
        choice: willBeBooked,
        async send() {
          // The answer may be an id or a plain boolean. An empty one counts as a refusal and is
          // thrown, which leads to the `catch` below; anything else becomes text, so true turns
          // into 'true'.
          const answer = await ask();
          if (!answer) throw new Error('The gym has changed nothing');
          return `${answer}`;
        },
        // Whether an answer that got lost was a yes.
        async look() {
          const latest = await findClass(condoId, moduleNumber, item);
          // The array tells found from not found: one element means that the class is already in
          // the wanted state, even if it came without an id, and an empty array means that it is
          // not.
          return latest?.isBooked === willBeBooked ? [latest.reservationId ?? ''] : [];
        },
        known: () => [],
      });
      // After a cancellation the id is dropped, whatever the server answered, because
      // `cancelBookConfirm` takes an id as the sign that there is something to cancel.
      setGymClass({ ...gymClass, isBooked: willBeBooked, reservationId: willBeBooked ? reservationId : undefined });
    } catch (error) {
      tellFailure(error);
      void didBook?.(); // somebody else may have taken the place
      // If this read fails as well, the error is swallowed and the class stays as it was shown,
      // since the user has already been told of the first failure.
      const latest = await findClass(condoId, moduleNumber, item).catch(() => undefined);
      if (latest) setGymClass(latest);
      // Leaves before the steps for a success, so a failed booking neither navigates nor confirms.
      return;
    }
    // Waited for, unlike after a failure, so that the home is up to date by the time the screen
    // leads back to it.
    await didBook?.();
    // The user may have left during the wait, and must not be pulled back from elsewhere.
    if (!isOpen.current) return;
    // The home is returned to only when the opener gave a `didBook`; without it the screen stays,
    // showing its new state. The message comes after the move, and for bookings only.
    if (didBook) await popToScreen({ screen: 'wellness.regularindex' });
    if (willBeBooked) Alerts.standard(t('TCG_CONFIRM'), t('TCG_CONFIRM_MSG'), undefined, t('CONFIRM'));
  };

  const actionGymReserve = async () => {
    // Somebody whom the gym does not know can't book, so they are told to sign up and no booking
    // is sent. Otherwise the promise of `change` is returned, so that `attempt` waits for the
    // whole of it.
    if (await gymGetUserExists(condoId, moduleNumber)) {
      return change(true, () => gymBookClasse(condoId, item.classEventId, moduleNumber));
    }
    const text = t(moduleNumber === GymIntegration.TCG ? 'TCG_SIGNUP_TEXT' : 'WELLNESS_SIGNUP_TEXT');
    Alerts.standard(t('SIGNUP_NEEDED'), text, undefined, t('CONFIRM'));
  };
  const cancelBookConfirm = async () => {
    const { reservationId } = gymClass;
    // The server cancels by reservation and not by class, so without an id nothing is sent.
    if (reservationId) await change(false, () => gymCancelBookClasse(condoId, reservationId, moduleNumber));
  };

  const [day, start, end] = [
    getLocalDate(startHour, DateFormat.DATE),
    getLocalDate(startHour, DateFormat.HOUR),
    getLocalDate(endHour, DateFormat.HOUR),
  ];
  // Nothing is sent until the user confirms. The message repeats the name, day, hours and place,
  // so that they can tell which class they give up.
  const cancelBook = () =>
    Alerts.confirmLoss(
      t('TCG_CONFIRM_CANCEL'),
      t('TCG_CONFIRM_CANCEL_MSG', { name, date: day, timeS: start, timeE: end, Location: place ?? '' }),
      t('TCG_CANCEL_BOOKING'),
      () => void attempt(cancelBookConfirm),
    );

  // The button is there only while the class is open to book. A full class keeps it but disabled:
  // with a limit of 20, that happens from the 20th booking on.
  usePictureButtons(setButtons, [
    isOpenToBook(gymClass, getCondoNow(condoId)) && {
      type: 'text',
      value: t('RESA_BOOK'),
      'aria-label': t('RESA_BOOK'),
      disabled: isBusy || attendingLimit <= booked,
      // `change` reports its own failures. `tellFailure` is here for the check of the user's
      // account, which runs before `change` and outside its `try`.
      onPress: () => attempt(actionGymReserve, tellFailure),
    },
  ]);

  return (
    <PvPageContent border>
      <ScrollView contentContainerStyle={styles.page}>
        <View style={styles.title}>
          <PvText role="heading" title={name} style={[gStyles.text.bold24, gStyles.utils.flexShrink1]} />
          <ClassState showsBooked gymClass={gymClass} />
        </View>
        <View style={styles.facts}>
          <IconLine icon="calendar" text={getLocalDate(startHour, DateFormat.DETAILED_DATE_WITH_TXT_2)} />
          <IconLine icon="clock" text={`${start} - ${end}`} />
          {place ? <IconLine icon="location" text={place} /> : null}
        </View>
        {description ? (
          <View>
            <PvHeader title={t('DESCRIPTION_CLASSES')} />
            <PvText
              title={type?.name && <PvText title={`${type.name} : `} style={gStyles.text.bold14} />}
              style={[gStyles.text.regular14, gStyles.ph16]}
            >
              {description}
            </PvText>
          </View>
        ) : null}
        {imageUrl ? (
          <ImageWithLoader
            responsive
            thumb={imageUrl}
            width={wx(250)}
            containerStyle={gStyles.utils.alignSelfCenter}
            errorContainerStyle={gStyles.utils.alignSelfCenter}
          />
        ) : null}
        {isBooked && (
          <PvButton
            borderFlat
            isDestructive
            title={t('RESERVATION__CANCEL_BOOKING')}
            disabled={isBusy}
            onPress={cancelBook}
            style={gStyles.mh16}
          />
        )}
      </ScrollView>
      <PvSpinner visible={isBusy} />
    </PvPageContent>
  );
};
export default GymDetail;

const styles = StyleSheet.create({
  page: { gap: wx(16), paddingVertical: wx(16) },
  title: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    columnGap: wx(12),
    rowGap: wx(8),
    paddingHorizontal: wx(16),
  },
  facts: { gap: wx(8), paddingHorizontal: wx(16) },
});
