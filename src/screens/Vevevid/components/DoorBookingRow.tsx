import { StyleSheet, View } from 'react-native';
import { IconLine } from '~/components/IconLine';
import { PvButton } from '~/components/PvButton';
import { PvText } from '~/components/PvText';
import { PvUserAvatar } from '~/components/PvUserAvatar';
import { type BookingDateObject, integerAsTwoDigits, isSameDay } from '~/core/dates';
import { useOneFromCollection } from '~/server/meteor/hooks';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import type { VeveviDReservation } from '../vevevidService';

interface Person {
  profile?: { firstname?: string; lastname?: string };
}

interface DoorBookingRowProps {
  booking: VeveviDReservation;
  booker?: Person;
  canUnlock: boolean;
  needsRegeneration: boolean;
  isLoading: boolean;
  onUnlock: () => void;
  onRegenerate: () => void;
}

const Booker = ({ id, booker }: { id: string; booker: Person }) => {
  const user = useOneFromCollection('users', id) ?? booker; // the device doesn't know everybody
  const { firstname, lastname } = booker.profile ?? {};
  return (
    <View style={styles.booker}>
      <PvUserAvatar forUser={user} size={{ iconSize: wx(20) }} disableContactBtn />
      <PvText
        title={t('RESERVATION__BOOKED_BY', { user: `${firstname ?? ''} ${lastname ?? ''}`.trim() })}
        numberOfLines={1}
        style={[gStyles.text.regular14, styles.shrinking]}
      />
    </View>
  );
};

const writeDate = ({ day, month, year, time }: BookingDateObject) =>
  `${integerAsTwoDigits(day)}/${integerAsTwoDigits(month)}/${year} ${time ?? ''}`;

export const DoorBookingRow = ({ booking, booker, canUnlock, needsRegeneration, ...row }: DoorBookingRowProps) => {
  const { title, startTime, endTime, participantsCount, bookedBy } = booking;
  const isWithinDay = isSameDay(startTime, endTime);
  const action = needsRegeneration
    ? { title: t('VEVEVID_REGENERATE_ACCESS'), onPress: row.onRegenerate }
    : { title: t('UNLOCK'), onPress: row.onUnlock, disabled: !canUnlock };
  return (
    <View style={[styles.row, gStyles.border.bottom]}>
      <View style={styles.texts}>
        <PvText bold title={title} numberOfLines={1} />
        {booker ? <Booker id={bookedBy} booker={booker} /> : null}
        <IconLine icon="clock" text={`${startTime.time ?? ''}${isWithinDay ? ` - ${endTime.time ?? ''}` : ''}`} />
        {isWithinDay ? null : <IconLine icon="continue" text={writeDate(endTime)} />}
        {participantsCount !== undefined && (
          <IconLine
            icon="public"
            text={`${participantsCount} ${t('PEOPLE', { count: participantsCount })}`}
            numberOfLines={1}
          />
        )}
      </View>
      <PvButton
        borderFlat
        useDisabledStyle
        {...action}
        aria-label={`${action.title}, ${title}`}
        isLoading={row.isLoading}
        style={styles.button}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  // A long button goes under the texts.
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: wx(12), padding: wx(16) },
  texts: { flexGrow: 1, flexShrink: 1, flexBasis: '60%', gap: wx(4) },
  booker: { flexDirection: 'row', alignItems: 'center', gap: wx(8) },
  shrinking: { flexShrink: 1 },
  button: { paddingHorizontal: wx(12) },
});
