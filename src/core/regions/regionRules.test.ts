/*
 * Checks how a server list becomes regions and how a building or an address finds its region. One
 * list, converted when the module loads, serves the tests of contents and of both lookups.
 */
import { convertRegions, findRegionOfCondo, findRegionOfUrl } from './regionRules';

process.env.EXPO_PUBLIC_LOCAL_DOMAINS = '.local';

const regions = convertRegions({
  domainServer: 'europe.test',
  entityName: 'Europe',
  siblingServerConfigs: [
    { domainServer: 'europe.test', entityName: 'Europe again', condoIds: ['a'] },
    { domainServer: 'america.test', entityName: 'America', condoIds: ['b'] },
    { domainServer: 'mine.local', entityName: 'Mine' },
    { domainServer: 'other.local', entityName: 'Another of mine' },
  ],
});

test('a region is listed once, and all local servers are one', () => {
  expect(regions.map(({ id, isDefault }) => [id, isDefault])).toEqual([
    ['europe.test', true],
    ['america.test', false],
    ['local', true],
  ]);
});

test('somebody with one region has no list of others', () => {
  const serverList = { domainServer: 'europe.test', entityName: 'Europe', siblingServerConfigs: null };
  expect(convertRegions(serverList).map(({ id }) => id)).toEqual(['europe.test']);
});

// No condoIds hold "unlisted", so the first default answers: europe.test stands before local,
// which is a default too.
test.each([
  ['b', 'america.test'],
  ['unlisted', 'europe.test'],
])('the building %s belongs to %s', (condoId, region) => {
  expect(findRegionOfCondo(regions, condoId)?.id).toBe(region);
});

// noteurope.test ends in europe.test but not in .europe.test, and isWithin asks for the dot.
test.each([
  ['https://files.america.test/a/b?c', 'america.test'],
  ['https://client.europe.test/qr/A', 'europe.test'],
  ['http://localhost:3000/page', 'local'],
  ['https://elsewhere.test/', undefined],
  ['https://noteurope.test/', undefined],
])('the address %s belongs to %s', (url, region) => {
  expect(findRegionOfUrl(regions, url)?.id).toBe(region);
});
