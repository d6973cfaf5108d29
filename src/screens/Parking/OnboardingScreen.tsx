import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { showToast } from '~/components/alerts';
import { PvButton } from '~/components/PvButton';
import { PvPageContent } from '~/components/PvPageContent';
import { PvText } from '~/components/PvText';
import { useCondo } from '~/core/buildings';
import { useAttempt } from '~/core/hooks';
import { useCreateParkingVehicleMutation } from '~/graphql';
import { KeyboardScrollView } from '~/platform/keyboard';
import { getErrorText } from '~/server/errorText';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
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
        showToast({ type: 'error', text: getErrorText(error) });
        return;
      }
      await getVehicles(condoId);
    });
  return (
    <PvPageContent border style={gStyles.utils.mainBackground}>
      <KeyboardScrollView contentContainerStyle={styles.page}>
        <PvText title={t('WAYLEADR__ONBOARDING_MESSAGE')} style={[gStyles.text.regular14, gStyles.mh16]} />
        <VehicleFields values={values} onChange={setValues} />
        <View style={gStyles.utils.flexGrow1} />
        <PvButton
          title={t('CONFIRM')}
          disabled={!vehiclePlate}
          useDisabledStyle
          isLoading={isBusy}
          onPress={() => void create()}
          style={gStyles.mh16}
        />
      </KeyboardScrollView>
    </PvPageContent>
  );
};

const styles = StyleSheet.create({ page: { flexGrow: 1, gap: wx(16), paddingVertical: wx(16) } });
