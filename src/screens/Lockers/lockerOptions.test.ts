/*
 * Checks which types and banks are offered for a set of pairs, and what remains of a choice after
 * one part of it changes.
 */
import {
  changeChoice,
  type LockerChoice,
  mapLockerBanksToSelectOptions,
  mapLockerGroupsToSelectOptions,
} from './lockerOptions';

const pair = (bank: string, group: string) => ({
  LockerBank: { Id: bank, Name: `Bank ${bank}` },
  LockerGroup: { Id: group, Name: `Type ${group}` },
});
/**
 * Canal and small both occur twice, to show that repeats are dropped. Large is only in canal, so
 * narrowing by it must leave street out.
 */
const pairs = [pair('canal', 'small'), pair('canal', 'large'), pair('street', 'small')];

test.each([
  ['all types', mapLockerGroupsToSelectOptions(pairs), 'small large'],
  ['the types of a bank', mapLockerGroupsToSelectOptions(pairs, 'street'), 'small'],
  ['all banks', mapLockerBanksToSelectOptions(pairs), 'canal street'],
  ['the banks with a type', mapLockerBanksToSelectOptions(pairs, 'large'), 'canal'],
])('%s are offered once each', (_, options, values) => {
  // Joining the values checks their order too: small, large, small has to give "small large", each
  // at its first place.
  expect(options.map(({ value }) => value).join(' ')).toBe(values);
});

/**
 * All three are set, since only a complete choice loses the other half of its pair.
 */
const all = { sectionId: 'east', lockerGroupId: 'small', lockerBankId: 'canal' };

test.each<[string, LockerChoice, LockerChoice, LockerChoice]>([
  [
    'a type beside a section',
    { sectionId: 'east' },
    { lockerGroupId: 'small' },
    { sectionId: 'east', lockerGroupId: 'small' },
  ],
  ['another type', all, { lockerGroupId: 'large' }, { sectionId: 'east', lockerGroupId: 'large' }],
  ['another bank', all, { lockerBankId: 'street' }, { sectionId: 'east', lockerBankId: 'street' }],
  ['another section', all, { sectionId: 'west' }, { sectionId: 'west' }],
  ['no section any more', all, { sectionId: undefined }, {}],
])('%s leaves of the choice what still goes with it', (_, former, change, left) => {
  // toEqual passes over undefined properties, so { sectionId: undefined } equals {}.
  expect(changeChoice(former, change)).toEqual(left);
});
