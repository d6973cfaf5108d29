import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { type Building, openBuilding, openLink } from './harness.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
});
after(() => building.close());

const openBuildings = (email: string) => openLink(building, email, 'profile/buildings');
const change = async (page: Page, label: string, text: string) => {
  await page.getByRole('button', { name: 'Edit', exact: true }).click();
  const field = page.getByLabel(label, { exact: true });
  const former = await field.inputValue();
  await field.fill(text);
  await page.getByTestId('editCondoInformation').click();
  await field.waitFor({ state: 'detached' });
  await page.getByText(text, { exact: true }).waitFor();
  return former;
};

test('occupants change what a building knows of them, twice in a row', async () => {
  const page = await openBuildings('traveller@brightlane.test');
  await page
    .getByRole('button', { name: /2 - Canal Yard/ })
    .first()
    .click();
  await page.getByRole('heading', { name: '2 - Canal Yard' }).waitFor();

  await change(page, 'Office', 'Beside the lift');
  assert.equal(await change(page, 'Office', 'Under the roof'), 'Beside the lift');

  await page.getByRole('button', { name: 'Edit', exact: true }).click();
  const field = page.getByLabel('Office', { exact: true });
  await field.fill('In the cellar');
  await building.stop();
  await page.getByTestId('editCondoInformation').click();
  await page.getByRole('alertdialog', { name: 'Not sent' }).getByRole('button').click();
  assert.equal(await field.inputValue(), 'In the cellar');
  await building.start();
  await page.getByTestId('editCondoInformation').click();
  await page.getByText('In the cellar', { exact: true }).waitFor();
});
