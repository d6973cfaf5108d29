import { t } from '~/translations';
import {
  displayPriceWithCurrency,
  formatCurrency,
  getCurrencyWord,
  getPaymentMethodType,
  getPaymentMethodTypeIcon,
  getPrice,
  getTaxRawWording,
  getVatPrice,
} from './index';

test.each([
  [0, 'EUR', ''],
  ['0.00', 'EUR', formatCurrency(0, 'EUR')],
  [1500, undefined, ''],
  ['1500', 'GBP', '£1,500.00'],
  [12.5, 'XYZ', '12.50'],
])('%p in %p reads %p', (amount, code, text) => {
  expect(displayPriceWithCurrency(amount, code)).toBe(text);
});

test('credits are no currency, but need one', () => {
  expect(displayPriceWithCurrency(1500, 'EUR', true)).toBe(`1,500 ${t('COMPANIES__CREDITS')}`);
  expect(displayPriceWithCurrency(1500, null, true)).toBe('');
});

test('words', () => {
  expect(getCurrencyWord('GBP')).toBe(t('POUNDS'));
  expect(getCurrencyWord('XYZ', false)).toBe(t('EURO'));
  expect([getTaxRawWording('USD'), getTaxRawWording()]).toEqual(['TAX', 'VAT']);
});

test('what stands where a price is shown', () => {
  expect([getPrice(false, '0.00'), getPrice(false, undefined), getPrice(true, '')]).toEqual([
    t('NO_PRICE'),
    t('NO_PRICE'),
    '',
  ]);
  expect([getPrice(false, '120', false, 20), getPrice(false, 120, true, '20')]).toEqual(['120', 100]);
  expect(getPrice(false, 0, false, 0, false)).toBe(0);
});

test('the tax in a price', () => {
  expect(getVatPrice(120, 20)).toBe('20.00€');
  expect(getVatPrice(0, 20)).toBe('0€');
});

test.each([
  ['cartes_bancaires', 'CB', 'cb'],
  ['sdd', 'SEPA', 'sepa'],
  ['visa_electron', 'Visa Electron', 'visa'],
  ['american_express', 'American Express', 'amex'],
  ['some__card', 'Some  Card', 'cb'],
  [undefined, '', 'cb'],
])('the means of payment %p is called %p, with the picture %p', (code, label, icon) => {
  expect([getPaymentMethodType(code), getPaymentMethodTypeIcon(code)]).toEqual([label, icon]);
});
