import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { type Building, menu, openBuilding, openClient } from './harness.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
});
after(() => building.close());

const openBuildings = async (page: Page, selected: string) => {
  await menu(page).click();
  await page.getByRole('button', { name: selected }).click();
};

test('one single sign-on leads into both regions, and the next start into the last one', async () => {
  const page = await openClient(building, 'vlx');
  await page.getByLabel('Email').fill('traveller@brightlane.test');
  const provider = page.waitForEvent('popup');
  await page.getByRole('button', { name: 'Log in', exact: true }).click();
  await (await provider).getByRole('button', { name: 'Sign in' }).click();

  await openBuildings(page, 'Brightlane House');
  await page.getByRole('button', { name: 'Europe' }).click();
  await page.getByText('America').click();
  await openBuildings(page, 'Harbour Tower');
  await page.reload();
  await openBuildings(page, 'Harbour Tower');
  await page.getByRole('button', { name: 'America', exact: true }).click();
  await page.getByText('Europe').click();
  await openBuildings(page, 'Brightlane House');
  assert.deepEqual(building.faults, []);
});
