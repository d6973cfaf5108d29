import { CondoTz } from '~/core/buildings';
import type { StoredFeedback } from '~/server/feedbackService';
import { MeteorError } from '~/server/meteor';
import { t } from '~/translations';
import {
  createRequest,
  describePayment,
  formatAmount,
  getConciergeErrorText,
  getSlots,
  getSummary,
  getTarget,
  isComplete,
  isOrderOf,
  isPriced,
  listOrders,
  readCode,
} from './conciergeRules';
import type { BEAOrder, BEAServiceItem, BEAServicePrice } from './conciergeService';

const callback = 'dovra://bea-authentication/lyon';

test.each([
  [`${callback}?code=a%2Fb==&state=1`, 'a%2Fb=='],
  [`${callback}?code=old&code=new`, 'new'],
  [`${callback}?code=`, undefined],
  [`${callback}?error=denied`, undefined],
  [callback, undefined],
  ['dovra://bea-authentication/boston?code=stranger', undefined],
  ['https://shop.example/?next=dovra://bea-authentication/lyon?code=stranger', undefined],
])('%s brings the code %s', (address, code) => {
  expect(readCode(address, callback)).toBe(code);
});

test.each([
  ['BEA_error_slot_taken [409]', 'BEA_ERROR_SLOT_TAKEN'],
  ['error_selected_date', 'ERROR_SELECTED_DATE'],
  ['Disconnected', 'DISCONNECTED'],
  ['Socket hang up [500]', 'ERROR_OCCURED'],
])('"%s" is told in the user’s language', (message, key) => {
  expect(getConciergeErrorText(new Error(message))).toBe(t(key));
});

test('a refusal in the concierge’s own words is told as it is', () => {
  const reason = 'Your account is suspended until January';
  expect(getConciergeErrorText(new MeteorError({ error: 'concierge', reason }))).toBe(reason);
});

test.each<[BEAServiceItem['PublicPrice'], boolean]>([
  [0, true],
  ['12.5', true],
  [-1, false],
  [null, false],
  ['', false],
  [undefined, false],
  ['on request', false],
])('a row with the price %p has one: %p', (PublicPrice, expected) => {
  expect(isPriced({ PublicPrice })).toBe(expected);
});

test.each<[string, BEAServiceItem, string | null, string | null]>([
  ['a service', { Id: 'care', Name: '' }, null, null],
  ['a category', { Id: 'hands', Name: '' }, 'care', 'hands'],
  ['a product in a category', { Id: '7', Name: '', PublicPrice: 3, CategoryId: 'hands' }, 'care', 'hands'],
  ['a product right below the service', { Id: '8', Name: '', PublicPrice: 3, CategoryId: 'care' }, 'care', null],
])('%s leads to its category', (_, row, parentServiceId, categoryId) => {
  expect(getTarget(row, parentServiceId)).toEqual({ serviceId: 'care', categoryId });
});

const product = { Id: '7', PublicPrice: '12', PublicPriceTVA: 2, CodeProductType: 3 } as BEAServicePrice;

test.each([
  ['3', ['30.00€', '6.00€', '36.00€'], true],
  ['0', ['0.00€', '0.00€', '0.00€'], false],
  ['', ['0.00€', '0.00€', '0.00€'], false],
])('the quantity "%s" costs %p', (quantity, amounts, canOrder) => {
  const { subtotal, tax, total } = getSummary(product, quantity);
  expect([subtotal, tax, total].map((amount) => formatAmount(amount))).toEqual(amounts);
  expect(isComplete(product, quantity)).toBe(canOrder);
});

describe('times', () => {
  const former = CondoTz.instance.getTZ();
  afterAll(() => CondoTz.instance.setTZ(former));

  test.each([
    ['Europe/Paris', '2031-06-02T00:00:00', '2031-06-02T07:00:00Z'],
    ['America/New_York', '2031-06-02T00:00:00', '2031-06-02T13:00:00Z'],
    ['America/New_York', '2031-06-02T00:00:00-04:00', '2031-06-02T13:00:00Z'],
  ])('are those of a building in %s, wherever the phone is', (zone, day, start) => {
    CondoTz.instance.setTZ(zone);
    const times = [{ Date: day, StartHour: '09:00', EndHour: '10:30' }];
    const [slot] = getSlots(times, '2031-06-02');
    expect(getSlots(times, '2031-06-03')).toEqual([]);
    const startDate = Date.parse(start);
    expect(createRequest({ ...product, CodeProductType: 2 }, '1', slot).dateSlot).toEqual({
      startDate: String(startDate),
      endDate: String(startDate + 90 * 60_000),
    });
    expect([slot, undefined].map((chosen) => isComplete({ ...product, CodeProductType: 2 }, '1', chosen))).toEqual([
      true,
      false,
    ]);
  });
});

test.each<[Partial<BEAOrder>, boolean]>([
  [{}, true],
  [{ DateAppointment: '2031-06-02T07:30:00Z' }, false],
  [{ IsAppointment: false, DateAppointment: null }, false],
  [{ Amount: 60 }, false],
  [{ ServiceName: 'Hands' }, false],
])('whether an order that differs in %j is the one that was asked for: %p', (difference, isSame) => {
  const slot = { _id: '', label: '', start: Date.parse('2031-06-02T14:15:00Z'), end: 0 };
  const request = createRequest({ ...product, Name: 'Massage', CodeProductType: 2 }, '3', slot);
  const order = { ServiceName: 'Massage', Amount: 36, IsAppointment: true, DateAppointment: '2031-06-02T14:15:00Z' };
  expect(isOrderOf(request, { ...order, ...difference } as BEAOrder)).toBe(isSame);
});

test('orders stand under their days, the newest first, with the ratings that are theirs', () => {
  const created = (Id: string, DateCreated: string) => ({ Id, DateCreated }) as BEAOrder;
  const orders = [
    created('early', '2031-06-02T09:00:00'),
    created('before', '2031-06-01T12:00:00'),
    created('late', '2031-06-02T11:00:00'),
  ];
  const rated = (containerId: string, createdAt: string) =>
    ({ containerId, createdAt: Date.parse(createdAt), rating: -1 }) as StoredFeedback;
  const ratings = [rated('early', '2031-06-02T09:00:00'), rated('late', '2031-05-02T11:00:00')];
  expect(listOrders(orders, ratings).map(({ order, heading, feedback }) => [order.Id, heading, feedback])).toEqual([
    ['late', expect.stringContaining('2031'), null],
    ['early', undefined, ratings[0]],
    ['before', expect.stringContaining('2031'), null],
  ]);
});

test.each([
  [{ Price: '0', cardType: 'VISA' }, []],
  [{ Price: 5, payment_location: 'Desk' }, ['alertFilled']],
  [{ Price: 5, cardType: 'MASTERCARD' }, ['mastercard']],
  [{ Price: 5 }, ['visa']],
])('the payment of %p shows %p', (line, icons) => {
  const order = { OrderId: '', ProductName: '', TotalAmount: 5, Quantity: 1, ...line };
  expect(describePayment(order).map(({ icon }) => icon)).toEqual(icons);
});
