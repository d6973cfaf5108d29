import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { idOf } from '../building-server/building/ids.mts';
import {
  addPhoto,
  awaitNotifications,
  type Building,
  holdFor,
  openBuilding,
  openService,
  pageAddress,
} from './harness.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
});
after(() => building.close());

const home = idOf('Brightlane House');
const [occupant, traveller, manager] = ['occupant', 'traveller', 'manager'].map((name) => `${name}@brightlane.test`);

const openForum = async (email = '') => {
  const page = await openService(building, email, 'Forum');
  await page.getByText('Running group').waitFor();
  return page;
};

const begin = async (page: Page, kind: 'Post' | 'Poll', text: string) => {
  await page.getByTestId('new-forum-post-button').click();
  await page.getByRole('button', { name: kind, exact: true }).click();
  await writeText(page, text);
};
const writeText = async (page: Page, text: string) => {
  await page.getByTestId('what-to-discuss-button').click();
  const field = page.getByTestId('description-screen-textbox');
  await field.fill(text);
  await page.getByTestId('done-button-id').click();
  await field.waitFor({ state: 'detached' });
};
const publish = (page: Page) => page.getByTestId('post-button').click();

const comment = async (page: Page, text: string) => {
  await page.getByPlaceholder('Write a comment').fill(text);
  await page.getByRole('button', { name: 'Send' }).click();
};
const choose = (page: Page, message: string, action: string) =>
  holdFor(page.getByRole('button', { name: action, exact: true }), page.getByText(message));

test('a post with a photo reaches the others at once, and so do its comments', async () => {
  const [author, reader] = await Promise.all([openForum(occupant), openForum(traveller)]);
  await begin(author, 'Post', 'Whose bicycle is this?');
  await addPhoto(author, 'bicycle.png');
  await publish(author);
  await author.getByRole('heading', { name: 'Post', exact: true }).waitFor();

  await reader.getByText('Whose bicycle is this?').first().click();
  await reader.getByRole('button', { name: 'bicycle.png' }).last().waitFor();
  await addPhoto(reader, 'helmet.png');
  await comment(reader, 'Mine, and the helmet too');
  await author.getByText('Mine, and the helmet too', { exact: true }).waitFor();
  await author.getByRole('button', { name: 'helmet.png' }).waitFor();
  await author.getByText('1 comment', { exact: true }).last().waitFor();

  await comment(reader, 'Thanks');
  await author.getByText('Thanks', { exact: true }).waitFor();
  await choose(reader, 'Thanks', 'Edit');
  await comment(reader, '');
  await author.getByText('Thanks', { exact: true }).waitFor({ state: 'detached' });

  await author.getByRole('button', { name: 'Post options' }).click();
  await author.getByRole('button', { name: 'Edit', exact: true }).click();
  await author.getByTestId('what-to-discuss-button').click();
  const field = author.getByTestId('description-screen-textbox');
  const alert = author.getByRole('alertdialog', { name: 'Changes not saved' });
  await field.fill('Found its owner');
  await author.getByRole('button', { name: 'Close' }).last().click();
  await alert.getByRole('button', { name: 'Keep editing' }).click();
  await field.getByText('Found its owner').waitFor();
  await author.goBack();
  await alert.getByRole('button', { name: 'Discard' }).click();
  await field.waitFor({ state: 'detached' });
  await writeText(author, 'Whose blue bicycle is this?');
  await publish(author);
  await reader.getByText('Whose blue bicycle is this?').last().waitFor();

  await author.getByRole('button', { name: 'Post options' }).click();
  await author.getByRole('button', { name: 'Delete', exact: true }).click();
  await author.getByRole('alertdialog').getByRole('button', { name: 'Delete' }).click();
  await reader.getByRole('heading', { name: 'Not found' }).waitFor();
  await author.getByText('Whose blue bicycle is this?').waitFor({ state: 'detached' });
  assert.deepEqual(building.faults, []);
});

