import { getResoureceCodeIdFromUrl } from './qrRules';

test.each([
  ['R12345', 'R12345'],
  ['R123456', null],
  ['SM12345', 'SM12345'],
  ['https://a.test/qr/R1_b?from=sign', 'R1_b'],
  ['https://a.test/qr/', null],
  ['https://a.test/menu', null],
  ['', null],
])('%j holds the code %j', (text, code) => {
  expect(getResoureceCodeIdFromUrl(text)).toBe(code);
});
