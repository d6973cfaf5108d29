import type { PickedFile } from '~/server/attachments';
import { getAsked, getSignupRequest, isComplete, nothingEntered, type SignUpEntries } from './signUpRules';

const token = 'x'.repeat(30);
const person: SignUpEntries = {
  ...nothingEntered,
  firstName: 'Ada',
  lastName: 'Voss',
  email: 'ada@brightlane.test',
  password: 'Looms!ever',
  acceptedTerms: true,
  acceptedPP: true,
  captcha: token,
};
const building = (key: string, config = {}) => ({ key, name: key, address: '', config });
const plain = building('plain');
const strict = building('strict', { company: true, proofAddress: true });
const coded = building('coded', { signupCode: true });
const domainOf = (...condos: (typeof plain)[]) => ({ condos, displayAddressInput: false });
const proof = { path: 'proof.pdf' } as PickedFile;

test.each([
  ['one building that asks nothing', domainOf(plain), {}, ''],
  ['one building with a code', domainOf(coded), {}, 'code'],
  ['several buildings', domainOf(plain, strict, coded), {}, 'hasSwitch condo'],
  ['a strict one of them', domainOf(plain, strict), { condoKey: 'strict' }, 'hasSwitch condo company proof'],
  [
    'a code instead',
    domainOf(plain, strict),
    { condoKey: 'strict', buildingCodeSwitch: true },
    'hasSwitch isByCode code',
  ],
  ['no building', domainOf(), {}, 'hasSwitch'],
  ['codes only', { ...domainOf(plain, strict), displayAddressInput: true }, {}, 'code'],
])('for %s the form asks for what it needs', (_, domain, entries, expected) => {
  const asked = Object.entries(getAsked(domain, { ...nothingEntered, ...entries }));
  expect(asked.flatMap(([name, isAsked]) => (isAsked ? name : [])).join(' ')).toBe(expected);
});

test.each<[Partial<SignUpEntries>, boolean]>([
  [{}, false],
  [{ condoKey: 'plain' }, true],
  [{ condoKey: 'plain', captcha: 'expired' }, false],
  [{ condoKey: 'plain', acceptedPP: false }, false],
  [{ condoKey: 'plain', password: 'looms!ever' }, false],
  [{ condoKey: 'plain', email: 'ada' }, false],
  [{ condoKey: 'strict', companyId: '-' }, false],
  [{ condoKey: 'strict', companyId: '-', files: [proof] }, true],
  [{ condoKey: 'strict', buildingCodeSwitch: true }, false],
  [{ condoKey: 'strict', buildingCodeSwitch: true, buildingCode: 'LOOM' }, true],
])('with %j the form can be sent: %p', (entries, expected) => {
  expect(isComplete(domainOf(plain, strict), { ...person, ...entries }, true)).toBe(expected);
});

test('only what its field shows is sent', () => {
  const entries = { ...person, condoKey: 'strict', companyId: 'looms', buildingCode: 'LOOM' };
  const domain = domainOf(plain, strict);
  expect(getSignupRequest(domain, entries, 'file')).toMatchObject({
    buildingId: 'strict',
    company: 'looms',
    signupCode: undefined,
    justifFile: 'file',
  });
  expect(getSignupRequest(domain, { ...entries, buildingCodeSwitch: true })).toMatchObject({
    buildingId: undefined,
    company: undefined,
    signupCode: 'LOOM',
  });
});
