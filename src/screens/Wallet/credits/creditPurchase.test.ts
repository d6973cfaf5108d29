/*
 * Checks the sums, the order, the receipt and the scope text made from credit packs. Two packs are
 * shared by the tests, with prices whose net amounts need rounding at 20 percent, so that a change
 * in where rounding happens shows up.
 */
import { t } from '~/translations';
import { addUp, type CreditPack, getReceiptSummary, getScopeText, writeOrder } from './creditPurchase';

/**
 * The name doubles as `_id`, so listing the same pack twice counts as choosing it twice.
 */
const create = (name: string, more: Partial<CreditPack> = {}): CreditPack => ({
  _id: name,
  name,
  cost: 5000,
  credits: 1250,
  forResources: [],
  ...more,
});
/**
 * Net of 20 percent, 5000 is 4166.67 and rounds to 4167, while 1001 is 834.17 and rounds to 834.
 */
const [coffee, lunch] = [create('Coffee'), create('Lunch', { cost: 1001, credits: 1000 })];

test('packs are added up in cents, each with its own tax', () => {
  const { total, lines, allVat } = addUp([coffee, lunch, coffee], 20);
  expect(total).toBe(11_001);
  expect(lines.map(({ quantity, price }) => [quantity, price.priceExclVat])).toEqual([
    [12.5, 4167],
    [10, 834],
    [12.5, 4167],
  ]);
  // The nets add up to 9168, and 11001 - 9168 leaves 1833 of tax, the sum of what the three packs
  // carry.
  expect(allVat).toEqual([['20', 833 + 167 + 833]]);
  expect(addUp([], 20)).toEqual({ total: 0, lines: [], allVat: [] });
});

test('the order counts each pack once, and lists every one that was chosen', () => {
  const order = writeOrder([coffee, lunch, coffee], 20, { userId: 'me', condoId: 'house' });
  expect(order.amount).toBe(110.01);
  expect(order.products.map(({ name, quantity, price, priceHT }) => [name, quantity, price, priceHT])).toEqual([
    ['Coffee', 2, 50, 41.67],
    ['Lunch', 1, 10.01, 8.34],
  ]);
  // Three entries in the order of choice, although `products` has merged the two coffees.
  expect(order.packItems.map(({ pack }) => pack.data.value)).toEqual([12.5, 10, 12.5]);
  expect(getReceiptSummary(order).services[0]).toEqual({
    title: 'Coffee',
    quantity: 2,
    description: '',
    vat: '20',
    price: 50,
  });
});

/**
 * What the defaults of `create` come to: 1250 hundredths are 12.5 credits, and 5000 cents in GBP
 * are £50.00.
 */
const values = { creditValue: 12.5, euroValue: '£50.00' };
/**
 * Single items take their type as id, which keeps them apart from the group ids.
 */
const [service, room, print] = ['marketPlace', 'resource', 'print'].map((type) => ({ id: type, type }));
// The first row has a print item next to 'all' and expects the print text, so print must be
// checked before the groups. In the fourth row the single service adds nothing, being covered by
// `all_mp`.
test.each([
  ['all print', [print, { id: 'all' }], t('COMPANIES__CREDITS_FOR_EURO_PRINT', values)],
  ['all', [service, { id: 'all' }], t('COMPANIES__CREDITS_FOR_EURO_ALL', values)],
  ['both groups', [{ id: 'all_mp' }, { id: 'all_resource' }], t('COMPANIES__CREDITS_FOR_EURO_ALL', values)],
  [
    'a group and a single room',
    [{ id: 'all_mp' }, room, service],
    t('COMPANIES__CREDITS_FOR_EURO_ALL_MP', values) + t('COMPANIES__CREDITS_FOR_EURO_AND_RESA', { resources: 1 }),
  ],
  [
    'single ones',
    [room, service],
    `${t('COMPANIES__CREDITS_FOR_EURO_COST', values)}1 Marketplace service(s) and 1 Reservation resource(s)`,
  ],
  ['something that is gone', [null], t('COMPANIES__CREDITS_FOR_EURO_COST', values)],
  ['nothing', [], t('COMPANIES__CREDITS_FOR_EURO_COST', values)],
])('a pack for %s', (_, forResources, text) => {
  // The cast lets rows give just an id, or null for an entry that no longer exists.
  expect(getScopeText(create('Any', { forResources: forResources as CreditPack['forResources'] }), 'GBP')).toBe(text);
});
