import { addInterests, takeInterests } from './interestRules';

test.each([
  ['che', [], 'che'],
  ['chess,', ['chess'], ''],
  [' chess ; garden clu', ['chess'], 'garden clu'],
  ['chess,go\nchess;', ['chess', 'go'], ''],
  [' , ;', [], ''],
])('"%s" is typed', (typed, interests, rest) => {
  expect(takeInterests([], typed)).toEqual({ interests, rest });
});

test('an interest is listed once, at its first place', () => {
  expect(addInterests(['chess', 'go'], ['music', ' chess '])).toEqual(['chess', 'go', 'music']);
});
