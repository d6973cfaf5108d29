import { t } from '~/translations';
import { getReductionText, parseCentPrice, parseResourcePricePeriod, resaNumberFormat } from './index';

test.each([
  [1250, 'EUR', undefined, true, '€12.50'],
  [12_000, 'GBP', 20, true, '£100.00'],
  [0, 'EUR', undefined, true, t('NO_PRICE')],
  [undefined, 'EUR', undefined, true, t('NO_PRICE')],
  [0, 'EUR', undefined, false, '€0.00'],
])('%p cents in %p with %p %% tax', (cents, currency, vat, noPriceText, text) => {
  expect(parseCentPrice(cents, currency, vat, noPriceText)).toBe(text);
});

test('amounts have two decimals', () => {
  expect([resaNumberFormat(1500), resaNumberFormat('2.5'), resaNumberFormat(1 / 3)]).toEqual([
    '1,500.00',
    '2.50',
    '0.33',
  ]);
  expect(parseCentPrice(1250, 'EUR', 0, true, true)).toBe(`12.5 ${t('COMPANIES__CREDITS')}`);
});

test.each([
  [{ promo: 12.5, isPercent: true }, '12.5 percent off'],
  [{ promo: 1, isPercent: false }, '1 pound off'],
  [{ promo: 5, isPercent: false }, '5 pounds off'],
])('a promo code with %p takes %s', (reduction, text) => {
  expect(getReductionText(reduction, 'GBP')).toBe(text);
});

const price = { period: 'hour', priceInclVat: 1200, priceExclVat: 1000 };
const onlyCredits = { proCredit: false, persoCredit: true };

test.each([
  ['one of several', { showFrom: true, priceCount: 2 }, 'From € 12.00 /h'],
  ['the only one', { showFrom: true }, '€ 12.00 /h'],
  ['without tax', { inclVat: false }, '€ 10.00 /h'],
  ['also in credits', { euroValue: 2, withCredits: true }, '€ 12.00 | credits 6.00 /h'],
  ['in credits alone', { euroValue: 2, paymentMethods: onlyCredits }, 'credits 6.00 /h'],
  ['in money, though credits are worth nothing', { euroValue: null, paymentMethods: onlyCredits }, '€ 12.00 /h'],
])('the price of an hour, %s', (_, display, text) => {
  const shown = parseResourcePricePeriod('EUR', price, display);
  expect(shown.replaceAll(/\s+/g, ' ')).toBe(text);
});

test("a summary's line tells the price of one hour, and a missing price none", () => {
  const line = { ...price, priceExclVat: 3000, unitPriceInclVat: 1200, unitPriceExclVat: 1000 };
  expect(parseResourcePricePeriod('EUR', line, { inclVat: false })).toContain('10.00');
  expect(parseResourcePricePeriod('EUR', { period: 'day', priceInclVat: 0 })).toBe(t('NO_PRICE'));
  expect(parseResourcePricePeriod('EUR', { period: null, priceInclVat: 1200 })).toMatch(/12\.00.*\/unit/);
});
