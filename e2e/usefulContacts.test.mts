import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { type Building, dot, openBuilding, openService, pressLast } from './harness.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
});
after(() => building.close());

const open = (name: string, service: string) => openService(building, `${name}@brightlane.test`, service);
const press = (page: Page, name: string) => pressLast(page.getByRole('button', { name, exact: true }));
const choose = async (page: Page, action: string) => {
  await press(page, 'More options');
  await press(page, action);
};

test('a useful contact with a photo, two buildings and hours is in everybody’s list, until it is deleted', async () => {
  const [manager, occupant] = await Promise.all([
    open('manager', 'Useful contacts'),
    open('occupant', 'Useful contacts'),
  ]);
  await press(manager, 'Add a useful contact');
  await press(manager, 'Add contact photo');
  const choosing = manager.waitForEvent('filechooser');
  await press(manager, 'Choose from library');
  await (await choosing).setFiles({ name: 'wei.png', mimeType: 'image/png', buffer: dot });
  await manager.getByLabel('First name').fill('Wei');
  await manager.getByLabel('Last name').fill('Sandoval');
  for (const field of await manager.getByLabel(/^In charge of/).all()) await field.fill('Gardening');
  await manager.getByLabel('Mobile').fill('123');
  await manager.getByText('Error on mobile phone number').waitFor();
  await manager.getByLabel('Mobile').fill('7400123499');
  await press(manager, 'Next');

  await press(manager, 'Set the opening hours');
  await manager.getByRole('checkbox', { name: 'Monday' }).click();
  await press(manager, 'Save');
  await press(manager, 'Add');
  await manager.getByText('Select a building').click();
  await manager.getByText('2 - Canal Yard').click();
  await manager.route('**/files/upload', (route) => route.abort());
  await press(manager, 'Save');
  await press(manager, 'OK');
  building.faults.length = 0; // the page has noted the failed upload
  await manager.unroute('**/files/upload');
  await press(manager, 'Save');
  await manager.getByRole('heading', { name: 'Wei Sandoval' }).waitFor();
  await manager.getByText('(Closed)').nth(2).waitFor();
  assert.equal(await manager.getByText('(Closed)').count(), 3);

  await occupant.getByText('Wei Sandoval').click();
  await occupant.getByText('+44 7400 123499').waitFor();
  await occupant.locator('img[src*="emergencyContactPhotoFiles"]').last().waitFor();
  assert.equal(await occupant.getByRole('button', { name: 'More options' }).count(), 0);

  await choose(manager, 'Edit');
  await manager.getByLabel('Last name').fill('Sandoval-Ito');
  await press(manager, 'Next');
  await manager.getByText('Canal Yard').waitFor();
  await press(manager, 'Save');
  await manager.getByRole('heading', { name: 'Wei Sandoval-Ito' }).waitFor();
  await press(occupant, 'Back');
  await occupant.getByText('Wei Sandoval-Ito').waitFor();

  await choose(manager, 'Delete');
  await manager.getByText('Winston Amoah').waitFor();
  await occupant.getByText('Wei Sandoval-Ito').waitFor({ state: 'detached' });
  assert.deepEqual(building.faults, []);
});

const openCompany = async (page: Page, name: string) => {
  await page.getByRole('tab', { name: 'Company' }).click();
  await page.getByText(name, { exact: true }).last().click();
  await page.getByRole('heading', { name, exact: true }).waitFor();
};

test('somebody corrects their own company and its hours, and nothing is lost while the server is gone', async () => {
  const [page, colleague] = await Promise.all([open('coordinator', 'Directory'), open('occupant', 'Directory')]);
  await openCompany(page, 'Pixelgarten');
  await choose(page, 'Edit');
  await page.getByLabel('City').fill('');
  await page.getByText('Please fill in all required fields').waitFor();
  assert.ok(await page.getByRole('button', { name: 'Next' }).isDisabled());
  await page.getByLabel('City').fill('Hackney');
  await press(page, 'Next');
  await page.getByRole('checkbox', { name: 'Saturday' }).click();
  await page.getByRole('button', { name: 'Add', exact: true }).first().click();
  await page.getByRole('button', { name: 'Delete' }).nth(1).click(); // the next day doesn't cover it
  await page.getByRole('switch', { name: 'Same hours on all open days' }).click();
  await page.getByText('From', { exact: true }).click();
  await page.locator('input[type=time]').fill('10:30');
  await building.stop();
  await press(page, 'Save');
  await page.getByRole('alert').waitFor();
  assert.equal(await page.getByLabel('City').inputValue(), 'Hackney');
  await building.start();
  await press(page, 'Next');
  assert.ok(await page.getByRole('checkbox', { name: 'Saturday' }).isChecked());
  await press(page, 'Save');
  await page.getByText('18 Brightlane, Hackney').last().waitFor();

  await colleague.getByRole('tab', { name: 'Company' }).click();
  await colleague.getByText('18 Brightlane, Hackney').waitFor();
  await openCompany(colleague, 'Pixelgarten');
  await colleague.getByText('10:30 - 20:00').last().waitFor();
  assert.equal(await colleague.getByText('(Closed)').count(), 1);
  assert.equal(await colleague.getByRole('button', { name: 'More options' }).count(), 0);

  await press(page, 'Back');
  await openCompany(page, 'Aldergate Insurance');
  await page.getByText('Opening hours').waitFor();
  assert.equal(await page.getByRole('button', { name: 'More options' }).count(), 0);
});
