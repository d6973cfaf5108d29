import { t } from '~/translations';

export const FUEL_OPTIONS = [
  { value: 'electric', label: t('WAYLEADR__FUEL_ELECTRIC') },
  { value: 'hybrid_petrol', label: t('WAYLEADR__FUEL_HYBRID_PETROL') },
  { value: 'hybrid_diesel', label: t('WAYLEADR__FUEL_HYBRID_DIESEL') },
  { value: 'petrol', label: t('WAYLEADR__FUEL_PETROL_UNLEADED') },
  { value: 'diesel', label: t('WAYLEADR__FUEL_DIESEL') },
];

export const VEHICLE_OPTIONS = [
  { value: 'car', label: t('WAYLEADR__COMMUTE_CAR') },
  { value: 'motorbike', label: t('WAYLEADR__COMMUTE_MOTORBIKE') },
];

export const longestPlate = 20;

/** A plate as it fits where it is shown: some come from other systems, and are longer than any that can be typed. */
export const getPlateLabel = (plate?: string | null) => plate?.slice(0, longestPlate) ?? '';
