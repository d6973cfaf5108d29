import { t } from '~/translations';
import type { SaltoBluetooth } from '../useSaltoBluetooth';
import { SaltoStep } from './SaltoStep';
import { StepButton } from './StepButton';

/** What the phone lacks: its Bluetooth, or what the user allows. */
const describe = ({ isPoweredOff, missing }: SaltoBluetooth) => {
  if (isPoweredOff) return ['bluetoothOutline', 'SALTOKS__ACTIVATE_BLUETOOTH', 'SALTOKS__ACTIVATE_BLUETOOTH_DESC'];
  if (missing === 'location') return ['location', 'PERMISSION_BLE', 'HID_LOCATION_MSG'];
  return ['bluetoothOutline', 'LENEL__SCAN_BLE_NOT_FOUND_TITLE', 'LENEL__SCAN_BLE_NOT_FOUND_SUBTITLE'];
};

/** Asks for what is missing: in the phone's settings where the application itself can't. */
export const SaltoBluetoothStep = (bluetooth: SaltoBluetooth) => {
  const { blocked, isPoweredOff, openBleSettings, requestPermissions } = bluetooth;
  const [icon = '', title = '', text = ''] = describe(bluetooth);
  return (
    <SaltoStep icon={icon} title={t(title)} text={t(text)}>
      {blocked || isPoweredOff ? (
        <StepButton title={t('SETTINGS')} onPress={openBleSettings} />
      ) : (
        <StepButton title={t('NEXT')} onPress={requestPermissions} />
      )}
    </SaltoStep>
  );
};
