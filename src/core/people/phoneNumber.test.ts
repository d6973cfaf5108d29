import { getPhoneNumber } from './phoneNumber';

test.each([
  ['0612345678', '33', '+33 6 12 34 56 78'],
  ['612345678', '+33', '+33 6 12 34 56 78'],
  ['2025550123', '1', '+1 202 555 0123'],
  ['12-3', '33', '+33 12 3'],
  ['', '33', ''],
])('%p after the code %p reads %p', (number, dialCode, text) => {
  expect(getPhoneNumber(number, dialCode)).toBe(text);
});
