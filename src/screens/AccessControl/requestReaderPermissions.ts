import { BuildInfo } from '~/core/config';
import { checkDevicePermission, requestDevicePermission } from '~/platform/permissions';
import { t } from '~/translations';
import { explainAndRequest } from '../DevicePermission';

const isGranted = async (permission: 'bluetooth' | 'location') =>
  (await checkDevicePermission(permission)) === 'granted';

/** Asks for what Android needs to find readers, after saying what for; tells whether the user allows all of it. */
export const requestReaderPermissions = async () => {
  const [hasBluetooth, hasLocation] = [await isGranted('bluetooth'), await isGranted('location')];
  if (hasBluetooth && hasLocation) return true;
  const companyName = BuildInfo.NAME;
  const explanation = {
    description: t('BADGE_PERMISSION_DESCRIPTION', { companyName }),
    options: [{ icon: 'badgeWhite', text: t('BADGE_PERMISSION_OPEN_DOORS') }],
  };
  const rationale = {
    title: t('PERMISSION_BLE'),
    message: t('PERMISSION_BLE_SUB', { companyName }),
    buttonNeutral: t('LATER'),
    buttonNegative: t('CANCEL'),
    buttonPositive: t('OK'),
  };
  const isAllowed = await explainAndRequest(explanation, async () => {
    const location = hasLocation ? 'granted' : await requestDevicePermission('location', rationale);
    const bluetooth = hasBluetooth ? 'granted' : await requestDevicePermission('bluetooth');
    return location === 'granted' && bluetooth === 'granted';
  });
  return isAllowed ?? false;
};
