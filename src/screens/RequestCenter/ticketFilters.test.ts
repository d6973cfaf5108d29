import { changeFilters, chooseFloors, chooseSites, firstFilters, isNarrowed } from './ticketFilters';

test('a filter without a choice is off, and what was typed stays', () => {
  const filters = changeFilters({ ...firstFilters, text: 'lamp' }, { categoryIds: ['heating'], statusValue: [] });
  expect(filters).toEqual({ text: 'lamp', categoryIds: ['heating'] });
  expect(changeFilters(filters, { text: '' })).toEqual({ categoryIds: ['heating'] });
});

test('floors go with the sub-building that they are in', () => {
  const sites = chooseSites({ floorIds: ['first'], locationIds: ['mill'] }, ['mill', 'yard']);
  expect(sites).toEqual({ locationIds: ['mill', 'yard'] });
  expect(chooseFloors(sites, ['second'])).toEqual({ locationIds: ['mill', 'yard'], floorIds: ['second'] });
  const ofOnlySite = chooseFloors({}, ['second'], 'mill');
  expect(ofOnlySite).toEqual({ locationIds: ['mill'], floorIds: ['second'] });
  expect(chooseFloors(ofOnlySite, [], 'mill')).toEqual({});
});

test.each([
  [{ statusValue: [4], declarerIds: ['ada'] }, false],
  [{ text: 'lamp' }, true],
  [{ floorIds: ['first'] }, true],
])('%j narrows the list: %p', (filters, expected) => {
  expect(isNarrowed(filters)).toBe(expected);
});
