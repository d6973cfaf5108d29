import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { idOf } from '../building-server/building/ids.mts';
import { addPhoto, awaitNotifications, type Building, openBuilding, openService, startIn } from './harness.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
});
after(() => building.close());

const [manager, reader] = ['manager', 'traveller'].map((name) => `${name}@brightlane.test`);

/** In London the menu has the feed in place of the news. */
const openNews = async (email = '', condo = 'Quai Lumière') => {
  await startIn(building, email, idOf(condo));
  const page = await openService(building, email, 'News');
  await page.getByTestId('information-title-id').first().waitFor();
  return page;
};

const fill = async (page: Page, title: string, description: string) => {
  await page.getByLabel('Title').fill(title);
  await page.getByRole('button', { name: 'Description' }).click();
  const field = page.getByTestId('description-screen-textbox');
  await field.fill(description);
  await page.getByTestId('done-button-id').click();
  await field.waitFor({ state: 'detached' });
};
/** Adds them to the chosen ones, or takes them away. */
const chooseCondos = async (page: Page, ...names: string[]) => {
  await page.getByTestId('building-button-id').click();
  for (const name of names) await page.getByText(name).last().click();
  await page.getByRole('button', { name: 'Close' }).last().click();
};
const card = (page: Page, title: string) => page.getByTestId('information-title-id').filter({ hasText: title });
const publish = (page: Page) => page.getByTestId('post-button-id').click();
const back = (page: Page) => page.getByRole('button', { name: 'Back' }).click();

test('news with a photo reach two buildings at once, and stand above the others while they are pinned', async () => {
  const [desk, lyon, manchester] = await Promise.all([
    openNews(manager),
    openNews(reader),
    openNews('portfolio@brightlane.test', 'Canal Yard'),
  ]);
  await desk.getByTestId('plus-button-id').click();
  assert.ok(await desk.getByTestId('post-button-id').isDisabled());
  await fill(desk, 'Snow on the roof', 'Please keep off the **terrace**.');
  await addPhoto(desk, 'snow.png');
  await chooseCondos(desk, 'Canal Yard');
  await desk.getByText(/^2 building/).waitFor();
  await publish(desk);
  await desk.getByRole('heading', { name: 'Snow on the roof' }).waitFor();

  await card(manchester, 'Snow on the roof').waitFor();
  await card(lyon, 'Snow on the roof').click();
  await lyon.getByRole('button', { name: 'snow.png' }).last().waitFor();
  await back(lyon);

  await back(desk);
  assert.notEqual(await desk.getByTestId('information-title-id').first().textContent(), 'Snow on the roof');
  await desk.getByRole('button', { name: 'Unpin the post' }).first().click();
  await lyon.getByRole('img', { name: 'Pinned' }).waitFor({ state: 'detached' });
  await card(lyon, 'Snow on the roof').and(lyon.getByTestId('information-title-id').first()).waitFor();
  assert.deepEqual(building.faults, []);
});

test('news for a group reach its people only, also after a typo is mended', async () => {
  const [member, other] = await Promise.all(
    ['colleague', 'occupant'].map((name) => awaitNotifications(building, `${name}@brightlane.test`)),
  );
  const desk = await openNews(manager);
  await desk.getByTestId('plus-button-id').click();
  await chooseCondos(desk, 'Quai Lumière', 'Brightlane House');
  await fill(desk, 'Tulps', 'Help yourself.');
  await desk.getByTestId('visible-to-label').click();
  await desk.getByText('Garden club').click();
  await desk.getByRole('button', { name: 'Done' }).click();
  await publish(desk);
  await member?.getByRole('button', { name: /Tulps/ }).click();
  await member?.getByRole('heading', { name: 'Tulps' }).waitFor();

  await desk.getByRole('button', { name: 'News options' }).click();
  await desk.getByRole('button', { name: 'Edit', exact: true }).click();
  await desk.getByText('Garden club').waitFor();
  await desk.getByLabel('Title').fill('Tulips');
  await publish(desk);
  await member?.getByRole('heading', { name: 'Tulips' }).waitFor();
  assert.equal(await other?.getByText(/Tuli?ps/).count(), 0);

  await desk.getByRole('button', { name: 'News options' }).click();
  await desk.getByRole('button', { name: 'Delete', exact: true }).click();
  await desk.getByRole('alertdialog').getByRole('button', { name: 'Delete' }).click();
  await member?.getByRole('heading', { name: 'Not found' }).waitFor();
  await desk.getByTestId('plus-button-id').waitFor();
  assert.deepEqual(building.faults, []);
});

test('when the server is gone, the editor says so and keeps everything', async () => {
  const desk = await openNews(manager);
  await desk.getByTestId('plus-button-id').click();
  await fill(desk, 'No water on Sunday', 'From 8 to 10.');
  await building.stop();
  await publish(desk);
  await desk.getByRole('alertdialog', { name: 'Not sent' }).getByRole('button').click();
  const notice = desk.getByRole('status').getByText('No connection');
  await notice.waitFor();
  await building.start();
  await notice.waitFor({ state: 'detached' });
  assert.equal(await desk.getByLabel('Title').inputValue(), 'No water on Sunday');
  await publish(desk);
  await desk.getByRole('heading', { name: 'News details' }).waitFor();
});
