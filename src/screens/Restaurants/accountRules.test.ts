import { filterTransactions, getBalanceText, readAccessToken } from './accountRules';

test.each([
  [12.5, '12.50 €'],
  [-3.2, '-3.20 €'],
  [0, '0.00 €'],
  [undefined, '0.00 €'],
  [Number.NaN, '0.00 €'],
])('a balance of %p is written as %s', (balance, text) => {
  expect(getBalanceText(balance)).toBe(text);
});

const end = 'building.example/external-authentification/#access_token=';

test.each([
  [`https://${end}a%20b&token_type=bearer`, 'a%20b'],
  [`https://${end}abc`, 'abc'],
  [`https://login.example/?next=${end}abc`, 'abc'],
  ['https://login.example/external-authentification/#access_token=abc', undefined],
  ['https://building.example/#access_token=abc', undefined],
])('%s hands over %p', (address, token) => {
  expect(readAccessToken(address, 'building.example')).toBe(token);
});

test('without a web host no address hands over anything', () => {
  expect(readAccessToken('https://login.example/external-authentification/#access_token=abc', '')).toBeUndefined();
});

test.each([
  ['', ['1', '2', '3', '4']],
  ['caf', ['1', '2']],
  ['CAFÉ (', ['2']],
  ['.', ['3']],
])('a search for %j finds %j', (search, ids) => {
  const labels = ['Café', 'cafe (terrace)', 'Lunch no. 3', undefined];
  const transactions = labels.map((statusLabel, index) => ({
    id: `${index + 1}`,
    statusLabel,
    date: '2030-05-03',
    amount: 1,
  }));
  expect(filterTransactions(transactions, search).map(({ id }) => id)).toEqual(ids);
});
