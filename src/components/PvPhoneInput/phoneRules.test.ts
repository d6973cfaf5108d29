import { phoneCodesDatas } from './phoneCodes';
import { checkNumber, getCountryOptions, getUsualCode } from './phoneRules';

test.each([
  ['+33', '0612345678', true, '6 12 34 56 78'],
  ['+33', '6 12 34 56 78', true, '6 12 34 56 78'],
  ['+33', '6 12 34 56 789', false, '6 12 34 56 789'],
  ['+1', '2025550123', true, '202 555 0123'],
  ['+1', '0612345678', false, '0612345678'],
  ['+33', 'call me', false, 'call me'],
  ['+33', '', true, ''],
])('after %s, %p is valid: %p', (code, typed, isValid, number) => {
  expect(checkNumber(code, typed, {})).toEqual({ isValid, number });
});

test('a number can be required, or taken as it is', () => {
  expect(checkNumber('+33', '', { required: true })).toEqual({ isValid: false, number: '' });
  expect(checkNumber('+33', '12-3 ext', { skipValidation: true })).toEqual({ isValid: true, number: '123' });
});

test.each([
  [{ countryIso: 'ES' }, '+34'],
  [{ countryIso: 'be' }, '+32'],
  [{}, '+33'],
  [{ countryIso: 'none' }, '+1'],
])('in a building with %p numbers begin with %p', (info, code) => {
  expect(getUsualCode(info)).toBe(code);
});

test('the countries are named and ordered in the interface language, each name once', () => {
  const labels = getCountryOptions().map(({ label }) => label);
  expect(labels).toContain('Germany (+49)');
  expect(labels.indexOf('Åland Islands (+358)')).toBeLessThan(labels.indexOf('Albania (+355)'));
  expect(new Set(labels).size).toBe(phoneCodesDatas.length);
});
