import type { UserDocument } from '~/server/meteor/documents';
import { t } from '~/translations';
import type { MarketOrder } from '../order';
import { filterReservation, getAskedPrice, getPendingRows } from './pendingOrders';

const people: Record<string, UserDocument> = {
  zoe: { _id: 'zoe', profile: { firstname: 'Zoë', lastname: 'van den Berg' } },
};
const write = (_id: string, serviceTypeKey: string, day?: string, time_slot?: string): MarketOrder => ({
  _id,
  condoId: 'house',
  userId: _id === 'massage' ? 'zoe' : 'other',
  serviceId: _id,
  title: _id,
  price: '8.50',
  serviceTypeKey,
  createdAt: new Date(2027, 2, 1),
  validatedAt: new Date(2027, 2, 16, 12),
  day_selected: day,
  time_slot,
  use_time_slot: Boolean(time_slot),
});
const orders = [
  write('breakfast', 'food', '17/03/2027', '09:00'),
  write('massage', 'wellbeing', '16/03/2027', '10:00'),
  { ...write('lunch', 'food'), translatedTitle: { [t('LANG')]: 'Midday box' } },
  write('tea', 'food', '16/03/2027', '08:00'),
];

const list = (closed: string[] = [], filter: 'past' | '' = '') =>
  getPendingRows(filterReservation(orders, people, '', filter), new Set(closed)).map((row) =>
    'type' in row ? `${row.type} ${row.count}` : 'order' in row ? row.order._id : row.key,
  );

test('orders stand by days, then by kinds of services; one without a day on that on which it was placed', () => {
  const tuesday = ['2027-03-16', 'food 2', 'tea', 'lunch', 'wellbeing 1', 'massage'];
  expect(list()).toEqual([...tuesday, '2027-03-17', 'food 1', 'breakfast']);
  expect(list([], 'past').slice(0, 5)).toEqual(['2027-03-17', 'food 1', 'breakfast', '2027-03-16', 'food 2']);
});

test('a folded group opens when it gets another order', () => {
  expect(list(['food 0 0 2'])).not.toContain('tea');
  expect(list(['food 0 0 1'])).toContain('tea');
});

test.each([
  ['MASS', ['massage']],
  ['zoe', ['massage']],
  ['midday', ['lunch']],
  ['wednesday, 17 march', ['breakfast']],
  ['8.5', ['tea', 'massage', 'lunch', 'breakfast']],
  ['food', ['tea', 'lunch', 'breakfast']],
  ['supper', []],
])('a search for "%s" finds %j', (text, found) => {
  expect(filterReservation(orders, people, text, '').map(({ order }) => order._id)).toEqual(found);
});

test.each([
  [{ price: '8.50', quantity: '3' }, '25.50'],
  [{ price: '8.50', quantity: 1, promoCode: { reduc: 10, valid: true } }, '-1.50'],
  [{ price: '8.50', quantity: 1, promoCode: { reduc: 10 } }, '8.50'],
  [{ price: '0', quantity: 3 }, undefined],
])('for an order with %j managers read %s', (change, price) => {
  expect(getAskedPrice({ ...write('tea', 'food'), ...change })).toBe(price);
});
