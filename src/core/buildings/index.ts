export { getAddressFromCondoId, getAddressFromInfo } from './address';
export { countAllBadgesOneCondo, countBadges, getBadgeCountFor, useBadgeCount } from './badges';
export { Condo } from './Condo';
export { CondoTz } from './CondoTz';
export { changeToCondo, saveLastCondo } from './changeToCondo';
export { CondoColors, defaultColor, setCompanyColors, useCondoColors } from './condoColors';
export {
  condoModulesOptions,
  getCondoName,
  getCondosById,
  getCondosByIds,
  updateCondoViewManual,
  updateCondoViewMap,
} from './condoOptions';
export { fromCondoClock, getCondoNow, getCondoTimeOffset, toCondoClock } from './condoTime';
export { getLangFromCondo, getPhoneCodoFromCondo } from './country';
export { type FloorEntity, getCondoFloorEntities, getFloorIndex, type PlanSize } from './floorPlans';
export { translateEtage, translateFloor } from './floors';
export { useCondo, useCondoOf, usePermission, useUser } from './hooks';
export type { CondoPalette } from './palette';
export { getCondoPhotoURL } from './photo';
export type { Right, RightAction, RightModule, SeenModule } from './rightNames';
export { checkUserHasRight, isModuleAvailable, watchUserHasRight } from './rights';
export {
  type CondoId,
  condoChangedObserver,
  getSelectedCondoId,
  initCondoData,
  setCondoStore,
  unloadCondoData,
} from './selection';
