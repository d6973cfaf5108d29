import { withLabel } from '~/core/texts';
import { createNewResa, onPressItemResa } from '~/screens/Attendance';
import type { Booking } from '~/screens/Booking';
import { isCalledOff } from '~/screens/Reservations';
import { t } from '~/translations';
import { type BookedType, getCriteria, prepareBookingsForMyDAy, seeMoreDetailsResa } from '../dayBookings';
import { useMyBooking } from '../useDayBookings';
import type { WidgetProps } from '../widgetProps';
import { WidgetDisplayInformation, type WidgetDisplayInformationProps } from './WidgetDisplayInformation';

type Look = Pick<WidgetDisplayInformationProps, 'title' | 'icon' | 'color' | 'emptyData' | 'itemsToDisplay'>;

interface BookingsCardProps extends WidgetProps, Look {
  type: BookedType;
  bookings: readonly Booking[];
}

const BookingsCard = ({
  type,
  bookings,
  date,
  loadingReservation,
  retryReservation,
  resourcesWithMap,
  componentId: _,
  ...look
}: BookingsCardProps) => {
  const book = () =>
    void createNewResa({ criteria: getCriteria(type), date, startOnMap: resourcesWithMap?.includes(type) });
  return (
    <WidgetDisplayInformation
      {...look}
      items={bookings.map(prepareBookingsForMyDAy)}
      loading={loadingReservation}
      onRetry={retryReservation}
      date={date}
      onPressItem={(reservationId) => void onPressItemResa(reservationId)}
      seeMoreDetails={() => void seeMoreDetailsResa(type, date)}
      onEmptyItems={book}
      addItemButton={{ label: withLabel(look.title, t('ADD_NEW_RESERVATION')), onPress: book }}
    />
  );
};

export const WidgetMeetingRoom = (props: WidgetProps) => {
  const bookings = useMyBooking('meeting', props.date).filter((booking) => !isCalledOff(booking));
  return (
    <BookingsCard
      {...props}
      type="meeting"
      bookings={bookings}
      itemsToDisplay={3}
      title={t(bookings.length > 1 ? 'MY_DAY_MEETINGS' : 'MY_DAY_MEETING')}
      icon="MyDay-Meeting"
      color="#936FE9"
      emptyData={{ height: 75, icon: 'MyDay-NoMeeting', label: t('MY_DAY_NO_MEETINGS') }}
    />
  );
};

export const WidgetEquipment = (props: WidgetProps) => (
  <BookingsCard
    {...props}
    type="equipment"
    bookings={useMyBooking('equipment', props.date)}
    title={t('RESERVATION__EQUIPMENT')}
    icon="MyDay-Equipment"
    color="#F1A32E"
    emptyData={{ height: 50, icon: 'MyDay-NoEquipment', label: t('MY_DAY_NO_EQUIPMENT') }}
  />
);
