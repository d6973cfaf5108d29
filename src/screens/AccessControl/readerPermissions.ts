import { BuildInfo } from '~/core/config';
import { checkDevicePermission, requestDevicePermission } from '~/platform/permissions';
import { IS_IOS } from '~/theme';
import { t } from '~/translations';
import { explainAndRequest } from '../DevicePermission';

// Android finds nothing nearby without the location. iOS asks by itself when Bluetooth is first used.
const needed = IS_IOS ? [] : (['location', 'bluetooth'] as const);

/** "other" where the phone doesn't say what it is. */
export type MissingPermission = (typeof needed)[number] | 'other';

const texts = {
  location: { title: 'PERMISSION_BLE', text: 'HID_LOCATION_MSG' },
  bluetooth: { title: 'PERMISSION_NEARBY_DEVICES', text: 'PERMISSION_NEARBY_DEVICES_SUB' },
  other: { title: 'LENEL__SCAN_BLE_NOT_FOUND_TITLE', text: 'LENEL__SCAN_BLE_NOT_FOUND_SUBTITLE' },
};

/** What to tell a user whose phone finds no readers: what they have to allow, where that is known. */
export const describeMissingPermission = (permission: MissingPermission = 'other') => {
  const { title, text } = texts[permission];
  return { title: t(title), text: t(text) };
};

/** The first one that the user hasn't given; asks nothing. */
export const findMissingPermission = async (): Promise<MissingPermission | undefined> => {
  const answers = await Promise.all(needed.map(checkDevicePermission));
  return needed[answers.findIndex((answer) => answer !== 'granted')];
};

/** Lets the phone ask for what it needs to find readers; tells whether the user allows all of it. */
export const askReaderPermissions = async () => {
  const rationale = {
    title: t('PERMISSION_BLE'),
    message: t('PERMISSION_BLE_SUB', { companyName: BuildInfo.NAME }),
    buttonNeutral: t('LATER'),
    buttonNegative: t('CANCEL'),
    buttonPositive: t('OK'),
  };
  let isAllowed = true;
  for (const permission of needed) {
    const answer = await requestDevicePermission(permission, permission === 'location' ? rationale : undefined);
    isAllowed &&= answer === 'granted';
  }
  return isAllowed;
};

/** The same, but a screen says first what for. Whoever goes back from there has refused. */
export const requestReaderPermissions = async () => {
  if (!(await findMissingPermission())) return true;
  const explanation = {
    description: t('BADGE_PERMISSION_DESCRIPTION', { companyName: BuildInfo.NAME }),
    options: [{ icon: 'badgeWhite', text: t('BADGE_PERMISSION_OPEN_DOORS') }],
  };
  return (await explainAndRequest(explanation, askReaderPermissions)) ?? false;
};
