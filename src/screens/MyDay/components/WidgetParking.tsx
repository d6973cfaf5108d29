import { View } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { getCondoNow } from '~/core/buildings';
import { toISOShortDate } from '~/core/dates';
import { findDecisiveBooking, getStatusColor, getStatusLabel, Status, useBookings } from '~/screens/Parking';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { navigateRootModule } from '../rootModules';
import type { WidgetProps } from '../widgetProps';
import { LoadingPlace, ModuleRow, NoPlace, TakenPlace } from './ModuleRow';

/** The user's parking space of the day, or the way to one. */
export const WidgetParking = ({ date }: Pick<WidgetProps, 'date'>) => {
  const day = toISOShortDate(date);
  const { selectedBookings, loading } = useBookings(day);
  const booking = findDecisiveBooking(selectedBookings);
  const renderState = () => {
    if (loading) return <LoadingPlace />;
    if (booking?.status === Status.approved) return <TakenPlace name={booking.title} />;
    if (booking) {
      return (
        <>
          <View style={[gStyles.utils.dot8, { backgroundColor: getStatusColor(booking.status).dot }]} />
          <PvText title={getStatusLabel(booking.status)} numberOfLines={1} style={gStyles.text.bold14} />
        </>
      );
    }
    if (day < toISOShortDate(getCondoNow())) return <NoPlace />;
    return <PvImage name="addCircle" size={wx(24)} color="primary" />;
  };
  return (
    <ModuleRow
      icon="MyDay-Parking"
      title={t('INTEGRATION_TITLE__PARKING')}
      onPress={() => void navigateRootModule('parking.index', date)}
    >
      {renderState()}
    </ModuleRow>
  );
};
