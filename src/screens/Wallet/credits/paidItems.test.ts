/*
 * Checks how a press changes the chosen ids, which items count as chosen, and how a choice is
 * summed up. The cases share a small set of three groups, two services and one room, so completing
 * the rooms takes one press and completing the services takes two.
 */
import { t } from '~/translations';
import { getScopeLabel, isChosen, toggleItem } from './paidItems';

const [all, allMp, allResource] = [{ id: 'all' }, { id: 'all_mp' }, { id: 'all_resource' }];
const [lunch, honey] = [
  { id: 'lunch', type: 'marketPlace' },
  { id: 'honey', type: 'marketPlace' },
];
const barge = { id: 'barge', type: 'resource' };
const items = [all, allMp, allResource, lunch, honey, barge];
/**
 * The order matters, as results are compared as joined text: members by kind, then the group ids.
 */
const everything = 'lunch honey barge all all_mp all_resource';

// With 'lunch' chosen, 'honey' completes the services and brings in `all_mp`, unless groups are
// set by hand. If the rooms are complete as well, everything is chosen.
test.each([
  ['', lunch, false, 'lunch'],
  ['lunch', honey, false, 'lunch honey all_mp'],
  ['lunch', honey, true, 'lunch honey'],
  ['barge all_resource lunch', honey, false, everything],
  ['barge all_resource', allMp, true, everything],
  ['lunch', allMp, true, 'lunch honey all_mp'],
  ['', all, true, everything],
  [everything, lunch, false, 'honey barge all_resource'],
  [everything, allMp, false, 'barge all_resource'],
  [everything, allMp, true, 'lunch honey barge all_resource'],
  [everything, all, true, ''],
])('of "%s", a press on %o leaves (groups by hand: %p) "%s"', (chosen, item, noAutoSelected, left) => {
  // Splitting an empty text gives one empty id, which the filter removes.
  expect(toggleItem({ items, chosen: chosen.split(' ').filter(Boolean), noAutoSelected }, item).join(' ')).toBe(left);
});

test('a group stands for its members', () => {
  expect(items.filter((item) => isChosen(['all_mp'], item))).toEqual([allMp, lunch, honey]);
  expect(items.filter((item) => isChosen(['all'], item))).toEqual(items);
});

// A group gives the label unless an item of the other kind is there too: `all_mp` with the barge
// reads as 2 selected.
test.each([
  [[lunch, all, barge], t('COMPANIES__ALL_SERVICES')],
  [[allMp, lunch], t('COMPANIES__ALL_MP')],
  [[allMp, barge], t('RESERVATION__X_SELECTED', { NUMBER: 2 })],
  [[allResource, barge], t('COMPANIES__ALL_RESOURCES')],
  [[lunch], t('RESERVATION__X_SELECTED', { NUMBER: 1 })],
])('%o reads "%s"', (references, label) => {
  expect(getScopeLabel(references)).toBe(label);
});
