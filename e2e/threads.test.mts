import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { type Building, holdFor, openGallery } from './harness.mts';

let building: Building;
before(async () => {
  building = await openGallery();
});
after(() => building.close());

const open = async (user: string) => {
  const page = await building.openPage({ viewport: { width: 390, height: 1100 } }, `?Threads#${user}`);
  await page.getByPlaceholder('Write a comment').waitFor();
  return page;
};

const dot = Buffer.from(
  'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==',
  'base64',
);

const addPhoto = async (page: Page, name: string, buffer = dot) => {
  await page.getByRole('button', { name: 'Add a photo' }).first().click();
  const choosing = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: 'Choose from library' }).click();
  await (await choosing).setFiles({ name, mimeType: 'image/png', buffer });
  await page.getByRole('listitem', { name }).waitFor();
};

const write = async (page: Page, text: string) => {
  await page.getByPlaceholder('Write a comment').fill(text);
  await page.getByRole('button', { name: 'Send' }).first().click();
};

const choose = async (page: Page, message: string, action: string) => {
  await holdFor(page.getByRole('button', { name: action }), page.getByText(message));
};

test('a comment with a photo is seen live by another, edited, reported and deleted', async () => {
  const [author, reader] = await Promise.all([open('occupant'), open('traveller')]);
  await addPhoto(author, 'bicycles.png');
  await write(author, 'A rack by the gate?');
  await reader.getByText('A rack by the gate?').waitFor();
  const photo = reader.getByRole('button', { name: 'bicycles.png' });
  await photo.and(reader.locator('[aria-busy=false]')).click();
  await reader.getByRole('img', { name: 'bicycles.png' }).waitFor();
  await reader.getByRole('button', { name: 'Close' }).last().click();
  assert.equal(await reader.getByText('edited 2').count(), 0);

  await choose(author, 'A rack by the gate?', 'Edit');
  await author.getByRole('dialog').waitFor({ state: 'detached' });
  await author.locator('[placeholder="Write a comment"]:focus').waitFor();
  await write(author, 'Two racks by the gate?');
  await reader.getByText('Two racks by the gate?').waitFor();
  await reader.getByText(/^edited \d/).waitFor();
  assert.equal(await photo.count(), 1, 'the photo stays');

  await choose(reader, 'Two racks by the gate?', 'Report');
  await reader.getByPlaceholder('Add details').fill('Not there, please');
  const send = reader.getByRole('button', { name: 'Send' }).last();
  await reader.route(/graphql/, (request) => request.fulfill({ json: [{ errors: [{}] }] }), { times: 1 });
  await send.click();
  await reader.getByText('An error has occurred').waitFor();
  await send.click();
  await reader.getByRole('alertdialog', { name: 'Post reported' }).getByRole('button').click();
  await reader.getByText('Two racks by the gate?').waitFor({ state: 'detached' });

  await write(author, 'Never mind');
  await reader.getByText('Never mind').waitFor();
  await author.getByRole('article').filter({ hasText: 'Never mind' }).press('Enter');
  await author.getByRole('dialog', { name: 'Options' }).getByRole('button', { name: 'Delete' }).click();
  await reader.getByText('Never mind').waitFor({ state: 'detached' });
  await author.getByText('Two racks by the gate?').waitFor();
  assert.deepEqual(building.faults, []);
});

test('the others of a conversation see who is writing, until the message is there', async () => {
  const [writer, reader] = await Promise.all([open('occupant'), open('traveller')]);
  await writer.getByPlaceholder('Write a message').pressSequentially('On my way');
  const notice = reader.getByText('is typing...');
  await notice.waitFor();
  await writer.getByRole('button', { name: 'Send' }).last().click();
  await reader.getByText('On my way').waitFor();
  await notice.waitFor({ state: 'detached' });
});

test('an upload that breaks off is told by name, and gives the message back', async () => {
  const page = await open('occupant');
  const network = await page.context().newCDPSession(page);
  const uploadThroughput = 100_000;
  await network.send('Network.emulateNetworkConditions', {
    offline: false,
    latency: 0,
    downloadThroughput: -1,
    uploadThroughput,
  });
  await addPhoto(page, 'holiday.png', Buffer.concat([dot, Buffer.alloc(10 * uploadThroughput)]));
  await write(page, 'Greetings from the sea');
  await page.getByRole('progressbar').waitFor();
  await building.stop();
  const alert = page.getByRole('alertdialog', { name: 'File error' });
  await alert.getByText('holiday.png').waitFor();
  await alert.getByRole('button').click();
  await building.start();
  await page.getByRole('listitem', { name: 'holiday.png' }).waitFor();
  assert.equal(await page.getByPlaceholder('Write a comment').inputValue(), 'Greetings from the sea');
});
