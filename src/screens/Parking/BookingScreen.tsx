import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { FieldGroup } from '~/components/Form/FieldGroup';
import { Loaded } from '~/components/Loaded';
import { PvPageContent } from '~/components/PvPageContent';
import { PvRowButton } from '~/components/PvRowButton';
import { useCondo } from '~/core/buildings';
import { getBuildingDay, readDate } from '~/core/dates';
import { useAttempt } from '~/core/hooks';
import { useGetParkingVehiclesQuery } from '~/graphql';
import { popScreen, pushScreen } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { tellFailure } from '~/server/errorText';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { createDayBooker } from './bookDays';
import { ConfirmForm } from './components/ConfirmForm';
import { SelectRow } from './components/SelectRow';
import { isActive } from './parkingBookings';
import { DURATION_OPTIONS, type Duration } from './parkingTimes';
import { useAvailableZonesForSelectedDay, type ZoneOfDay } from './useAvailableZones';
import { useBookings } from './useBookings';
import { getPlateLabel } from './vehicles';

interface BookingScreenProps extends Pick<ScreenProps, 'componentId' | 'setNavTitle'> {
  /** The only zone to ask for; without it, the user chooses one. */
  zone?: ZoneOfDay;
  /** "YYYY-MM-DD" */
  selectedDate: string;
}

/** Asks for a parking space, on one day or on several. */
const BookingScreen = ({ zone: givenZone, selectedDate, componentId, setNavTitle }: BookingScreenProps) => {
  const condoId = useCondo().id ?? '';
  const vehicles = useGetParkingVehiclesQuery({ variables: { condoId } });
  const zones = useAvailableZonesForSelectedDay(selectedDate);
  const { fetchBooking, selectedBookings } = useBookings(selectedDate);
  const { isBusy, attempt } = useAttempt();
  const [choice, setChoice] = useState<{ zoneId?: string; plate?: string; duration?: Duration }>({});
  const [days, setDays] = useState([selectedDate]);
  const [bookDays] = useState(createDayBooker);
  useEffect(() => {
    if (!givenZone) setNavTitle(t('WAYLEADR__REQUEST_SPACE'));
  }, [givenZone, setNavTitle]);

  const isToday = selectedDate === getBuildingDay();
  const offeredZones = zones.allZonesForSelectedDay;
  const isOnlyZone = offeredZones.length === 1;
  const zoneId = givenZone?.id ?? (isOnlyZone ? offeredZones[0]?.id : choice.zoneId);
  const zone = offeredZones.find(({ id }) => id === zoneId);

  const ownVehicles = vehicles.data?.getParkingVehicles ?? [];
  const usualVehicle = ownVehicles.find((vehicle) => vehicle.default) ?? ownVehicles[0];
  const vehiclePlate = choice.plate ?? usualVehicle?.plate ?? undefined;

  const durations = DURATION_OPTIONS(zone, selectedDate);
  const duration = (durations.find(({ value }) => value === choice.duration) ?? durations[0])?.value;

  const book = () =>
    attempt(async () => {
      if (!zone || !vehiclePlate || !duration) return false;
      const { refusedDays, reason } = await bookDays({ condoId, zone, vehiclePlate, duration, days });
      const isDone = refusedDays.length === 0;
      // A later day that is full by now lists no zone any more, and what is left to book still needs one.
      const renewals = [fetchBooking(), (isDone || isToday) && zones.refetch()];
      await Promise.all(renewals).catch(() => undefined); // the bookings stand all the same
      if (isDone) return popScreen(componentId);
      setDays(refusedDays);
      tellFailure(reason);
      return false;
    });
  const chooseDays = () =>
    void pushScreen({
      screen: 'parking.selectDates',
      passProps: { zone, selectedDates: days, selectedMonth: selectedDate, onConfirm: setDays },
    });

  const dateText = [...days]
    .sort()
    .map((day) => readDate(day).format(t('DATE_FORMAT_NUMERIC_EXTRA_SHORT')))
    .join(', ');
  const areDaysFixed = isToday || !zone;
  return (
    <PvPageContent border style={gStyles.utils.mainBackground}>
      <Loaded from={[vehicles, zones]}>
        <ConfirmForm disabled={!zone || !vehiclePlate || !duration} isBusy={isBusy} onConfirm={() => void book()}>
          <FieldGroup>
            <SelectRow
              required
              isFirst
              title={t('ZONE')}
              disabled={Boolean(givenZone) || isOnlyZone}
              options={offeredZones.map(({ id, name }) => ({ value: id, label: name ?? '' }))}
              value={zoneId}
              onChange={(chosen) => {
                setChoice({ ...choice, zoneId: chosen });
                // Once the first day has its space, only the others look for one in another zone.
                if (!selectedBookings.some(isActive)) setDays([selectedDate]);
              }}
            />
            <SelectRow
              required
              title={t('VEHICLE')}
              disabled={isToday || ownVehicles.length === 1}
              options={ownVehicles.map(({ plate }) => ({ value: plate ?? '', label: getPlateLabel(plate) }))}
              value={vehiclePlate}
              onChange={(plate) => setChoice({ ...choice, plate })}
            />
            <PvRowButton
              required
              title={t('DATE')}
              rightText={dateText}
              rightTextStyle={areDaysFixed && gStyles.text.gray14}
              disabled={areDaysFixed}
              arrowColor={color.text.secondary}
              onPress={chooseDays}
              style={[styles.days, isToday && styles.fixed]}
            />
            <SelectRow
              required
              title={t('DURATION')}
              options={durations}
              value={duration}
              onChange={(chosen) => setChoice({ ...choice, duration: chosen })}
            />
          </FieldGroup>
        </ConfirmForm>
      </Loaded>
    </PvPageContent>
  );
};
export default BookingScreen;

const styles = StyleSheet.create({
  days: { ...gStyles.border.top, gap: wx(8), marginLeft: 0, paddingLeft: wx(16), paddingRight: wx(16) },
  fixed: { opacity: 0.5 },
});
