import { beginSignUp, findSignUpFaults, isZipCodeValid, readSignUp, type SignUpValues } from './signUpRules';

const now = new Date('2026-06-15T10:00:00');
const user = { emails: [{ address: 'ada@brightlane.test' }], profile: { firstname: 'Ada', lastname: 'Wells' } };
const filled: SignUpValues = {
  ...beginSignUp(user, now),
  gender: 'Female',
  phone: { code: '+33', number: '6 12 34 56 79', isRight: true },
  address: '3 rue Casimir-Perier',
  zipcode: '69002',
  town: 'Lyon',
};

test.each([
  ['69002', 'France', true],
  ['01000', 'FRANCE', true],
  ['95999', 'france', true],
  ['00100', 'France', false],
  ['96000', 'France', false],
  ['6900', 'France', false],
  ['690021', 'France', false],
  ['69002', 'Spain', false],
  ['69002', undefined, false],
])('postal code %s in %s: %s', (zipcode, country, isValid) => {
  expect(isZipCodeValid(zipcode, country)).toBe(isValid);
});

test.each<[what: string, changes: Partial<SignUpValues>, faults: string[]]>([
  ['everything but a company', {}, []],
  ['no gender', { gender: undefined }, ['gender']],
  ['a number that is not right', { phone: { ...filled.phone, isRight: false } }, ['phone']],
  ['no number', { phone: { ...filled.phone, number: '' } }, ['phone']],
  ['eighteen today', { birthDate: '2008-06-15T00:00:00' }, []],
  ['eighteen tomorrow', { birthDate: '2008-06-16T00:00:00' }, ['birthDate']],
  ['a user without a last name', { lastname: '' }, ['lastname']],
])('the gym is told of %s', (_what, changes, faults) => {
  expect(Object.keys(findSignUpFaults({ ...filled, ...changes }, 'France', now))).toEqual(faults);
});

test('the gym gets a French number, and nothing that it knows of the user already', () => {
  expect(readSignUp(filled)).toEqual({
    address: '3 rue Casimir-Perier',
    birthDate: '2008-06-14T10:00:00',
    gender: 'Female',
    phone: '0612345679',
    town: 'Lyon',
    zipcode: '69002',
    companyId: '',
  });
});
