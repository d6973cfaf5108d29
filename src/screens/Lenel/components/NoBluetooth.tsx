import { PvEmptyData, type PvEmptyDataProps } from '~/components/PvEmptyData';
import { t } from '~/translations';
import type { ReaderPermission } from '../../AccessControl';

interface Props extends Pick<PvEmptyDataProps, 'buttonText' | 'onPress'> {
  missing?: ReaderPermission;
}

/** Without Bluetooth no reader is found, nor without the location on Android. */
export const NoBluetooth = ({ missing, ...button }: Props) => {
  const isLocation = missing === 'location';
  return (
    <PvEmptyData
      imageName="ble_no_connection"
      title={t(isLocation ? 'PERMISSION_BLE' : 'LENEL__SCAN_BLE_NOT_FOUND_TITLE')}
      subtitle={t(isLocation ? 'HID_LOCATION_MSG' : 'LENEL__SCAN_BLE_NOT_FOUND_SUBTITLE')}
      {...button}
    />
  );
};
