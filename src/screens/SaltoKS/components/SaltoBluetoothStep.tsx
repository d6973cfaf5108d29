import { t } from '~/translations';
import type { SaltoBluetooth } from '../useSaltoBluetooth';
import { SaltoStep } from './SaltoStep';
import { StepButton } from './StepButton';

/** Asks for Bluetooth: in the phone's settings where the application itself can't. */
export const SaltoBluetoothStep = ({ blocked, isPoweredOff, openBleSettings, requestPermissions }: SaltoBluetooth) => (
  <SaltoStep
    icon="bluetoothOutline"
    title={t('SALTOKS__ACTIVATE_BLUETOOTH')}
    text={t('SALTOKS__ACTIVATE_BLUETOOTH_DESC')}
  >
    {blocked || isPoweredOff ? (
      <StepButton title={t('SETTINGS')} onPress={openBleSettings} />
    ) : (
      <StepButton title={t('NEXT')} onPress={requestPermissions} />
    )}
  </SaltoStep>
);
