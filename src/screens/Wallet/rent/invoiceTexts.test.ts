import { formatCurrency } from '~/core/money';
import { t } from '~/translations';
import { getInvoiceTitle, getPeriod, getStatusText, getTotal } from './invoiceTexts';

const nothing = {
  title: null,
  hasRent: null,
  hasCharges: null,
  hasAmenities: null,
  hasDeposit: null,
  hasEntrance: null,
};
const [rent, additional] = [t('COMPANIES__RENT'), t('COMPANIES__ADDITIONAL_COSTS')];

test.each([
  [{ title: 'May', hasCharges: true, hasDeposit: true }, `${rent} + ${additional}`],
  [{ title: 'Keys', hasEntrance: true }, `Keys + ${additional}`],
  [{ hasDeposit: true }, additional],
  [{ title: 'Keys' }, 'Keys'],
  [{}, ''],
])('%j bills "%s"', (invoice, title) => {
  expect(getInvoiceTitle({ ...nothing, ...invoice })).toBe(title);
});

test.each([
  ['creditnote', 12_000, `-${formatCurrency(120, 'EUR')}`],
  ['invoice', 12_000, formatCurrency(120, 'EUR')],
  ['creditnote', 0, '-'],
])('the total of a %s of %i cents is %s', (type, totalInclVat, text) => {
  expect(getTotal({ type, priceSummary: { totalInclVat, totalExclVat: null } }, 'EUR')).toBe(text);
});

test('a period without a start, and a status that nobody knows', () => {
  expect(getPeriod({ periodStart: null, periodEnd: '2026-05-31T12:00:00.000Z' })).toBeUndefined();
  expect(getStatusText('sent_to_bank')).toBe('SENT TO BANK');
});
