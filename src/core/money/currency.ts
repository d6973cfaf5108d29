import { numberFormat } from '~/core/texts';
import { t, toCurrency } from '~/translations';

interface Currency {
  sign: string;
  /** Translation key of its name; with an S, of several. */
  word: string;
}

const currencies: Partial<Record<string, Currency>> = {
  USD: { sign: '$', word: 'DOLLAR' },
  EUR: { sign: '€', word: 'EURO' },
  BRL: { sign: 'R$', word: 'REAL' },
  CHF: { sign: 'CHF', word: 'FRANC' },
  GBP: { sign: '£', word: 'POUND' },
};

type CurrencyCode = string | null;

export const getCurrencyIcon = (code?: CurrencyCode) => currencies[code ?? '']?.sign ?? '';

/** The interface language decides where the sign stands and how the digits are set apart. */
export const formatCurrency = (amount = 0, code: CurrencyCode = 'USD') =>
  toCurrency(amount, { unit: getCurrencyIcon(code) });

/** A price as a screen shows it: nothing for no price, and for the number 0. */
export const displayPriceWithCurrency = (amount?: number | string | null, code?: CurrencyCode, inCredits = false) => {
  if (!amount || !code) return '';
  return inCredits ? `${numberFormat(amount)} ${t('COMPANIES__CREDITS')}` : formatCurrency(Number(amount), code);
};

export const getCurrencyWord = (code?: CurrencyCode, plural = true) => {
  if (!code) return '';
  const word = currencies[code]?.word ?? 'EURO';
  return t(plural ? `${word}S` : word);
};

export const getSeparatorCharacter = (code?: CurrencyCode) => (code === 'USD' ? '.' : ',');

export const getTaxRawWording = (code?: CurrencyCode) => (code === 'USD' ? 'TAX' : 'VAT');
export const getTaxWording = (code?: CurrencyCode) => t(getTaxRawWording(code));
