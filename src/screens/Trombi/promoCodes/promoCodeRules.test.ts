import { t } from '~/translations';
import {
  canBeSaved,
  cleanDecimal,
  createPromoCode,
  findDoubleNames,
  getDiscountText,
  getLimitText,
  readLimit,
} from './promoCodeRules';
import type { PromoPack } from './promoCodesService';

const now = Date.parse('2026-05-04T10:00:00Z');
const code: PromoPack = {
  ...createPromoCode('house'),
  name: 'SPRING',
  forResources: [{ id: 'all' }],
  discount: 12.5,
  discountType: 'percent',
  validUntil: new Date(now + 1),
};

test.each<[string, Partial<PromoPack>, boolean]>([
  ['is complete', {}, true],
  ['has no name', { name: '' }, false],
  ['is for nothing', { forResources: [] }, false],
  ['takes nothing off', { discount: 0 }, false],
  ['has no unit', { discountType: undefined }, false],
  ['ends now', { validUntil: new Date(now) }, false],
  ['never ends', { validUntil: undefined }, false],
  ['has a limit of nothing', { limitActive: true, limitValue: 'users' }, false],
  ['has a limit without a unit', { limitActive: true, limit: 3 }, false],
  ['has a limit', { limitActive: true, limit: 3, limitValue: 'buildings' }, true],
  ['isn’t active', { ...createPromoCode('house'), active: false, validUntil: undefined }, true],
])('a code that %s', (_, changes, isValid) => {
  expect(canBeSaved([code, { ...code, name: 'OTHER', ...changes }], [], now)).toBe(isValid);
});

test('a stored code that has ended only keeps others from being saved once it is changed', () => {
  const ended = { ...code, name: 'WINTER', validUntil: new Date(now - 1) };
  expect(canBeSaved([ended, code], [ended], now)).toBe(true);
  expect(canBeSaved([{ ...ended, discount: 5 }, code], [ended], now)).toBe(false);
});

test('no two codes share a name, active or not', () => {
  const codes = [code, { ...code, name: 'spring' }, { ...code, name: '' }, { ...code, name: '' }];
  expect(findDoubleNames(codes)).toEqual([]);
  const again = { ...code, active: false };
  expect(findDoubleNames([...codes, again, again])).toEqual(['SPRING']);
  expect(canBeSaved([code, again], [code, again], now)).toBe(false);
  expect(canBeSaved([], [code], now)).toBe(true);
});

test('discounts and limits are told with their units', () => {
  expect([getDiscountText(code), getDiscountText({ ...code, discountType: 'euro' }, 'GBP')]).toEqual([
    '12.5 %',
    '£12.50',
  ]);
  expect(getDiscountText(createPromoCode('house'))).toBeUndefined();
  const limited = { ...code, limitActive: true, limit: 3, limitValue: 'users' as const };
  expect(getLimitText(limited)).toBe(`3 / ${t('USER')}`);
  expect(getLimitText({ ...limited, limitActive: false })).toBeUndefined();
});

test('numbers are read as they are typed', () => {
  expect(['12,5', '£ 1.5', 'ten'].map(cleanDecimal)).toEqual(['12.5', '1.5', '']);
  expect(['3', '', 'x', '2.9'].map(readLimit)).toEqual([3, 0, 0, 2]);
});
