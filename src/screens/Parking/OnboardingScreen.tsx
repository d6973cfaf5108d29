import { useState } from 'react';
import { PvPageContent } from '~/components/PvPageContent';
import { PvText } from '~/components/PvText';
import { useCondo } from '~/core/buildings';
import { useAttempt } from '~/core/hooks';
import { tellFailure } from '~/server/errorText';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import { ConfirmForm } from './components/ConfirmForm';
import { VehicleFields, type VehicleValues } from './components/VehicleFields';
import { createVehicleSender, getVehicles } from './parkingService';

/** Asks for the first vehicle, without which no space can be had. */
export const OnboardingScreen = () => {
  const condoId = useCondo().id ?? '';
  const [values, setValues] = useState<VehicleValues>({ plate: '' });
  const [createVehicle] = useState(createVehicleSender);
  const { isBusy, attempt } = useAttempt();
  const vehiclePlate = values.plate.trim();

  const create = () =>
    attempt(async () => {
      const { fuelSource = null, type: commuteOption = null } = values;
      if (!(await createVehicle({ condoId, vehiclePlate, fuelSource, commuteOption }))) return;
      await getVehicles(condoId);
    }, tellFailure);
  return (
    <PvPageContent border style={gStyles.utils.mainBackground}>
      <ConfirmForm disabled={!vehiclePlate} isBusy={isBusy} onConfirm={() => void create()}>
        <PvText title={t('WAYLEADR__ONBOARDING_MESSAGE')} style={[gStyles.text.regular14, gStyles.mh16]} />
        <VehicleFields values={values} onChange={setValues} />
      </ConfirmForm>
    </PvPageContent>
  );
};
