import { canFinish, choose, searchSections, startChoice } from './choiceRules';

const managers = { id: 'managers', exclusive: true, nextButtonText: 'Next' };
const day = { id: 'day', group: 'shift' };
const night = { id: 'night', group: 'shift' };

test.each([
  [[{ id: 'ada' }, { id: 'bob' }], false, ['first', 'ada', 'bob'], undefined],
  [[{ id: 'first' }, { id: 'first' }], false, ['first'], undefined],
  [[{ id: 'ada' }, managers], false, ['managers'], 'Next'],
  [[managers, { id: 'ada' }], false, ['ada'], undefined],
  [[managers, managers], false, [], undefined],
  [[day, { id: 'ada' }, night], false, ['first', 'ada', 'night'], undefined],
  [[{ id: 'ada' }, { id: 'bob' }], true, ['bob'], undefined],
  [[{ id: 'first' }], true, [], undefined],
])('pressing %j (only one: %p) leaves %j', (presses, onlyOne, ids, nextButtonText) => {
  let choice = startChoice(['first']);
  for (const press of presses) {
    choice = choose(choice, { ...press, isChosen: !choice.ids.includes(press.id) }, onlyOne);
  }
  expect([choice.ids, choice.nextButtonText]).toEqual([ids, nextButtonText]);
});

test.each([
  [[], undefined, false, false],
  [['ada'], undefined, false, true],
  [['ada'], ['ada'], false, false],
  [['bob'], ['ada'], false, true],
  [[], ['ada'], false, true],
  [[], ['ada'], true, false],
])('%j, with %j chosen at first (somebody required: %p), is done: %p', (ids, selectedUsers, required, isDone) => {
  expect(canFinish(startChoice(ids), { selectedUsers, requiredParticipant: required })).toBe(isDone);
});

test('a search looks at the labels and names of the entries, and keeps titles of what stands below', () => {
  const zoe = { _id: 'zoe', profile: { firstname: 'Zoë', lastname: 'Berg' } };
  const sections = [
    { title: 'Office', data: [{ label: 'Réception (1.)' }, zoe] },
    { title: 'Empty', data: [] },
    { title: 'People' },
  ];
  const found = (typed: string) => searchSections(sections, typed).map(({ title, data }) => [title, data?.length]);
  expect(found('')).toEqual([
    ['Office', 2],
    ['Empty', 0],
    ['People', undefined],
  ]);
  expect(found('zoe b')).toEqual([
    ['Office', 1],
    ['People', undefined],
  ]);
  expect(found('reception (')).toEqual(found('zoe b'));
  expect(found('.*')).toEqual([['People', undefined]]);
});
