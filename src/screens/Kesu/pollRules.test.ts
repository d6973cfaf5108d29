import { countVotes } from './pollRules';

const options = [
  { key: '1', option: 'Tomatoes' },
  { key: '2', option: 'Lavender' },
];

test('an option has its share of all votes, and nothing before they are counted', () => {
  const votes = [
    { key: '2', count: 3 },
    { key: '9', count: 1 }, // an option that is gone
  ];
  const shares = (tally?: Parameters<typeof countVotes>[1]) =>
    countVotes(options, tally).map(({ count, share, isChosen }) => [count, share, isChosen]);
  expect(shares({ votes, userVotes: ['2'] })).toEqual([
    [0, 0, false],
    [3, 0.75, true],
  ]);
  const nothing = [0, 0, false];
  expect(shares()).toEqual([nothing, nothing]);
  expect(shares({ votes: [], userVotes: [] })).toEqual([nothing, nothing]);
});
