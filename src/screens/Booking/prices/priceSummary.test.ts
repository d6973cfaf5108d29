import { t } from '~/translations';
import type { PricePeriod, ResourceExtraService } from '../resourceTypes';
import {
  getBookingDuration,
  getReservationPriceDatas,
  getResourcePriceOrderedItem,
  prepareSummaryForServices,
} from './priceSummary';

const openHours = [{ start: 480, end: 1080 }];
const hourly: PricePeriod = { period: 'hour', priceInclVat: 1200, priceExclVat: 1000 };
const service = (_id: string, category: string, priceInclVat: number, priceExclVat: number, vat: string | number) =>
  ({ _id, name: _id, category, priceInclVat, priceExclVat, vat }) satisfies ResourceExtraService;
const coffee = service('coffee', 'catering', 330, 300, '10');
const lunch = service('lunch', 'catering', 1650, 1500, 10);
const screen = service('screen', 'equipment', 0, 0, 20);

const priceFor = (change: Partial<Parameters<typeof getReservationPriceDatas>[0]>) =>
  getReservationPriceDatas({
    payer: { role: 'occupant' },
    resource: { name: 'Studio', vat: 20, openHours, priceList: [hourly] },
    range: { start: new Date(2026, 5, 1, 9), end: new Date(2026, 5, 1, 10, 30) },
    paymentMethod: { credit: false, tab: true, persoCredits: false },
    balances: { credits: 0, persoCredits: 0, tab: 5 },
    canUseCompanyMeans: true,
    canUseCompanyCredits: false,
    canUsePersoCredits: false,
    quantity: 2,
    resourceExtraServices: { extraServices: { catering: [coffee, lunch], equipment: [screen] } },
    selection: { coffee: { quantity: 4 }, screen: { quantity: 1 }, lunch: { quantity: 0 }, gone: { quantity: 1 } },
    ...change,
  });

test('a price adds up from the resource, the services and what is taken off', () => {
  const { summary, ...price } = priceFor({ promo: { code: 'FIVE', valid: true, promo: 5, isPercent: false } });
  expect(price).toEqual({ totalNoVat: 0, total: 3920, credits: { credit: 0, euro: 4920 }, isFree: false });
  expect(summary).toMatchObject({
    items: [{ name: 'Studio', quantity: 3, price: { total: 3600, priceExclVat: 3000, period: 'hour' }, free: false }],
    total: 3920,
    totalWOReduc: 4920,
    tabUsed: 500,
    promoCode: { code: 'FIVE', reduc: 500 },
    extraServices: [
      { name: t('RESERVATION__CATERING'), services: [{ name: 'coffee', quantity: 4 }], total: 1320, totalNoVat: 1200 },
      { name: t('RESERVATION__EQUIPMENT'), services: [{ name: 'screen', quantity: 1 }], total: 0 },
    ],
    allVat: [
      ['10', 120],
      ['20', 600],
    ],
  });
});

test.each([
  ['a manager', { payer: { role: 'manager' } }, { total: 0, isFree: true }],
  [
    'a free resource',
    { resource: { openHours, priceList: [{ ...hourly, priceInclVat: 0, priceExclVat: 0 }] }, selection: null },
    { total: 0, isFree: true },
  ],
  [
    'a time without a price',
    {
      resource: { openHours: [{ start: 480, end: 1080, isHalfDay: true }], priceList: [hourly] },
      range: { start: new Date(2026, 5, 1, 8), end: new Date(2026, 5, 1, 18) },
    },
    { total: 0, isFree: false },
  ],
])('%s', (_, change, expected) => {
  const price = priceFor(change);
  expect(price).toMatchObject(expected);
  // Without a summary the form can't be sent.
  expect(Boolean(price.summary)).toBe(expected.isFree);
});

test('services without a resource', () => {
  const selection = { lunch: { quantity: 2 }, screen: { quantity: 1 } };
  const { summary, ...sums } = prepareSummaryForServices([coffee, lunch, screen], selection, { role: 'occupant' });
  expect(sums).toEqual({ total: 3300, allVat: [['10', 300]] });
  expect(summary.map(({ name, quantity, free }) => [name, quantity, free])).toEqual([
    ['lunch', 2, false],
    ['screen', 1, true],
  ]);
  expect(prepareSummaryForServices([lunch], selection, { role: 'manager' }).total).toBe(0);
});

test('a booking lasts as long as the resource is open', () => {
  const day = { day: 1, month: 6, year: 2026 };
  const hours = [
    { start: 480, end: 720, isHalfDay: true },
    { start: 840, end: 1440, isLocked: true },
  ];
  const booking = { startTime: { ...day, time: '10:00' }, endTime: { ...day, time: '24:00' } };
  expect(getBookingDuration(booking, { openHours: hours })).toBe(12 * 3_600_000);
});

test('prices are shown from the shortest period to the longest, after those of no period', () => {
  const list = ['month', 'hour', 'unit', 'halfday'].map((period) => ({ period }));
  expect(getResourcePriceOrderedItem(list).map(({ period }) => period)).toEqual(['unit', 'hour', 'halfday', 'month']);
});
