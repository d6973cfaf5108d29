import type { AccessPoint } from '~/platform/kits/distech';
import { t } from '~/translations';
import type { ControllerDevice } from './link/bleEvent';

/** What can be set in a room, by the names of the pictures. */
export type RoomFunction = 'light' | 'temp' | 'fan' | 'blinds';

const flags: Record<RoomFunction, keyof AccessPoint> = {
  light: 'support_light',
  temp: 'support_temperature',
  fan: 'support_fan',
  blinds: 'support_blind',
};

/** Those of the functions that a room has, in the same order. */
export const getRoomFunctions = (device: ControllerDevice, functions: RoomFunction[]) =>
  functions.filter((name) => device[flags[name]]);

export const getFunctionLabel = (name: RoomFunction) =>
  ({ light: t('LIGHT'), temp: t('TEMP'), fan: t('FAN'), blinds: t('BLINDS') })[name];

export const getRoomName = ({ name, localName }: Pick<ControllerDevice, 'name' | 'localName'>) =>
  name || localName || '';
