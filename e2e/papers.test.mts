import assert from 'node:assert/strict';
import { readFile } from 'node:fs/promises';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { idOf } from '../building-server/building/ids.mts';
import { type Building, menu, openBuilding, openCondo, openService, pageAddress } from './harness.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
});
after(() => building.close());

const residence = idOf('Weaver Court');
const lyon = idOf('Quai Lumière');
const traveller = 'traveller@brightlane.test';

const row = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });
const search = (page: Page, text: string) => page.getByTestId('search-bar-id').last().fill(text);
const goBack = (page: Page) => page.getByRole('button', { name: 'Back' }).last().click();

/** The file that the press saves: its name, and how it begins. */
const save = async (page: Page, name: string | RegExp) => {
  const saving = page.waitForEvent('download');
  await row(page, name).click();
  const file = await saving;
  return [file.suggestedFilename(), (await readFile(await file.path(), 'utf8')).slice(0, 5)];
};

test('useful documents are found by folder and name, and are no longer new once they were read', async () => {
  const page = await openService(building, 'student@brightlane.test', 'Useful documents');
  await row(page, /^First aid kits\s*New$/).click();
  await page.getByText(/^Last update: .* by \w+/).waitFor();
  await page.frameLocator('iframe').getByText('One hangs on each floor').waitFor();
  await goBack(page);
  await row(page, /^First aid kits$/).waitFor();

  await search(page, 'RULES');
  await row(page, /^First aid kits/).waitFor({ state: 'detached' });
  await row(page, /^The courtyard/).waitFor(); // lies in the folder of that name
  assert.deepEqual(await save(page, /^House rules/), ['House rules.pdf', '%PDF-']);
  await row(page, /^First aid kits/).waitFor();
  await row(page, /^House rules$/).waitFor();

  await row(page, 'Filter by').click();
  await page.getByText('All folders').waitFor();
  await page.getByText('Forms', { exact: true }).last().click();
  await page.getByText('No documents in this folder').waitFor();
  assert.equal(await row(page, /^House rules/).count(), 0);

  await page.goto(`${pageAddress}useful-documents/${idOf(`useful In case of fire ${residence}`)}`);
  await page.getByText('1 of 3').waitFor();
  await page.getByRole('img', { name: /Leave by the stairs/ }).waitFor();
  await page.mouse.move(200, 500);
  await page.mouse.wheel(0, 5000);
  await page.getByRole('img', { name: /Fire service/ }).waitFor();
  await page.getByText('3 of 3').waitFor();
  await page.goto(`${pageAddress}useful-documents/gone`);
  await page.getByRole('heading', { name: 'Not found' }).waitFor();
  assert.deepEqual(building.faults, []);
});

test('people find the papers that were filed for them, and what they owe', async () => {
  const page = await openCondo(building, traveller, lyon);
  await menu(page).click();
  await row(page, 'Théo Marchetti').click();
  await row(page, 'Documents').click();
  await page.getByText(/^Amount due: €\d+\.\d\d$/).waitFor();
  await search(page, 'BAIL');
  await row(page, /^Remise des clés/).waitFor({ state: 'detached' });
  assert.deepEqual(await save(page, /^Bail\.pdf/), ['Bail.pdf', '%PDF-']);

  await page.goto(`${pageAddress}profile/documents`);
  await row(page, /^Bail/).waitFor();
  await search(page, 'cles');
  await row(page, /^Bail/).waitFor({ state: 'detached' });
  await row(page, /^Remise des clés/).click();
  await page.getByRole('button', { name: 'Close' }).last().click();
  await search(page, 'quai lumiere');
  assert.deepEqual(await save(page, /^Charges/), ['Charges de l’année.doc', '{\\rtf']);
  assert.deepEqual(building.faults, []);
});
