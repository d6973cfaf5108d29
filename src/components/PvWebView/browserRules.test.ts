import { getHost, isFromSite, isSystemLink } from './browserRules';

test.each([
  ['https://www.pay.example/cart?x=1', 'pay.example'],
  ['http://localhost:8080/a', 'localhost:8080'],
  ['about:blank', ''],
])('%s is known as %p', (address, host) => {
  expect(getHost(address)).toBe(host);
});

test.each([
  ['tel:+44', true],
  ['itms-appss://apps', true],
  ['https://pay.example/tel:1', false],
  ['intent://x', false],
])('the phone opens %s: %p', (address, isOpened) => {
  expect(isSystemLink(address)).toBe(isOpened);
});

test.each([
  ['https://pay.example/done', true],
  ['https://PAY.example', true],
  ['https://pay.example.evil.test/', false],
  ['http://pay.example/', false],
  ['about:blank', false],
])('a message of %s is heard: %p', (sender, isHeard) => {
  expect(isFromSite(sender, 'https://pay.example/cart')).toBe(isHeard);
});
