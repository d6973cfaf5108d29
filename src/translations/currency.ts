import { t } from './translate';

interface CurrencyFormat {
  /** Where the sign (¤) and the number (#) stand. */
  format: string;
  unit: string;
  separator: string;
  delimiter: string;
}

const defaults: CurrencyFormat = {
  format: t('CURRENCY_FORMAT'),
  unit: t('CURRENCY_UNIT'),
  separator: t('CURRENCY_SEPARATOR'),
  delimiter: t('CURRENCY_DELIMITER'),
};

/** An amount of money as the language of this run writes it, with two decimals. */
export const toCurrency = (amount: number, options?: Partial<CurrencyFormat>) => {
  const { format, unit, separator, delimiter } = { ...defaults, ...options };
  const [whole = '', decimals = ''] = Math.abs(amount).toFixed(2).split('.');
  const digits = whole.replace(/\B(?=(\d{3})+$)/g, () => delimiter) + separator + decimals;
  const sign = amount < 0 && /[1-9]/.test(digits) ? '-' : '';
  return sign + format.replace(/[¤#]/g, (place) => (place === '#' ? digits : unit)).trim();
};
