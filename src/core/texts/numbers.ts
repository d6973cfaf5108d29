import { t } from '~/translations';

/** A number as the interface language writes it. */
export const numberFormat = (value: number | string, format?: Intl.NumberFormatOptions) => {
  const language = t('LANG');
  // Spanish leaves four digits together, as Italian does on newer devices; prices set their thousands apart.
  return Number(value).toLocaleString(language === 'es' ? 'it' : language, { useGrouping: true, ...format });
};

const units = ['Bytes', 'KB', 'MB', 'GB', 'TB'];

export const bytesToSize = (bytes: number) => {
  if (bytes === 0) return '0 Byte';
  const step = Math.floor(Math.log(bytes) / Math.log(1024));
  return `${Math.round(bytes / 1024 ** step)} ${units[step]}`;
};

export const disableFloatNumbers = (text?: string) => text?.replace(/\D/g, '') ?? '';

/** Also true while nothing is typed yet. */
export const isPositiveFloat = (text = '') => /^\d*\.?\d*$/.test(text);
