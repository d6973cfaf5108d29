export { type AccessCredential, StidEventStatus, StidEventStatusNew } from '~/platform/kits/stid';
export { useBluetooth } from './bluetooth/useBluetooth';
export { DoorStep } from './DoorStep';
export { StidAuthentificationState, WRAccessType } from './enumerations';
export { KitGate } from './KitGate';
export { MissingKit } from './MissingKit';
export { PhoneNotice } from './PhoneNotice';
export {
  askReaderPermissions,
  describeMissingPermission,
  findMissingPermission,
  type MissingPermission,
  requestReaderPermissions,
} from './readerPermissions';
export { readDisplayName, StidAuthentificationScreen } from './StidAuthentificationScreen';
