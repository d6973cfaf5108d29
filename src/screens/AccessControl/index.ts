export { type AccessCredential, StidEventStatus, StidEventStatusNew } from '~/platform/kits/stid';
export { useBluetooth } from './bluetooth/useBluetooth';
export { StidAuthentificationState, WRAccessType } from './enumerations';
export { MissingKit } from './MissingKit';
export { requestReaderPermissions } from './requestReaderPermissions';
export { readDisplayName, StidAuthentificationScreen } from './StidAuthentificationScreen';
