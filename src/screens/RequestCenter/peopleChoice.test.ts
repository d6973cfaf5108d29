import { everybody, pressUser } from './peopleChoice';

test.each([
  ['several', ['ada'], 'ben', ['ada', 'ben']],
  ['several', ['ada', 'ben'], 'ada', ['ben']],
  ['several', ['ada', 'ben'], everybody, [everybody]],
  ['several', [everybody], 'ben', ['ben']],
  ['several', [everybody], everybody, []],
  ['one', ['ada'], 'ben', ['ben']],
  ['one', ['ada'], 'ada', []],
])('of %s, %j and %p give %j', (number, chosen, pressed, result) => {
  expect(pressUser(chosen, pressed, number === 'several')).toEqual(result);
});
