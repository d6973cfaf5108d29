import { useState } from 'react';
import { PvPageContent } from '~/components/PvPageContent';
import { PvText } from '~/components/PvText';
import { useCondo } from '~/core/buildings';
import { useAttempt } from '~/core/hooks';
import { useCreateParkingVehicleMutation } from '~/graphql';
import { tellFailure } from '~/server/errorText';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import { ConfirmForm } from './components/ConfirmForm';
import { VehicleFields, type VehicleValues } from './components/VehicleFields';
import { getVehicles } from './vehicles';

/** Asks for the first vehicle, without which no space can be had. */
export const OnboardingScreen = () => {
  const condoId = useCondo().id ?? '';
  const [values, setValues] = useState<VehicleValues>({ plate: '' });
  const [createVehicle] = useCreateParkingVehicleMutation();
  const { isBusy, attempt } = useAttempt();
  const vehiclePlate = values.plate.trim();

  const create = () =>
    attempt(async () => {
      const { fuelSource = null, type: commuteOption = null } = values;
      try {
        const { data } = await createVehicle({ variables: { condoId, vehiclePlate, fuelSource, commuteOption } });
        if (!data?.createParkingVehicle?.id) return;
      } catch (error) {
        tellFailure(error);
        return;
      }
      await getVehicles(condoId);
    });
  return (
    <PvPageContent border style={gStyles.utils.mainBackground}>
      <ConfirmForm disabled={!vehiclePlate} isBusy={isBusy} onConfirm={() => void create()}>
        <PvText title={t('WAYLEADR__ONBOARDING_MESSAGE')} style={[gStyles.text.regular14, gStyles.mh16]} />
        <VehicleFields values={values} onChange={setValues} />
      </ConfirmForm>
    </PvPageContent>
  );
};
