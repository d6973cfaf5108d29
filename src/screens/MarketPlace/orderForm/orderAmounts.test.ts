import { correctChoice, getOrderAmounts, noMeans, type OrderMeans } from './orderAmounts';

const worth = { creditValue: '1', euroValue: 2 };
const means: OrderMeans = {
  isOffered: { credit: true, tab: true, persoCredits: true },
  credits: 10,
  tab: 5,
  persoCredits: 1000,
  companyCreditSettings: worth,
  persoCreditSettings: worth,
};
const service = { price: '12.50', vat: '20' };
const tenPercent = { code: 'SPRING', promo: 10, isPercent: true, valid: true };

test('a price is told without tax, the tax, and both', () => {
  expect(getOrderAmounts(service, '2', means, noMeans)).toMatchObject({ net: 2083, vat: 417, total: 2500, left: 2500 });
  expect(getOrderAmounts({ price: '0.00', vat: '' }, '1', means, noMeans)).toMatchObject({ total: 0, left: 0 });
});

test.each([
  ['a code', noMeans, tenPercent, { promo: 250, left: 2250 }],
  ['a code that is worth more than the order', noMeans, { ...tenPercent, promo: 99, isPercent: false }, { left: 0 }],
  ['company credits', { ...noMeans, credit: true }, tenPercent, { credits: { used: 1000, euro: 2000 }, left: 250 }],
  ['credits and tab', { ...noMeans, credit: true, tab: true }, tenPercent, { tab: 250, left: 0 }],
  ['the tab', { ...noMeans, tab: true }, undefined, { tab: 500, left: 2000 }],
  [
    'own credits',
    { ...noMeans, persoCredits: true },
    tenPercent,
    { persoCredits: { used: 1000, euro: 2000 }, left: 250 },
  ],
])('%s reduce a price', (_, choice, code, amounts) => {
  expect(getOrderAmounts(service, '2', means, choice, code)).toMatchObject(amounts);
});

test('ten credits for fifteen pounds are worth that, and no more', () => {
  const settings = { creditValue: '10', euroValue: 15 };
  const company = { ...means, companyCreditSettings: settings };
  const { credits, left } = getOrderAmounts(service, '2', company, { ...noMeans, credit: true });
  expect([credits, left]).toEqual([{ used: 1000, euro: 1500 }, 1000]);
});

test('what isn’t offered pays nothing, even where it was chosen before', () => {
  const isOffered = { credit: false, tab: false, persoCredits: false };
  const chosen = { credit: true, tab: true, persoCredits: false };
  expect(getOrderAmounts(service, '2', { ...means, isOffered }, chosen).left).toBe(2500);
});

test.each([
  ['a code covers all', { credits: 10, tab: 5 }, { credit: 0, euro: 0 }, { credit: false, tab: false }],
  ['credits cover all', { credits: 10, tab: 5 }, { credit: 800, euro: 0 }, { credit: true, tab: false }],
  ['credits leave something', { credits: 10, tab: 5 }, { credit: 1000, euro: 250 }, { credit: true, tab: true }],
  ['nothing is known yet', { credits: 0, tab: 0 }, { credit: 0, euro: 2500 }, { credit: true, tab: true }],
])('when %s, the choice becomes what is needed', (_, balances, price, choice) => {
  const both = { credit: true, tab: true, persoCredits: false };
  expect(correctChoice(both, balances, price)).toMatchObject(choice);
});
