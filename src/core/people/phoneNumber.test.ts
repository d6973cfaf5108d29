import { checkPhone, getPhoneNumber, isMobile, splitPhoneNumber, validatePhone } from './phoneNumber';

test.each([
  ['0612345678', '33', '+33 6 12 34 56 78'],
  ['612345678', '+33', '+33 6 12 34 56 78'],
  ['2025550123', '1', '+1 202 555 0123'],
  ['12-3', '33', '+33 12 3'],
  ['', '33', ''],
  [null, '33', ''],
  ['0612345678', undefined, '0612345678'],
])('%p after the code %p reads %p', (number, dialCode, text) => {
  expect(getPhoneNumber(number, dialCode)).toBe(text);
});

test('mobile numbers and valid ones are told apart from others', () => {
  const phones = ['+33 6 12 34 56 78', '+33 1 42 68 53 00', '0612345678', 'nobody', undefined];
  expect(phones.map(isMobile)).toEqual([true, false, false, false, false]);
  expect(phones.map((phone) => validatePhone(phone))).toEqual([true, true, false, false, false]);
  expect([validatePhone('33', '612345678'), validatePhone(undefined, '612345678')]).toEqual([true, false]);
});

test('two numbers that are mixed up change places, with their own validity', () => {
  const mobile = { telCode: '33', tel: '612345678' };
  expect(checkPhone({ telCode: '33', tel: '1', tel2Code: '33', tel2: '612345678' }, true)).toMatchObject({
    mobile: true,
    landline: false,
    mobile_num: '+33 612345678',
    landline_num: '+33 1',
  });
  expect(checkPhone({ tel2Code: '33', tel2: '612345678' }, true).landline_num).toBe('+33 612345678');
  expect(checkPhone(mobile)).not.toHaveProperty('mobile_num');
});

test('a number comes apart at its first blank, if it is valid', () => {
  const parts = ['+33 6 12 34 56 78', '+33612345678', '12', null].map(splitPhoneNumber);
  expect(parts).toEqual([{ telCode: '33', tel: '6 12 34 56 78' }, { telCode: '', tel: '33612345678' }, {}, {}]);
});
