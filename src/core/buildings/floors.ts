import { toWord } from '~/core/texts';
import { t } from '~/translations';

const ordinals = ['OTHER', 'FIRST', 'SECOND', 'THIRD'];

/** A floor as bookings and plans name it. */
export const translateFloor = (floor?: number | null) => {
  if (floor == null) return '-';
  if (floor < 0) return t('FLOOR_PLURAL_MINUS', { count: floor });
  if (floor === 0) return t('FLOOR_PLURAL_ZERO');
  if (floor === 1) return t('FLOOR_PLURAL_ONE', { count: floor });
  return t(`FLOOR_PLURAL_${ordinals[floor % 10] ?? 'OTHER'}`, { count: floor });
};

/** A floor as a resident's address names it: a number, or a text that may begin with one. */
export const translateEtage = (floor?: number | string | null) => {
  const number = typeof floor === 'string' ? floor.replace(/\D+$/, '') : floor;
  if (number === '') return floor;
  if (Number(number) < 0) return `${number} ${toWord(t('ETAGE'))}`;
  if (!number) return t('RDC');
  if (number === 1 || number === 2 || number === 3) return t(`EDL_ETAGE_${number}`);
  return number + t('EDL_ETAGE_N');
};
