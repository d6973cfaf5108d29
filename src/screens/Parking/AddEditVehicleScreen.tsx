import { type RefObject, useEffect, useState } from 'react';
import type { ToastHandle } from '~/components/alerts';
import { FieldGroup } from '~/components/Form/FieldGroup';
import { PvInputRowLabel } from '~/components/PvInputRowLabel';
import { PvPageContent } from '~/components/PvPageContent';
import { useCondo } from '~/core/buildings';
import { useAttempt } from '~/core/hooks';
import { type ParkingVehicleFragment, useUpdateParkingVehicleMutation } from '~/graphql';
import { popScreen } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { tellFailure } from '~/server/errorText';
import { sendChange } from '~/server/sendOnce';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import { ConfirmForm } from './components/ConfirmForm';
import { VehicleFields } from './components/VehicleFields';
import { createVehicleSender, getVehicles } from './parkingService';

interface AddEditVehicleScreenProps extends Pick<ScreenProps, 'componentId' | 'setNavTitle'> {
  /** The toast of the screen beneath. */
  externalToastRef?: RefObject<ToastHandle | null>;
  /** The one to edit; without it, a new one. */
  vehicle?: ParkingVehicleFragment;
}

/** The form of a vehicle. */
const AddEditVehicleScreen = ({ vehicle, externalToastRef, componentId, setNavTitle }: AddEditVehicleScreenProps) => {
  const condoId = useCondo().id ?? '';
  const [values, setValues] = useState({
    plate: vehicle?.plate ?? '',
    fuelSource: vehicle?.fuelSource ?? undefined,
    type: vehicle?.type ?? undefined,
    details: vehicle?.details ?? '',
  });
  const [createVehicle] = useState(createVehicleSender);
  const [updateVehicle] = useUpdateParkingVehicleMutation();
  const { isBusy, attempt } = useAttempt();
  useEffect(() => {
    if (vehicle) setNavTitle(t('WAYLEADR__EDIT_VEHICLE_TITLE'));
  }, [vehicle, setNavTitle]);

  const vehiclePlate = values.plate.trim();
  const isChanged =
    !vehicle ||
    values.fuelSource !== (vehicle.fuelSource ?? undefined) ||
    values.type !== (vehicle.type ?? undefined) ||
    values.details !== (vehicle.details ?? '');

  const save = () =>
    attempt(async () => {
      const { fuelSource, type: commuteOption } = values;
      const details = values.details.trim();
      if (vehicle) {
        const { id: vehicleId, default: defaultVehicle } = vehicle;
        // What is left out stays as it was.
        const chosen = { fuelSource: fuelSource ?? null, commuteOption: commuteOption ?? null };
        const variables = { condoId, vehicleId, ...chosen, details, defaultVehicle };
        await sendChange(() => updateVehicle({ variables }));
      } else await createVehicle({ condoId, vehiclePlate, fuelSource, commuteOption, details });
      await getVehicles(condoId);
      const success = vehicle ? 'WAYLEADR__UPDATE_VEHICLE_SUCCESS' : 'WAYLEADR__CREATE_VEHICLE_SUCCESS';
      externalToastRef?.current?.show({ type: 'success', text: t(success) });
      return popScreen(componentId);
    }, tellFailure);
  return (
    <PvPageContent border style={gStyles.utils.mainBackground}>
      <ConfirmForm disabled={!vehiclePlate || !isChanged} isBusy={isBusy} onConfirm={() => void save()}>
        <VehicleFields values={values} onChange={setValues} isKnown={Boolean(vehicle)} />
        <FieldGroup>
          <PvInputRowLabel
            label={t('ADDITIONAL_INFORMATION')}
            placeholder={t('ADDITIONAL_INFORMATION')}
            keyboardType="default"
            value={values.details}
            onChangeText={(details) => setValues({ ...values, details })}
          />
        </FieldGroup>
      </ConfirmForm>
    </PvPageContent>
  );
};
export default AddEditVehicleScreen;