test('people vote in a poll, add an option, and see who chose what, until it ends', async () => {
  const [author, voter] = await Promise.all([openForum(occupant), openForum(traveller)]);
  await begin(author, 'Poll', 'Where shall we have lunch?');
  await author.getByLabel('Option 1').fill('Canteen');
  await author.getByLabel('Option 2').fill('Canteen');
  await author.getByText('This option is already there').waitFor();
  await author
    .getByTestId('post-button')
    .and(author.getByRole('button', { disabled: true }))
    .waitFor();
  await author.getByLabel('Option 2').fill('Terrace');
  await author.getByRole('switch', { name: 'Let others add options' }).click();
  await publish(author);

  await voter.getByText('Where shall we have lunch?').first().click();
  await voter.getByRole('heading', { name: 'Poll', exact: true }).waitFor();
  await voter.getByRole('checkbox', { name: 'Terrace' }).last().click();
  await author.getByRole('button', { name: 'Terrace, 1 vote' }).last().waitFor();
  const field = voter.getByPlaceholder('Add option(s)').last();
  await field.fill('Kitchen');
  await voter.getByPlaceholder('Write a comment').waitFor({ state: 'detached' });
  await field.press('Enter');
  await author.getByRole('button', { name: 'Kitchen, 0 votes' }).last().waitFor();
  await author.getByRole('button', { name: 'Terrace, 1 vote' }).last().click();
  await author.getByText('Théo Marchetti').last().waitFor();
  await author.getByRole('tab', { name: 'Canteen' }).click();
  await author.getByText('No votes yet').first().waitFor();

  await voter.getByRole('button', { name: 'Back' }).click();
  await voter.getByTestId('search-bar-id').first().fill('entrance hall');
  await voter.getByRole('button', { name: /^An olive tree, / }).waitFor();
  assert.equal(await voter.getByRole('checkbox', { name: 'An olive tree' }).count(), 0, 'the poll has ended');
  assert.deepEqual(building.faults, []);
});

test('managers pin another post, write for one group, and keep everything when the server is gone', async () => {
  const [desk, reader] = await Promise.all([openForum(manager), openForum(traveller)]);
  const pins = (name: string) => desk.getByRole('button', { name, exact: true });
  const former = await pins('Unpin the post').elementHandle();
  await pins('Pin the post').first().click();
  await desk.waitForFunction((pin) => !pin?.isConnected || pin.ariaLabel === 'Pin the post', former);
  await pins('Unpin the post').waitFor(); // only one

  await begin(desk, 'Post', 'The pump is back');
  await desk.getByTestId('visible-to-label').click();
  await desk.getByText('Garden club', { exact: true }).click();
  await desk.getByRole('button', { name: 'Done' }).click();
  await building.stop();
  await publish(desk);
  const alert = desk.getByRole('alertdialog', { name: 'Not sent' });
  await alert.getByRole('button').click();
  await building.start();
  await desk.getByText('The pump is back').waitFor();
  await publish(desk);
  await desk.getByRole('heading', { name: 'Post', exact: true }).waitFor();
  await reader.waitForTimeout(1000);
  assert.equal(await reader.getByText('The pump is back').count(), 0);
});

test('a post opens from its notification and its link, and no longer waits for its reader', async () => {
  const page = await awaitNotifications(building, `${occupant}`);
  const { ask } = await building.actAs(`${manager}`);
  const write = 'mutation ($in: [ID!]!) { createForumPost(condoList: $in, post: { message: "Cake!" }) { _id } }';
  const { createForumPost } = await ask<{ createForumPost: { _id: string }[] }>(write, { in: [home] });
  await page.getByRole('button', { name: /Marion: Cake!/ }).click();
  await page.getByRole('heading', { name: 'Post', exact: true }).waitFor();

  await page.goto(`${pageAddress}forum/${createForumPost[0]?._id}`);
  await page.getByText('Cake!').waitFor();
  await page.getByRole('button', { name: 'Back' }).click();
  const tab = page.getByTestId('forum-feed-tab');
  const before = Number(await tab.getByText(/^\d+$/).innerText());
  await page.getByText('A grey umbrella').click();
  await page.getByPlaceholder('Write a comment').waitFor();
  await page.getByRole('button', { name: 'Back' }).click();
  await tab.getByText(`${before - 1}`).waitFor();

  await page.goto(`${pageAddress}forum/gone`);
  await page.getByRole('heading', { name: 'Not found' }).waitFor();
});
