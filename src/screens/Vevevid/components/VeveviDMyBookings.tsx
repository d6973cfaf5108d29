import { useRef, useState } from 'react';
import { showToast } from '~/components/alerts';
import { DovraActionSheet } from '~/components/DovraActionSheet';
import { Loaded } from '~/components/Loaded';
import { PvEmptyData } from '~/components/PvEmptyData';
import { PvSection } from '~/components/PvSection';
import { PvText } from '~/components/PvText';
import { RowList } from '~/components/RowList';
import { getCondoNow } from '~/core/buildings';
import { BuildInfo } from '~/core/config';
import { useLoadable, useMinute } from '~/core/hooks';
import { navigateToTab, showModal } from '~/navigation/operations';
import { Meteor } from '~/server/meteor';
import { color, gStyles } from '~/theme';
import { t } from '~/translations';
import { WRAccessType } from '../../AccessControl';
import { getWayToVeveviD } from '../outsideApplication';
import { useBookingAccess } from '../useBookingAccess';
import { bookingList, canUnlock } from '../vevevidRules';
import { getVeveviDReservations, type VeveviDAccessPoints } from '../vevevidService';
import { DoorBookingRow } from './DoorBookingRow';

interface VeveviDMyBookingsProps {
  condoId: string;
  hasWRApp: boolean;
}

const makeReservation = () => void navigateToTab({ screen: 'reservations.index' });

/** The bookings that open doors, each from a while before its start until its end. */
export const VeveviDMyBookings = ({ condoId, hasWRApp }: VeveviDMyBookingsProps) => {
  const bookings = useLoadable(() => getVeveviDReservations(condoId), [condoId]);
  useMinute(); // doors open and bookings end
  const now = getCondoNow(condoId);

  const sheet = useRef<{ showSelector(): void }>(null);
  const [choice, setChoice] = useState<{ reservationId: string } & VeveviDAccessPoints>();
  const access = useBookingAccess(condoId, (reservationId, answer) => {
    if (answer.access?.length) {
      setChoice({ reservationId, ...answer });
      sheet.current?.showSelector();
      return;
    }
    const goToVeveviD = getWayToVeveviD(hasWRApp, answer.token);
    if (goToVeveviD) goToVeveviD();
    else showToast({ type: 'warning', text: t('NO_ACCESS_POINTS_AVAILABLE_SUB') });
  });
  const showAccessPoints = ({ reservationId, access: accessPoints, token }: NonNullable<typeof choice>) => {
    const given = { type: WRAccessType.TEMPORARY, userId: Meteor.userId ?? '', condoId, accessId: reservationId };
    return showModal({ screen: 'vevevid.accessPoints', passProps: { ...given, accessPoints, token, hasWRApp } });
  };
  const goToVeveviD = choice && getWayToVeveviD(hasWRApp, choice.token);

  const days = bookingList(bookings.data?.reservations ?? [], now);
  return (
    <>
      <Loaded
        from={bookings}
        isEmpty={() => days.length === 0}
        empty={
          <PvEmptyData
            imageName="noBookings"
            title={t('NO_AVAILABLE_BOOKING')}
            subtitle={t('WR_NO_BOOKING_SUB')}
            buttonText={t('RESERVATION__BOOK_RESOURCE')}
            onPress={makeReservation}
          />
        }
      >
        {({ usersData }) => (
          <RowList
            data={days.flatMap((day) => [day, ...day.data])}
            extraData={now}
            keyExtractor={(row) => ('data' in row ? row.key : row.reservationId)}
            renderItem={({ item: row }) =>
              'data' in row ? (
                <PvSection borderBottom paddingHorizontal paddingVertical backgroundColor={color.background.gray}>
                  <PvText role="heading" title={row.title} style={gStyles.text.bold12} />
                </PvSection>
              ) : (
                <DoorBookingRow
                  booking={row}
                  booker={usersData?.[row.bookedBy]}
                  canUnlock={canUnlock(row, now)}
                  needsRegeneration={access.needToRegenerateAccess[row.reservationId] ?? false}
                  isLoading={access.pendingId === row.reservationId}
                  onUnlock={() => void access.checkForAccessPoints(row.reservationId)}
                  onRegenerate={() => void access.onAccessRegenerationPress(row.reservationId)}
                />
              )
            }
          />
        )}
      </Loaded>
      <DovraActionSheet
        ref={sheet}
        title={t('UNLOCK_DOOR_VIA')}
        actions={
          choice && [
            {
              label: t('UNLOCK_VIA_COMPANY', { companyName: BuildInfo.NAME }),
              action: () => showAccessPoints(choice),
            },
            goToVeveviD && { label: t('UNLOCK_VIA_VEVEVID'), action: goToVeveviD },
          ]
        }
      />
    </>
  );
};
