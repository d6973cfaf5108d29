import { canPay, filterOrders, getCatalogueSections, getLongText, isQuantityLocked } from './circlesRules';
import type { Order, Product } from './circlesService';

const services = (...labels: string[]) => labels.map((label) => ({ code: label, label }));
const catalogue = [
  { label: 'Home', services: services('Ménage', 'Pressing') },
  { label: 'Treats', services: services('Café', 'Menus') },
];

test.each<[string, string, string, Record<string, string[]>]>([
  ['everything', '', '', { Home: ['Ménage', 'Pressing'], Treats: ['Café', 'Menus'] }],
  ['what is found without its accents', 'MENA', '', { Home: ['Ménage'] }],
  ['what is found with accents that it lacks', 'ménu', '', { Treats: ['Menus'] }],
  ['a group', '', 'treats', { Treats: ['Café', 'Menus'] }],
  ['nothing of a group in which nothing is found', 'press', 'treats', {}],
])('the catalogue shows %s', (_, search, groupId, shown) => {
  const sections = getCatalogueSections(catalogue, search, groupId);
  expect(Object.fromEntries(sections.map(({ title, rows }) => [title, rows.map(({ label }) => label)]))).toEqual(shown);
});

test('orders are found by a part of their number and their status together', () => {
  const createdAt = new Date();
  const orders = ['A1 closed', 'A2 onGoing', 'B1 closed'].map((text) => {
    const [externalId = '', status = ''] = text.split(' ');
    return { _id: text, externalId, status, createdAt };
  });
  const find = (search: string, status: string) => filterOrders(orders, search, status).map(({ _id }) => _id);
  expect(find('a', 'closed')).toEqual(['A1 closed']);
  expect(find('1', '')).toEqual(['A1 closed', 'B1 closed']);
});

test.each<[Partial<Product>, boolean]>([
  [{ price: 3 }, false],
  [{}, false],
  [{ price: 0 }, true],
  [{ price: 3, onQuoteProduct: true }, true],
  [{ price: 3, onlyAvailableOnsite: true }, true],
])('the quantity of %j is locked: %p', (product, isLocked) => {
  expect(isQuantityLocked({ reference: 'P', name: 'P', ...product })).toBe(isLocked);
});

test('a description keeps its lines, and shows neither its tags nor those written as entities', () => {
  const longDescription = '<p>Bread &amp; butter</p>\n<p>&lt;b&gt;fresh&lt;/b&gt;<br/>daily <></p>';
  expect(getLongText({ reference: 'P', name: 'P', longDescription })).toBe('Bread & butter\nfresh\ndaily <>');
});

test.each<[string, Partial<Order>, boolean]>([
  ['one that waits for it', {}, true],
  ['a cancelled one', { status: 'cancel' }, false],
  ['a paid one', { statusPayment: 'paid' }, false],
  ['one without a page', { paymentUrl: '' }, false],
  ['one with a failure for an address', { paymentUrl: 'Meteor not connected' }, false],
])('of the orders, %s can be paid: %p', (_, order, isPayable) => {
  const unpaid = { status: 'pendingPayment', statusPayment: 'pendingPayment', paymentUrl: 'https://pay.test' };
  expect(canPay({ externalId: '1', createdAt: new Date(), ...unpaid, ...order })).toBe(isPayable);
});
