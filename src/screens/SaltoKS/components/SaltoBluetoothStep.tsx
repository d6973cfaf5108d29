import { t } from '~/translations';
import { describeMissingPermission } from '../../AccessControl';
import type { SaltoBluetooth } from '../useSaltoBluetooth';
import { SaltoStep } from './SaltoStep';
import { StepButton } from './StepButton';

/** What the phone lacks: its Bluetooth, or what the user allows. */
const describe = ({ isPoweredOff, missing }: SaltoBluetooth) => {
  const icon = 'bluetoothOutline';
  if (isPoweredOff) {
    return { icon, title: t('SALTOKS__ACTIVATE_BLUETOOTH'), text: t('SALTOKS__ACTIVATE_BLUETOOTH_DESC') };
  }
  return { icon: missing === 'location' ? 'location' : icon, ...describeMissingPermission(missing) };
};

/** Asks for what is missing: in the phone's settings where the application itself can't. */
export const SaltoBluetoothStep = (bluetooth: SaltoBluetooth) => {
  const { blocked, isPoweredOff, openBleSettings, requestPermissions } = bluetooth;
  return (
    <SaltoStep {...describe(bluetooth)}>
      {blocked || isPoweredOff ? (
        <StepButton title={t('SETTINGS')} onPress={openBleSettings} />
      ) : (
        <StepButton title={t('NEXT')} onPress={requestPermissions} />
      )}
    </SaltoStep>
  );
};
