import { capitalize } from '~/core/texts';

// Brands of cards and means of payment, by the codes of the payment records, in lower case.

const labels: Partial<Record<string, string>> = { cb: 'CB', cartes_bancaires: 'CB', sepa: 'SEPA', sdd: 'SEPA' };

export const getPaymentMethodType = (code?: string | null) =>
  labels[code ?? ''] ?? (code ?? '').split('_').map(capitalize).join(' ');

const icons = {
  visa: 'visa',
  visa_electron: 'visa',
  mastercard: 'mastercard',
  maestro: 'maestro',
  american_express: 'amex',
  amex: 'amex',
  sepa: 'sepa',
  sdd: 'sepa',
} as const;

export const getPaymentMethodTypeIcon = (code?: string | null) => icons[code as keyof typeof icons] ?? 'cb';
