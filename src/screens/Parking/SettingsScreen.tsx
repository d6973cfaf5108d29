import { useRef, useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { Alerts, showToast } from '~/components/alerts';
import { DovraActionSheet } from '~/components/DovraActionSheet';
import { Loaded } from '~/components/Loaded';
import { PvButton } from '~/components/PvButton';
import { PvPageContent } from '~/components/PvPageContent';
import { PvText } from '~/components/PvText';
import { usePvToast } from '~/components/PvToast';
import { useCondo } from '~/core/buildings';
import {
  type ParkingVehicleFragment,
  useDeleteParkingVehicleMutation,
  useGetParkingVehiclesQuery,
  useUpdateParkingVehicleMutation,
} from '~/graphql';
import { pushScreen } from '~/navigation/operations';
import { tellFailure } from '~/server/errorText';
import { createSenders, sendChange } from '~/server/sendOnce';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { VehicleItem } from './components/VehicleItem';
import { getVehicles, readVehicles } from './parkingService';

/** The user's vehicles: one of them is taken when a space is asked for. */
const SettingsScreen = () => {
  const condoId = useCondo().id ?? '';
  const vehicles = useGetParkingVehiclesQuery({ variables: { condoId } });
  const [updateVehicle] = useUpdateParkingVehicleMutation();
  const [deleteVehicle] = useDeleteParkingVehicleMutation();
  const [sendOnce] = useState(createSenders<string>);
  const toastRef = usePvToast();
  const sheet = useRef<{ showSelector(): void }>(null);
  const [chosen, setChosen] = useState<ParkingVehicleFragment>();

  const openForm = (vehicle?: ParkingVehicleFragment) =>
    pushScreen({ screen: 'parking.addVehicle', passProps: { externalToastRef: toastRef, vehicle } });

  const change = async (send: () => Promise<unknown>, success: string) => {
    try {
      await send();
    } catch (error) {
      tellFailure(error);
      return;
    }
    await getVehicles(condoId);
    showToast({ type: 'success', text: t(success) });
  };
  const makeDefault = ({ id: vehicleId }: ParkingVehicleFragment) =>
    change(
      () => sendChange(() => updateVehicle({ variables: { condoId, vehicleId, defaultVehicle: true } })),
      'WAYLEADR__UPDATE_DEFAULT_VEHICLE_SUCCESS',
    );
  const removeVehicle = (vehicleId: string) =>
    sendOnce({
      choice: vehicleId,
      send: () => deleteVehicle({ variables: { condoId, vehicleId } }).then(() => vehicleId),
      look: async () => ((await readVehicles(condoId)).some(({ id }) => id === vehicleId) ? [] : [vehicleId]),
      known: () => [],
    });
  const confirmDeletion = ({ id: vehicleId }: ParkingVehicleFragment) =>
    Alerts.confirmLoss(
      t('WAYLEADR__DELETE_VEHICLE_TITLE'),
      t('WAYLEADR__DELETE_VEHICLE_SUBTITLE'),
      t('DELETE'),
      () => void change(() => removeVehicle(vehicleId), 'WAYLEADR__DELETE_VEHICLE_SUCCESS'),
    );
  const editing = chosen && { label: t('EDIT'), action: () => void openForm(chosen) };
  const others = chosen &&
    !chosen.default && [
      { label: t('WAYLEADR__MAKE_DEFAULT'), action: () => void makeDefault(chosen) },
      { label: t('DELETE'), action: () => confirmDeletion(chosen) },
    ];
  return (
    <PvPageContent iphoneXMargin style={styles.page}>
      <Loaded from={vehicles}>
        <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.list}>
          <PvText role="heading" title={t('WAYLEADR__YOUR_VEHICLES')} style={gStyles.text.bold16} />
          {vehicles.data?.getParkingVehicles?.map((vehicle) => (
            <VehicleItem
              key={vehicle.id}
              vehicle={vehicle}
              onMorePress={(pressed) => {
                setChosen(pressed);
                sheet.current?.showSelector();
              }}
            />
          ))}
          <PvButton borderFlat title={t('WAYLEADR__ADD_VEHICLE_ACTION')} onPress={() => void openForm()} />
        </ScrollView>
      </Loaded>
      <DovraActionSheet ref={sheet} actions={[editing, ...(others || [])]} />
    </PvPageContent>
  );
};
export default SettingsScreen;

const styles = StyleSheet.create({
  page: { backgroundColor: color.background.gray },
  list: { gap: wx(16), padding: wx(16) },
});
