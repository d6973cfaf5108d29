import type { UserTransaction } from '~/screens/MarketPlace';
import { findNewPayment, readPaymentMessage } from './paymentResult';
import { getAngularDomain, getPaymentUrl } from './webApplication';

const success = { name: 'success', data: { _id: 'paid', billingDetails: { city: 'Leeds' } } };
const refusal = { name: 'error', data: 'The bank keeps 50% back' };

test.each([
  [JSON.stringify(success), success],
  [encodeURIComponent(JSON.stringify(success)), success],
  [JSON.stringify(refusal), refusal],
  ['', undefined],
  ['%', undefined],
  ['null', undefined],
  ['{"name":"success"}', undefined],
  ['{"name":"success","data":{}}', undefined],
  ['{"name":"resize","data":"12"}', undefined],
])('the page says %s', (text, message) => {
  expect(readPaymentMessage(text)).toEqual(message);
});

test('only a payment that has come since the page opened, and that was made, is one', () => {
  const records = ['known AUTHORISED', 'refused REFUSED', 'back canceled_refunded', 'new AUTHORISED'].map((record) => {
    const [_id, status] = record.split(' ');
    return { _id, status } as UserTransaction;
  });
  expect(findNewPayment(records, ['known'])?._id).toBe('new');
  expect(findNewPayment(records.slice(0, 3), ['known'])).toBeUndefined();
  expect(findNewPayment([{ _id: 'without a status' } as UserTransaction], ['known'])?._id).toBe('without a status');
});

test.each([
  ['released', 'pay.example', 'https://pay.example'],
  ['development', 'localhost', 'http://localhost:4200'],
  ['development', 'localhost:9000', 'http://localhost:9000'],
  ['development', 'abc.tunnel.example', 'http://localhost:4200'],
  ['development', '10.0.2.2:9000', 'http://10.0.2.2:9000'],
  ['local', 'house.localhost:8080', 'http://house.localhost:8080'],
])('a %s build for %s opens the pages of %s', (build, host, address) => {
  const settings = { EXPO_PUBLIC_BUILD: build, EXPO_PUBLIC_WEB_HOST: host, EXPO_PUBLIC_LOCAL_DOMAINS: 'tunnel' };
  Object.assign(process.env, settings);
  expect(getAngularDomain()).toBe(address);
  expect(getPaymentUrl({ condoId: 'house', paymentToken: 'once', currency: 'GBP' })).toBe(
    `${address}/payment-process/mobile-view?condo=house&usertoken=once&currency=GBP&lang=en-US`,
  );
});
