import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { type Building, openBuilding } from './harness.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
});
after(() => building.close());

test('the page opens without an error', async () => {
  const page = await building.openPage();
  await page.getByRole('heading', { name: 'Dovra' }).waitFor();
  assert.deepEqual(building.faults, []);
});
