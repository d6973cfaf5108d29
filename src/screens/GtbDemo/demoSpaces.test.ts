/*
 * Checks the sample data and the favourite toggle without rendering a screen. The expected names
 * are English, so the translations must resolve to English when this runs.
 */
import { createDemoSpaces, listSpaces, toggleFavourite } from './demoSpaces';

test('the sample spaces have sixteen ids, two meeting rooms on the second floor, and nine that are near', () => {
  const floors = createDemoSpaces();
  const spaces = listSpaces(floors);
  expect(spaces.map(({ id }) => id)).toEqual(Array.from({ length: 16 }, (_, id) => id));
  expect(spaces.filter(({ isNearby }) => isNearby)).toHaveLength(9);
  expect(floors.RESERVATION__FLOOR_2.map(({ resourceType }) => resourceType)).toEqual([
    'Common area',
    'Coworking spaces',
    'Meeting rooms',
    'Meeting rooms',
  ]);
  // Position 10 is the third place on the third floor listed, as 2 × 4 + 2 = 10, so it has the
  // third pair of settings.
  expect(spaces[10]).toMatchObject({ floor: '2nd floor', temp: 90, light: 20, blinds: 70, fan: 80, isFav: false });
});

test('a favourite changes in a list and among all floors, and nothing else does', () => {
  const floors = createDemoSpaces();
  const favouritesIn = (spaces: { id: number; isFav: boolean }[]) =>
    spaces.filter(({ isFav }) => isFav).map(({ id }) => id);
  expect(favouritesIn(listSpaces(toggleFavourite(floors, 0)))).toEqual([0, 2, 7, 8]);
  expect(favouritesIn(toggleFavourite(listSpaces(floors), 7))).toEqual([2, 8]);
  // The two toggles above must have left the original floors untouched, as React state relies on
  // new objects.
  expect(favouritesIn(listSpaces(floors))).toEqual([2, 7, 8]);
});
