import type { MarketOrder } from '../order';
import type { MarketService } from '../service';
import { noMeans } from './orderAmounts';
import { canSubmit, emptyDraft, getLargestQuantity, type OrderDraft, readLine, writeRequest } from './orderRules';

const service: MarketService = { _id: 'cake', condoId: 'house', price: '28.00', unlimited_quantity: true };
const slots = { use_time_slot: true, quantity_available: '3', unlimited_quantity: false };
const atNine = { day_selected: '04/01/2027', time_slot: '09:00' };
const series = { ...atNine, use_recurring_service: true, recurring_end_date: '04/03/2027', recurring_occurence: 3 };

test.each<[string, boolean, Partial<MarketService>, Partial<OrderDraft>]>([
  ['a single way of delivery needs no choice', true, { pick_up: true }, {}],
  ['several do', false, { pick_up: true, drop_off: true }, {}],
  ['one of several is chosen', true, { pick_up: true, drop_off: true }, { delivery: 'drop_off' }],
  ['none is left', false, { unlimited_quantity: false, quantity_available: '0' }, {}],
  ['none is left of something free', false, { price: '0', unlimited_quantity: false }, {}],
  ['a day without a slot', false, slots, { day_selected: '04/01/2027' }],
  ['a day with its slot', true, slots, atNine],
  ['a series', true, slots, series],
  ['a series that needs more than there is', false, slots, { ...series, recurring_occurence: 4 }],
  ['a series without an end', false, slots, { ...series, recurring_end_date: '' }],
  ['an interval that isn’t typed yet', false, slots, { ...series, recurring_frequency_nb: -1 }],
  ['a weekly series without a weekday', false, slots, { ...series, recurring_frequency: 'weekly' }],
])('%s: %p', (_, isComplete, offer, draft) => {
  expect(canSubmit({ ...service, ...offer }, { ...emptyDraft, ...draft })).toBe(isComplete);
});

test('an order carries the only way of delivery, and one of what is free', () => {
  const draft: OrderDraft = { ...emptyDraft, ...atNine, quantity: '3' };
  const payment = { choice: { ...noMeans, tab: true }, code: 'SPRING' };
  const offer = { ...service, drop_off: true };
  expect(writeRequest(offer, draft, payment, ['photo'])).toMatchObject({
    ...{ pick_up: false, drop_off: true, delivered_by_staff: false, picked_up_by_staff: false },
    ...{ quantity: '3', useCredits: false, useCompanyTab: true, promoCode: 'SPRING', filesId: ['photo'], ...atNine },
  });
  const free = writeRequest({ ...offer, price: '0.00' }, { ...draft, day_selected: '' }, { choice: noMeans }, []);
  expect(free).toMatchObject({ quantity: '1', day_selected: null, promoCode: null });
});

test('a line is read as far as its service still offers what it has', () => {
  const line = { pick_up: true, quantity: '3', special_request: 'Thick', ...atNine } as MarketOrder;
  const offer = { ...service, ...slots, pick_up: true };
  expect(readLine(line, offer)).toEqual({
    ...{ ...emptyDraft, ...atNine, delivery: 'pick_up', quantity: '3', special_request: 'Thick' },
  });
  const less = { ...service, unlimited_quantity: false, quantity_available: '2' };
  expect(readLine(line, less)).toEqual({ ...emptyDraft, quantity: '1', special_request: 'Thick' });
});

test.each([
  ['stays one', { ...slots, allow_recurring_service: true }, series],
  ['becomes a single order, and keeps its rule', slots, { ...series, use_recurring_service: false }],
  ['becomes one without a day', { allow_recurring_service: true }, { use_recurring_service: false, time_slot: '' }],
])('the line of a series %s where the service offers %j', (_, offer, draft) => {
  expect(readLine({ quantity: '1', ...series } as MarketOrder, { ...service, ...offer })).toMatchObject(draft);
});

test('a hundred at once, or what there is', () => {
  const counts = [{ unlimited_quantity: true }, { quantity_available: '7' }, {}].map(getLargestQuantity);
  expect(counts).toEqual([100, 7, 0]);
});
