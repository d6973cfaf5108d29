export { type Address, getAddressFromCondoId, getAddressFromInfo } from './address';
export { countAllBadgesOneCondo, countBadges, getBadgeCountFor } from './badges';
export { Condo } from './Condo';
export { CondoTz } from './CondoTz';
export { changeToCondo } from './changeToCondo';
export { CondoColors, defaultColor, setCompanyColors, useCondoColors } from './condoColors';
export { getCondoTimeOffset } from './condoTime';
export { getLangFromCondo, getPhoneCodoFromCondo } from './country';
export { translateEtage, translateFloor } from './floors';
export { useCondo, usePermission, useUser } from './hooks';
export type { CondoPalette } from './palette';
export { getCondoPhotoURL } from './photo';
export { checkUserHasRight, isModuleAvailable, watchUserHasRight } from './rights';
export {
  type CondoId,
  condoChangedObserver,
  getSelectedCondoId,
  initCondoData,
  setCondoStore,
  unloadCondoData,
} from './selection';
