/*
 * Checks the text on where a colleague is and the status that the picture shows. The viewer's
 * building is "here", and buildings are named from a small table, so an id outside it stands for
 * one that the device doesn't know.
 */
import { getColleagueStatus, getPresenceText } from './colleagueRules';

const at = (condoId: string | null, value = 'onSite') => ({ value, condoId });
const desk = { _id: '1', name: 'Desk 4', isUndisclosed: false };
const names: Record<string, string> = { here: 'Brightlane House', lyon: 'Quai Lumière' };

/**
 * Takes the place of the test runner's global of the same name within this file, so tests can't be
 * grouped with it here.
 */
const describe = (attendances: object[], reservation?: object, areas: object[] = []) =>
  getPresenceText({ attendance: { attendances, reservation }, capacityConfigs: areas } as never, {
    condoId: 'here',
    getCondoName: (id) => names[id],
  });
const area = (condoId: string, label: string) => ({ condoId, space: { label } });

// The building is left unnamed only if it is the viewer's and the sole one. Areas are matched by
// building, and without a place the desk stands alone, with no separator.
test.each([
  ['On site - B12 | Desk 4', describe([at('here')], desk, [area('here', 'B12'), area('lyon', 'C')])],
  ['On site | Undisclosed', describe([at('here')], { ...desk, isUndisclosed: true })],
  [
    'On site Brightlane House, On site Quai Lumière - C',
    describe([at('here'), at('lyon')], undefined, [area('lyon', 'C')]),
  ],
  ['On site On another site', describe([at('gone')])],
  ['Desk 4', describe([at(null, 'remote')], desk)],
  ['', describe([at(null, 'remote')])],
])('%p', (expected, text) => {
  expect(text).toBe(expected);
});

test('a colleague in another building is on site', () => {
  const statusOf = (statusList: string[]) => getColleagueStatus({ attendance: { statusList } } as never);
  expect(statusOf(['onSite - lyon', 'remote'])).toEqual({ morning: 'onSite', afternoon: 'remote' });
  expect(statusOf([])).toEqual({ fullday: undefined });
});
