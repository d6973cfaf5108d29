import { t } from '~/translations';
import { parsePrice } from './basketService';
import { mpMenuSub, type OrderDateFilter } from './mpMenuSub';
import { getStatus } from './order';
import { getLastCategoryObject, getTitle } from './service';

test.each([
  ['0', 3, false, '20', t('NO_PRICE')],
  [null, 3, false, '20', null],
  ['6.25', '2', false, '20', '12.50'],
  [12, 1, true, '20', '10.00'],
  ['12', 1, true, '', '12.00'],
])('%p times %p, without tax %p of %p %%: %p', (price, quantity, withoutTax, vat, text) => {
  expect(parsePrice(price, quantity, withoutTax, vat)).toBe(text);
});

test('a variant is found wherever it stands among the categories', () => {
  const muffin = { valueEn: 'Muffin', serviceId: 'muffin' };
  const categories = [
    { valueFr: 'Thé', serviceId: 'tea' },
    { categories: [{ categories: [muffin] }, { serviceId: 'cake' }] },
    { categories: [] },
  ];
  expect(getLastCategoryObject({ categories }, 'muffin')).toBe(muffin);
  expect(getLastCategoryObject({ categories }, 'bread')).toBeUndefined();
  expect([getTitle(muffin), getTitle({}), getTitle()]).toEqual(['Muffin', undefined, '']);
});

test.each([
  [{}, 'UPCOMING'],
  [{ archivedAt: new Date() }, 'COMPLETE'],
  [{ archivedAt: new Date(), canceled: true }, 'CANCELLED'],
  [{ payment_status: 'CANCELED' }, 'CANCELLED'],
  [{ payment_status: 'REFUSED' }, 'UPCOMING'],
])('for its occupant an order with %p is %p', (order, status) => {
  expect(getStatus(order)).toBe(status);
});

test('the managers’ filter tells each choice once', () => {
  const told: OrderDateFilter[] = [];
  const watch = mpMenuSub.watch().subscribe((filter) => told.push(filter));
  for (const filter of ['past', 'past', 'today'] as const) mpMenuSub.update(filter);
  watch.unsubscribe();
  expect(told).toEqual(['today', 'past', 'today']);
});
