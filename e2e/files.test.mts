import assert from 'node:assert/strict';
import { readFile } from 'node:fs/promises';
import { after, before, test } from 'node:test';
import { type Building, openGallery } from './harness.mts';

let building: Building;
before(async () => {
  building = await openGallery();
});
after(() => building.close());

const open = () => building.openPage({}, '?Files');

test('a document is opened, and one that is lost says so under its name', async () => {
  const page = await open();
  const saving = page.waitForEvent('download');
  await page.getByRole('button', { name: 'House rules.pdf' }).first().click();
  assert.equal((await saving).suggestedFilename(), 'House rules.pdf');
  await page.getByRole('button', { name: 'Lost.docx' }).click();
  await page.getByText('404').waitFor();
});

test('bytes are opened under their name, which leads into no other folder', async () => {
  const page = await open();
  const saving = page.waitForEvent('download');
  await page.getByRole('button', { name: 'Open the invoice' }).click();
  const file = await saving;
  assert.equal(file.suggestedFilename(), '_March_2026.pdf');
  assert.equal(await readFile(await file.path(), 'utf8'), 'An invoice');
});

test('a form takes up to five files, new ones first', async () => {
  const page = await open();
  const tiles = page.getByRole('list').getByRole('listitem');
  const adding = page.getByRole('main').getByRole('button', { name: 'Take a photo' });
  const add = async (...names: string[]) => {
    await adding.click();
    const choosing = page.waitForEvent('filechooser');
    await page.getByRole('button', { name: 'Choose from library' }).click();
    const files = names.map((name) => ({ name, mimeType: 'image/png', buffer: Buffer.from('no picture') }));
    await (await choosing).setFiles(files);
  };
  const names = () => tiles.evaluateAll((items) => items.map((item) => item.getAttribute('aria-label')));

  await add('a.png', 'b.png', 'c.png');
  await tiles.nth(3).waitFor();
  assert.deepEqual(await names(), ['a.png', 'b.png', 'c.png', 'Portrait']);
  await add('d.png', 'e.png');
  await page.getByRole('alertdialog', { name: 'File error' }).getByRole('button').click();
  assert.equal((await names()).length, 4);
  await add('d.png');
  await adding.waitFor({ state: 'detached' });
  await tiles.first().getByRole('button', { name: 'Delete' }).click();
  assert.deepEqual(await names(), ['a.png', 'b.png', 'c.png', 'Portrait']);
});
