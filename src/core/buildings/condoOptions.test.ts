/*
 * Checks how names, addresses and options are read from the building records. No server is needed:
 * the collections are replaced by the fixtures below, and a collection missing there reads as
 * empty.
 */
import { Meteor } from '~/server/meteor';
import { condoModulesOptions, getCondoName, getCondosByIds } from './index';

const address = { address: '18 Brightlane', code: 'EC2A 4BX', city: 'London' };
/**
 * The options of 'named' lie in two documents, so a search for its profile has to pass over the
 * first, which holds only mail.
 */
const collections: Record<string, object> = {
  condos: {
    named: { _id: 'named', name: 'Brightlane House', info: address },
    street: { _id: 'street', name: '18 Brightlane', info: address },
    bare: { _id: 'bare', name: 'Somewhere' },
  },
  condosModulesOptions: {
    1: { _id: '1', condoId: 'named', mail: { daily: true } },
    2: { _id: '2', condoId: 'named', profile: { floor: true, door: false, school: 'optional', wifi: null } },
    3: { _id: '3', condoId: 'street', profile: { door: false, wifi: '' } },
  },
};
beforeEach(() => {
  jest.spyOn(Meteor, 'rawCollection').mockImplementation((name) => (collections[name] ?? {}) as never);
});
afterEach(() => jest.restoreAllMocks());

test.each([
  ['named', 'Brightlane House', '18 Brightlane, EC2A 4BX London'],
  ['street', '', '18 Brightlane, EC2A 4BX London'],
  ['bare', '', ''],
  [undefined, '', ''],
])('the building %p is called %p, at %p', (condoId, name, line) => {
  expect(getCondoName(condoId)).toEqual({ name, address: line });
});

// The result follows the order of the collection, not of the ids asked for, and an unknown id is
// left out.
test('buildings by their ids', () => {
  expect(getCondosByIds(['bare', 'unknown', 'named']).map(({ _id }) => _id)).toEqual(['named', 'bare']);
});

// In a list, 'optional' does not count as on, because only true does. When all are required only
// false counts as off, so the absent 'studies' passes. For 'one' any truthy value will do, which
// neither false nor '' is.
test.each([
  ['named', 'profile', 'school', false, 'optional'],
  ['named', 'profile', 'studies', false, undefined],
  ['named', 'profile', 'one', false, true],
  ['street', 'profile', 'one', false, false],
  ['named', 'profile', ['door', 'floor'], false, true],
  ['named', 'profile', ['door', 'school'], false, false],
  ['named', 'profile', ['floor', 'studies'], true, true],
  ['named', 'profile', ['floor', 'door'], true, false],
  ['street', 'mail', 'one', false, false],
  ['unknown', 'profile', 'floor', false, false],
])('in %s, the options of %s for %j (all required: %p) are %p', (condoId, family, names, areAllRequired, value) => {
  expect(condoModulesOptions(condoId, family, names, areAllRequired)).toBe(value);
});
