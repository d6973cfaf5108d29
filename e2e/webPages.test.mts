import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { type Building, openGallery } from './harness.mts';

let building: Building;
before(async () => {
  building = await openGallery();
});
after(() => building.close());

test('a page and the application talk, run scripts on request, and know each other', async () => {
  const page = await building.openPage({}, '?WebPages');
  const press = (name: string) => page.getByRole('button', { name }).click();
  const log = page.getByRole('log');
  await log.getByText('https://plans.example/ says floor 1').waitFor();
  await press('Greet');
  await press('Next floor');
  await press('Ask');
  await log.getByText('says I read Good morning').waitFor();
  await press('Load again');
  await log.getByText('says floor 2').waitFor();
  await press('Ask');
  await log.getByText('says I read Nothing yet').waitFor();
  assert.deepEqual((await log.innerText()).split('\n'), [
    'https://plans.example/ says loaded',
    'https://plans.example/ says floor 1',
    'https://plans.example/ says I read Good morning',
    'https://plans.example/ says loaded',
    'https://plans.example/ says floor 2',
    'https://plans.example/ says I read Nothing yet',
  ]);
  await page.frameLocator('iframe').nth(1).getByText('Plain').waitFor();
});
