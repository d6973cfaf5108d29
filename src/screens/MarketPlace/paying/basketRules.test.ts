import type { BasketLine } from '../basket';
import { getPriceLine } from '../offer';
import { getOrderAmounts, noMeans } from '../orderForm/orderAmounts';
import { countReductions, getAmountToPay, getLinePrice, getPhase, getTakenNotes, getWarnings } from './basketRules';
import { getReductionRows, getTotalRows, toMoney } from './totals';

const line = (marketReservationsId: string, more: Partial<BasketLine> = {}): BasketLine => ({
  marketReservationsId,
  serviceId: 'service',
  title: 'Tea',
  quantity: '1',
  price: '10',
  vat: '20',
  ...more,
});

const all = { canUseCompanyCredits: true, canUsePersoCredits: true, canUseCompanyTab: true };
const none = { canUseCompanyCredits: false, canUsePersoCredits: false, canUseCompanyTab: false };

const here = line('here');
const onSite = line('on site', { pay_outside_platform: true });
const booked = { ...onSite, validatedAt: new Date() };

test.each([
  [[here], { isBook: false, hasTwoSteps: false, lines: [here] }],
  [[onSite], { isBook: true, hasTwoSteps: false, lines: [onSite] }],
  [[here, onSite], { isBook: true, hasTwoSteps: true, lines: [onSite] }],
  [[here, booked], { isBook: false, hasTwoSteps: true, lines: [here] }],
])('of %j the button is about the right lines', (lines, phase) => {
  expect(getPhase(lines)).toEqual(phase);
});

test('sums leave out what has no price, and list taxes by rate', () => {
  const lines = [
    line('a', { price: '12', vat: '20', quantity: '2' }),
    line('b', { price: '10.55', vat: '5.5' }),
    line('c', { price: '11', vat: '10' }),
    line('free', { price: '0', vat: '7' }),
    line('without a price', { price: null, vat: '8' }),
  ];
  expect(getTotalRows(lines, 'GBP').map(({ label, amount }) => `${label} ${amount}`)).toEqual([
    'Subtotal excl. VAT £40.00',
    'VAT 10% £1.00',
    'VAT 20% £4.00',
    'VAT 5.5% £0.55',
    'Total incl. VAT £45.55',
  ]);
  const twoRates = [line('a', { price: '2.50' }), line('b', { price: '2.50', vat: '10' })];
  expect(getTotalRows(twoRates, 'GBP').map(({ amount }) => amount)).toEqual(['£4.35', '£0.23', '£0.42', '£5.00']);
});

test.each([
  ['9.99', '£8.33', '£1.66'],
  ['18.99', '£15.83', '£3.16'],
  ['21.99', '£18.33', '£3.66'],
])('%s are %s and a tax of %s wherever they stand', (price, net, tax) => {
  const sold = line('a', { price });
  const display = { currency: 'GBP', priceNoTax: { mp: true } };
  const means = { isOffered: noMeans, credits: 0, tab: 0, persoCredits: 0 };
  const ordered = getOrderAmounts({ price, vat: '20' }, '1', means, noMeans);
  expect([getPriceLine({ price, vat: '20' }, display).price, getLinePrice(sold, display).price]).toEqual([net, net]);
  expect(getTotalRows([sold], 'GBP').map(({ amount }) => amount)).toEqual([net, tax, `£${price}`]);
  expect([ordered.net, ordered.vat].map((cents) => toMoney(cents / 100, 'GBP'))).toEqual([net, tax]);
});

const reductions = {
  a: { credits: 3, creditsInEuro: 4.5, tab: 1 },
  b: { credits: 2, creditsInEuro: 2, isPerso: true },
};

test.each([
  [all, '1.50'],
  [none, '9.00'],
  [{ ...none, canUseCompanyTab: true }, '8.00'],
  [{ ...none, canUseCompanyCredits: true }, '4.50'],
])('with the rights %j, %s is left to pay', (rights, left) => {
  expect(getAmountToPay([here], countReductions(reductions, rights), 1)).toBe(left);
});

test('what is left is told when something is taken off, also when nothing is left', () => {
  expect(getReductionRows({ creditsUsed: 0, allCodeReduc: 0 }, 0, 'GBP')).toEqual([]);
  const rows = getReductionRows({ persoCreditsUsed: 1234.567, persoCreditsInEuro: 10 }, 0, 'GBP');
  expect(rows.map(({ label, amount }) => [label, amount])).toEqual([
    ['Personal credits: 1,234.57', '- £10.00'],
    ['Balance to pay', '£0.00'],
  ]);
});

test.each([
  [{}, { currency: 'GBP' }, ['£10.00', '(incl. VAT)']],
  [{ quantity: '3' }, { currency: 'GBP', priceNoTax: { mp: true } }, ['£25.00', '(excl. VAT)']],
  [{ price: '0' }, { currency: 'GBP' }, ['-', '']],
  [{ price: null }, { currency: 'GBP' }, ['', '']],
])('a line with %j in a building with %j costs %j', (more, condo, [price, tax]) => {
  expect(getLinePrice(line('a', more), condo)).toEqual({ price, tax });
});

test.each([
  [{ promo: { code: 'TEA', valid: true, isPercent: true, promo: 50, reduc: 5 } }, all, ['Code TEA (-50%):   -£5.00']],
  [{ promo: { code: 'TEA', valid: true, promo: 15, reduc: 15 } }, none, ['Code TEA (-£15.00):   -£10.00']],
  [{ promo: { code: 'TEA', valid: false } }, all, ['The code TEA is no longer valid']],
  [{ credits: reductions.a }, all, ['Credits: 3 (£4.50)', 'Company tab: (£1.00)']],
  [{ credits: reductions.b }, all, ['Personal credits: 2 (£2.00)']],
  [{ credits: { credits: 1234.5, creditsInEuro: 9 } }, all, ['Credits: 1,234.5 (£9.00)']],
  [{ credits: reductions.b }, { ...none, canUseCompanyCredits: true }, []],
])('%j is told to whom it concerns', (taken, rights, texts) => {
  const notes = getTakenNotes(here, taken, rights, 'GBP');
  expect(notes.map(({ text }) => text.replaceAll('\u2060', ''))).toEqual(texts);
});

test('a line says why it can’t be had, also when nothing is left', () => {
  const slot = line('slot', { use_time_slot: true, day_selected: '05/01/2027', time_slot: '10:00' });
  const texts = (answers: Parameters<typeof getWarnings>[1]) =>
    getWarnings(slot, answers, 'red').map(({ text }) => text);
  expect(texts({ stock: { service: 0 }, lostSlots: ['slot'] })).toEqual([
    'Insufficient quantity (0 available)',
    'Slot unavailable (01/05/2027 10:00 AM)',
  ]);
  expect(texts({ stock: { other: 1 }, lostSlots: ['other'] })).toEqual([]);
  expect(texts({ stock: false, lostSlots: false })).toEqual([]);
});
