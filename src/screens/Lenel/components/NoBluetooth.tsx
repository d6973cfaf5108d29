import { PvEmptyData, type PvEmptyDataProps } from '~/components/PvEmptyData';
import { t } from '~/translations';

/** Without Bluetooth no reader is found. */
export const NoBluetooth = (button: Pick<PvEmptyDataProps, 'buttonText' | 'onPress'>) => (
  <PvEmptyData
    imageName="ble_no_connection"
    title={t('LENEL__SCAN_BLE_NOT_FOUND_TITLE')}
    subtitle={t('LENEL__SCAN_BLE_NOT_FOUND_SUBTITLE')}
    {...button}
  />
);
