/*
 * Checks which floors of a building get a plan entry, and which of those entries is shown first.
 */
import { getCondoFloorEntities, getFloorIndex } from './index';

test('floors with a plan stand in their order, each with the address of its drawings', () => {
  const displaySize = { width: 600, height: 360 };
  // JavaScript lists the key '-1' after 0, 2, 3 and 4, so the cellar comes first only through
  // sorting by number. Floors 3 and 4 have no file and drop out.
  const floors = getCondoFloorEntities({
    2: { map: { fileId: 'second' }, svg: { fileId: 'lines' }, displaySize },
    '-1': { map: { fileId: 'cellar' } },
    0: { map: { fileId: 'ground' } },
    3: { map: { fileId: '' } },
    4: null,
  });
  expect(floors).toEqual([
    { key: -1, image: expect.stringMatching(/\/download\/CondoDocuments\/cellar\/original\/cellar$/) },
    { key: 0, image: expect.stringContaining('ground') },
    {
      key: 2,
      image: expect.stringContaining('second'),
      svg: expect.stringMatching(/lines\/original\/lines$/),
      displaySize,
    },
  ]);
  expect(getCondoFloorEntities()).toEqual([]);
});

// Floor 7 has no plan, so the lowest from 0 upwards is shown, here 2. With cellars only, the first
// entry, -2, remains.
test.each([
  [[-1, 0, 2], undefined, 0],
  [[-1, 0, 2], 2, 2],
  [[-1, 2], 7, 2],
  [[-2, -1], undefined, -2],
])('of the floors %p, asked for %p, %p is shown', (keys, wanted, shown) => {
  const floors = keys.map((key) => ({ key, image: '' }));
  expect(floors[getFloorIndex(floors, wanted)]?.key).toBe(shown);
});
