import { readDate } from '~/core/dates';
import { t } from '~/translations';
import type { MarketService } from '../service';
import { getCataloguePrice, getServiceLabel, getVisibleServices, listServices } from './catalogueRules';

const monday = new Date(2027, 2, 15, 17);

const create = (_id: string, members: Partial<MarketService> = {}): MarketService => ({
  _id,
  condoId: 'house',
  createdAt: monday,
  updatedAt: monday,
  title: _id,
  description: 'Something good',
  ...members,
});
const byId = (services: MarketService[]) => Object.fromEntries(services.map((service) => [service._id, service]));
const idsOf = (services: MarketService[]) => services.map(({ _id }) => _id);

test('everybody finds what is there for them, in the order of the building', () => {
  const services = byId([
    create('old', { updatedAt: new Date(2027, 0, 1) }),
    create('first', { updatedAt: new Date(2026, 0, 1) }),
    create('latest'),
    create('variant', { parentServiceId: 'latest' }),
    create('elsewhere', { condoId: 'tower' }),
    create('silent', { description: '' }),
    create('bakers', { visibilityRights: { isVisibleToAllCompanies: true } }),
  ]);
  const list = (condoId: string | null, companyByCondo = {}) =>
    idsOf(listServices(getVisibleServices(services, condoId, { role: 'occupant', companyByCondo }), '', ['first']));
  expect(list('house')).toEqual(['first', 'latest', 'old']);
  expect(list('house', { house: 'bakery' })).toEqual(['first', 'latest', 'bakers', 'old']);
  expect(list(null, { tower: 'bakery' })).toEqual(['first', 'latest', 'elsewhere', 'old']);
});

test.each([
  ['CREME', ['cake']],
  ['cr.me', []],
  ['2.50', ['cake']],
  ['brakes', ['bicycle']],
  ['insert', []],
  [t('MP_SERVICE_FOOD').slice(2), ['cake', 'tea']],
])('a search for %p finds %p', (text, found) => {
  const services = [
    create('cake', { title: 'Crème', price: '2.50', type: 'food' }),
    create('tea', { type: 'food' }),
    create('bicycle', { description: JSON.stringify({ ops: [{ insert: 'The ' }, { insert: 'brakes\n' }] }) }),
  ];
  expect(idsOf(listServices(services, text, []))).toEqual(found);
});

const limited = { unlimited_quantity: false };

test.each<[string, Partial<MarketService>, Partial<MarketService>[], string | undefined]>([
  ['has gone', { ...limited, quantity_available: '0' }, [], 'OUT_OF_ORDER'],
  ['is the last', { ...limited, quantity_available: '1' }, [], 'LAST_ONE'],
  ['never ends', { unlimited_quantity: true, quantity_available: '1' }, [], 'NEW'],
  ['a partner sells', { ...limited, isThirdParty: true }, [], 'NEW'],
  ['a partner sells in variants', { isThirdParty: true, multiple_article: true }, [], 'NEW'],
  [
    'has one variant left',
    { multiple_article: true },
    [{ ...limited, quantity_available: '0' }, { unlimited_quantity: true }],
    'NEW',
  ],
  [
    'has no variant left',
    { multiple_article: true },
    [{ ...limited, quantity_available: '0' }, limited],
    'OUT_OF_ORDER',
  ],
  ['has no variants at all', { multiple_article: true }, [], 'OUT_OF_ORDER'],
])('what %s is marked so', (_, members, variants, label) => {
  const articles = variants.map((variant, place) => create(`${place}`, variant));
  const service = create('service', { ...members, categoriesId: idsOf(articles) });
  expect(getServiceLabel(service, byId(articles), readDate(monday))).toBe(label);
});

test('a service is new on its day and the three after it', () => {
  const labels = [18, 19].map((day) => getServiceLabel(create('tea'), {}, readDate(new Date(2027, 2, day, 23))));
  expect(labels).toEqual(['NEW', undefined]);
});

const from = t('MARKETPLACE__PRICE_FROM');

test.each([
  [['15', '12'], false, `${from} €12.00`],
  [['24', '12'], true, `${from} €10.00`],
  [['0', '12'], false, t('MARKETPLACE__SEVERAL_PRICES')],
  [['0', ''], false, t('NO_PRICE')],
  [[], false, t('NO_PRICE')],
])('variants for %j cost, without tax %p, "%s"', (prices, mp, text) => {
  const variants = prices.map((price, place) => create(`${place}`, { price, vat: '20' }));
  const leaves = variants.map(({ _id: serviceId }) => ({ serviceId }));
  const service = create('service', { multiple_article: true, categories: [{ categories: leaves }] });
  const display = { currency: 'EUR', priceNoTax: { mp } };
  const { price, tax } = getCataloguePrice(service, byId(variants), display);
  expect(price).toBe(text);
  expect(tax).toBe(text.startsWith(from) ? `(${t(mp ? 'MARKETPLACE__HT_EUR' : 'MARKETPLACE__TTC_EUR')})` : '');
  expect(getCataloguePrice({ ...service, isThirdParty: true }, byId(variants), display).price).toBe('');
});
