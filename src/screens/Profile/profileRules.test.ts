/*
 * Pins how a profile's numbers read: a valid one in international form, one without its own code
 * as empty.
 */
import { getPhoneNumbers } from './profileRules';

test.each([
  [
    { tel: '612345678', telCode: '33' },
    { mobile: '+33 6 12 34 56 78', landline: '' },
  ],
  [
    { tel: '612345678', tel2Code: '33' },
    { mobile: '', landline: '' },
  ],
  [
    { tel2: '12-3', tel2Code: '33' },
    { mobile: '', landline: '12 3' },
  ],
])('the numbers of %j read %j', (profile, numbers) => {
  expect(getPhoneNumbers(profile)).toEqual(numbers);
});
