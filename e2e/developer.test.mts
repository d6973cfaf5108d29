import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { type Building, logIn, menu, openBuilding } from './harness.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
});
after(() => building.close());

const openDeveloperInformation = async (page: Page) => {
  await menu(page).click();
  await page.getByRole('button', { name: 'Developement info' }).click();
};

test('a tester goes from one account to another and back, with one password each', async () => {
  const page = await building.openPage();
  await logIn(page, 'occupant@brightlane.test');
  await openDeveloperInformation(page);
  await page.getByRole('button', { name: 'Manage session' }).click();
  await page.getByRole('button', { name: 'Create new session' }).click();
  await page.getByRole('button', { name: 'OK' }).click();

  await logIn(page, 'manager@brightlane.test');
  for (const next of ['occupant', 'manager']) {
    await openDeveloperInformation(page);
    await page.getByRole('button', { name: 'Manage session' }).click();
    await page.getByText('Available sessions - 1/5').waitFor();
    await page.getByRole('button', { name: `Switch to ${next}@brightlane.test` }).click();
    await page.getByRole('button', { name: 'Save current and switch!' }).click();
    await page.getByText('Available sessions').waitFor({ state: 'detached' });
  }
  await openDeveloperInformation(page);
  await page.getByRole('button', { name: 'Manage session' }).click();
  await page.getByRole('button', { name: 'manager@brightlane.test' }).waitFor();
});

test('developers read what others noted about an environment', async () => {
  const page = await building.openPage();
  await page.getByRole('button', { name: 'Log in' }).click();
  await page.getByRole('button', { name: 'Dev Info' }).click();
  await page.getByRole('button', { name: 'Environment' }).click();
  await page.getByText('No custom info').waitFor();
  await page.getByRole('button', { name: 'Edit Development' }).click();
  await page.getByPlaceholder('Enter text here').fill('Mine until Friday');
  await page.getByRole('button', { name: 'Save for Mobile only' }).click();

  const other = await building.openPage();
  await logIn(other, 'occupant@brightlane.test');
  await openDeveloperInformation(other);
  await other.getByRole('button', { name: 'Environment' }).click();
  await other.getByText('Mobile: Mine until Friday').waitFor();
  await other.getByText('Angular: No custom info').waitFor();
  assert.deepEqual(building.faults, []);
});
