import { LoadFailure } from '~/components/LoadFailure';
import { createNewResa, DeskBookingItem, onPressItemResa, WidgetWrapper } from '~/screens/Attendance';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import { getCriteria } from '../dayBookings';
import { useMyBooking } from '../useDayBookings';
import type { WidgetProps } from '../widgetProps';

/** The user's desk of the day, or the way to one. */
export const WidgetDeskBooking = ({ date, loadingReservation, retryReservation, resourcesWithMap }: WidgetProps) => {
  const items = useMyBooking('workstation', date);
  const startOnMap = resourcesWithMap?.includes('workstation');
  const book = (floor?: number | null) => {
    if (loadingReservation) return;
    void createNewResa({ criteria: getCriteria('workstation'), date, startOnMap, isWholeDay: true, floor });
  };
  return (
    <WidgetWrapper style={gStyles.mh16}>
      {retryReservation && items.length === 0 ? (
        <LoadFailure isFooter onRetry={retryReservation} />
      ) : (
        <DeskBookingItem
          items={items}
          loading={loadingReservation && items.length === 0}
          title={t('FLEXOFFICE')}
          icon="MyDay-Workstation"
          emptyData={{ height: 40, icon: 'MyDay-NoWorkstation', label: t('MY_DAY_NO_WORKSTATION') }}
          onPressItem={(reservationId) => void onPressItemResa(reservationId)}
          onEmptyItems={() => book()}
          mapButton={startOnMap ? book : undefined}
        />
      )}
    </WidgetWrapper>
  );
};
