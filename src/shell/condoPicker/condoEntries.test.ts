import { allCondoHasSameCurrency, getNumberedName, orderCondos, pickLatest, searchCondos } from './condoEntries';

const condo = (name: string, id = '-1') => ({
  _id: name,
  name,
  info: { id: id as unknown as number },
  currency: 'EUR',
});
const condos = ['Fir', 'Ash', 'Elm', 'Bay', 'Oak', 'Yew'].map((name) => condo(name));
const namesOf = (found: { name: string }[]) => found.map(({ name }) => name).join(' ');

test('the buildings chosen last come first, where there are many', () => {
  const order = (list: typeof condos) => namesOf(orderCondos(list, ['Oak', 'gone', 'Elm', 'Oak'], ({ name }) => name));
  expect(order(condos)).toBe('Oak Elm Ash Bay Fir Yew');
  expect(order(condos.slice(0, 5))).toBe('Ash Bay Elm Fir Oak');
});

test('the list of the menu begins with the selected building and the four before it', () => {
  expect(pickLatest(['Oak', 'Elm', 'Ash', 'Bay', 'Fir', 'Yew'], 'Ash')).toEqual(['Ash', 'Oak', 'Elm', 'Bay', 'Fir']);
  expect(pickLatest(['Oak'], null)).toEqual(['Oak']);
});

test.each([
  ['RÉSID', 'Résidence Sud Residence Nord'],
  ['12', 'Residence Nord'],
  ['a.b', 'Tower a.b'],
])('a search for %s finds %s', (query, expected) => {
  const entries = [condo('Résidence Sud'), condo('Residence Nord', '12'), condo('Tower a.b'), condo('Tower axb')];
  expect(namesOf(searchCondos(entries, query, (entry) => [getNumberedName(entry)]))).toBe(expected);
});

test('all buildings at once need one currency', () => {
  expect(allCondoHasSameCurrency(condos)).toBe(true);
  expect(allCondoHasSameCurrency([...condos, { ...condo('Pont'), currency: 'CHF' }])).toBe(false);
  expect(allCondoHasSameCurrency([])).toBe(false);
});
