import { BuildInfo } from '~/core/config';
import { checkDevicePermission, requestDevicePermission } from '~/platform/permissions';
import { IS_IOS } from '~/theme';
import { t } from '~/translations';
import { explainAndRequest } from '../DevicePermission';

const isGranted = async (permission: 'bluetooth' | 'location') =>
  (await checkDevicePermission(permission)) === 'granted';

/**
 * Asks for what Android needs to find rooms, after saying what for; an iPhone asks by itself. Tells whether the user
 * allows all of it, and nothing when they went back from the explanation.
 */
export const requestRoomPermissions = async () => {
  if (IS_IOS) return true;
  const [hasBluetooth, hasLocation] = [await isGranted('bluetooth'), await isGranted('location')];
  if (hasBluetooth && hasLocation) return true;
  const companyName = BuildInfo.NAME;
  const explanation = {
    description: t('REMOTE_CONTROL_PERMISSION_DESCRIPTION', { companyName }),
    options: [
      { icon: 'lightWhite', text: t('REMOTE_CONTROL_PERMISSION_LIGHT') },
      { icon: 'tempWhite', text: t('REMOTE_CONTROL_PERMISSION_TEMPERATURE') },
    ],
  };
  const rationale = {
    title: t('PERMISSION_BLE'),
    message: t('PERMISSION_BLE_SUB', { companyName }),
    buttonNeutral: t('LATER'),
    buttonNegative: t('CANCEL'),
    buttonPositive: t('OK'),
  };
  return explainAndRequest(explanation, async () => {
    if (!hasLocation && (await requestDevicePermission('location', rationale)) !== 'granted') return false;
    return hasBluetooth || (await requestDevicePermission('bluetooth')) === 'granted';
  });
};
