import { completeResources, getResourceOptions, selectResource } from './resourceChoice';

const options = getResourceOptions({
  resources: [
    { value: { id: 'lost' }, displayValue: 'Without a group', indentLvl: 2 },
    { value: { id: 'print' }, displayValue: 'COMPANIES__PRINT_CREDITS', indentLvl: 1 },
    { value: { id: 'all_resource' }, displayValue: 'COMPANIES__ALL_RESOURCES', indentLvl: 1 },
    ...['barge', 'hall', 'desk'].map((id) => ({ value: { id }, displayValue: id, indentLvl: 2 })),
    { value: { id: 'all_mp' }, displayValue: 'COMPANIES__ALL_MP', indentLvl: 1 },
  ],
});
const members = options[1]?.childs ?? [];

test('rooms stand under their group, which comes first among them', () => {
  expect(options.map(({ id }) => id)).toEqual(['print', 'all_resource', 'all_mp']);
  expect(members.map(({ id }) => id)).toEqual(['all_resource', 'barge', 'hall', 'desk']);
});

test.each([
  ['a room joins', ['all_mp'], 'hall', ['all_mp', 'hall']],
  ['a chosen one leaves', ['barge', 'hall'], 'hall', ['barge']],
  ['out of the whole group, the others stay', ['all_resource', 'all_mp'], 'hall', ['all_mp', 'barge', 'desk']],
  ['the group takes in its rooms', ['barge', 'all_mp'], 'all_resource', ['all_mp', 'all_resource']],
  ['print credits stand alone', ['barge'], 'print', ['print']],
])('%s', (_, chosen, id, expected) => {
  const level = id === 'print' ? options : members;
  const option = level.find((one) => one.id === id);
  expect(option && selectResource(level, chosen, option)).toEqual(expected);
});

test.each([
  ['print credits give way to what came later', ['print'], ['print', 'hall'], ['hall']],
  ['or take its place', ['hall'], ['hall', 'print'], ['print']],
  ['both groups are everything', [], ['all_mp', 'all_resource'], ['all', 'all_mp', 'all_resource']],
  ['one of them no longer is', ['all'], ['all', 'all_mp'], ['all_mp']],
])('saved, %s', (_, before, chosen, expected) => {
  expect(completeResources(before, chosen)).toEqual(expected);
});
