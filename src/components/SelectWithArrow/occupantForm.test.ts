import { buildRightObject, findCompanies, getDefaultCondoData } from './occupantForm';

const companies = [
  { _id: 'c1', name: 'Bright Lane', condoIds: ['north', 'south'] },
  { _id: 'c2', name: 'Oak & Co', condoIds: ['north'] },
  { _id: 'c3', name: 'Nowhere' },
];
const subBuildings = ['north', 'south', 'south'].map((condoId, place) => ({ _id: `s${place}`, condoId, name: 'Wing' }));

test('the companies of a building are offered, and none', () => {
  expect(findCompanies('north', companies).map(({ label }) => label)).toEqual(['Bright Lane', 'Oak & Co', '-']);
  expect(findCompanies('north')).toEqual([{ _id: '-', label: '-' }]);
});

test.each([
  ['north', { id: 'north', building: 's0', company: '' }],
  ['south', { id: 'south', company: '' }],
  ['east', { id: 'east', company: '-' }],
])('in %s, what leaves no choice is already chosen', (condoId, chosen) => {
  const data = getDefaultCondoData(condoId, undefined, subBuildings, companies);
  expect(data).toEqual({ role: '', customRights: {}, condo: undefined, ...chosen });
});

test('the rights of a role are grouped by module', () => {
  const rights = [
    { module: 'reservations', right: 'see', default: true },
    { module: 'reservations', right: 'book', default: false },
  ];
  expect(buildRightObject({ rights })).toEqual({ module: { reservations: { see: true, book: false } } });
  expect(buildRightObject({})).toBeUndefined();
});
