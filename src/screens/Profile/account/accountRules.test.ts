import { canDeleteAccount } from './accountRules';

const password = { VLXenabled: false, hasCustomLogin: false, hasDoubleAuth: false };
const company = { ...password, hasCustomLogin: true };
const vlx = { ...company, VLXenabled: true };
test.each([
  ['manager', undefined, password, false],
  ['occupant', undefined, vlx, true],
  ['occupant', { vlxId: '1' }, vlx, true],
  ['occupant', { vlxId: '1', type: 'import' }, vlx, false],
  ['occupant', { vlxId: '1', type: 'import' }, company, false],
  ['occupant', { vlxId: '1', type: 'import' }, { ...company, hasDoubleAuth: true }, true],
  ['occupant', { type: 'import' }, password, true],
] as const)(
  'whether a %s made from %j may delete the account, signed in by %j: %s',
  (role, createdFrom, login, may) => {
    expect(canDeleteAccount({ role, createdFrom }, login)).toBe(may);
  },
);
