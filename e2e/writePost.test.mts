import assert from 'node:assert/strict';
import { join } from 'node:path';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { idOf } from '../building-server/building/ids.mts';
import { type Building, openBuilding, openSignedIn, pressLast } from './harness.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
});
after(() => building.close());

const openFeed = async (name: string) => {
  const page = await openSignedIn(building, `${name}@brightlane.test`);
  await posts(page).first().waitFor();
  return page;
};
const posts = (page: Page) => page.getByTestId(/^post\.\w{10,}/);
const post = (page: Page, text: string) => posts(page).filter({ hasText: text });
const press = (page: Page, name: string) => pressLast(page.getByRole('button', { name, exact: true }));

/** The text of the form that is open. */
const field = (page: Page) => page.frameLocator('iframe').getByRole('textbox');
const begin = async (page: Page, text: string) => {
  await page.getByTestId('feed.create').click();
  await field(page).click();
  await page.keyboard.type(text);
};
/** The button that ends the work on the screen on top. */
const finish = (page: Page) => page.getByTestId('done-button-id').last().click();
const act = async (page: Page, text: string, action: string) => {
  await post(page, text).getByTestId('post.more').click();
  await press(page, action);
};

const pictures = join(import.meta.dirname, '../building-server/building/pictures');
const choosePhotos = async (page: Page, names: string[]) => {
  await press(page, 'Add a photo');
  const choosing = page.waitForEvent('filechooser');
  await press(page, 'Choose from library');
  await (await choosing).setFiles(names.map((name) => join(pictures, name)));
};
const photos = (page: Page) => page.getByRole('button', { name: /^Delete, .*\.webp$/ });

const addPoll = async (page: Page, options: string[]) => {
  await press(page, 'Add a poll');
  for (const [place, option] of options.entries()) {
    if (place > 1) await press(page, '+ Add an option');
    await page.getByLabel(`Option ${place + 1}`, { exact: true }).fill(option);
  }
  await finish(page);
  await page.getByLabel('Option 1', { exact: true }).waitFor({ state: 'detached' });
};

test('a post with everything is previewed and published; others vote and react, and its author changes it', async () => {
  const [author, reader] = await Promise.all([openFeed('occupant'), openFeed('traveller')]);
  await begin(author, 'Breakfast ');
  await press(author, 'Bold');
  await author.getByRole('button', { name: 'Bold', pressed: true }).waitFor();
  await author.keyboard.type('on Friday');
  await press(author, 'Bold');
  await author.getByRole('button', { name: 'Bold', pressed: false }).waitFor();
  await author.keyboard.type(' #roo');
  const suggested = author.getByRole('button', { name: /^#roo/ }).first();
  const hashtag = await suggested.innerText();
  await suggested.click();
  await choosePhotos(author, ['cake.webp', 'terrace.webp']);
  await photos(author).nth(1).waitFor();
  await choosePhotos(author, ['desk.webp', 'keys.webp', 'quay.webp', 'yoga.webp']);
  await author.getByRole('alertdialog', { name: 'Too many photos' }).getByRole('button').click();
  assert.equal(await photos(author).count(), 2);
  await addPoll(author, ['Croissants', 'Porridge', '', 'Eggs']);

  await press(author, 'Preview');
  await author.getByRole('heading', { name: 'Preview', exact: true }).waitFor();
  await author.getByText('on Friday', { exact: true }).last().waitFor();
  await finish(author);
  const published = posts(author).first();
  await published.getByText(hashtag).waitFor();
  await published.getByRole('checkbox', { name: 'Eggs' }).waitFor();
  assert.equal(await published.getByRole('checkbox').count(), 3);

  await reader.reload();
  const read = post(reader, 'on Friday');
  await read.getByRole('checkbox', { name: 'Eggs' }).click();
  await read.getByText('1 vote', { exact: true }).waitFor();
  await read.getByRole('button', { name: 'Like', exact: true }).click();

  await published.getByText('on Friday').click();
  await author.getByPlaceholder('Write a comment').waitFor();
  await author.getByTestId('post.more').last().click();
  await press(author, 'Edit');
  await author.getByText('This poll can no longer be edited').waitFor();
  await field(author).getByText('Breakfast').click();
  await author.keyboard.press('Control+End');
  await author.keyboard.type('at nine');
  await finish(author);
  await field(author).waitFor({ state: 'detached' });
  await press(author, 'Back');
  await published.getByText('at nine').waitFor();
  await reader.reload();
  await read.getByText('at nine').waitFor();
  await read.getByText('1 vote', { exact: true }).waitFor();

  await act(author, 'on Friday', 'Delete');
  await author.getByRole('alertdialog').getByRole('button', { name: 'Delete' }).click();
  await post(author, 'on Friday').waitFor({ state: 'detached' });
  assert.deepEqual(building.faults, []);
});

test('a link in the text gets a card, from which readers open it', async () => {
  const page = await openFeed('occupant');
  await begin(page, 'See https://garden.example/spring-planting ');
  const link = { name: 'spring planting, on garden.example' };
  await page.getByRole('link', link).waitFor();

  const isSlow = Promise.withResolvers<void>();
  await page.route(/graphql/, async (route) => {
    if (route.request().postData()?.includes('createKesuPost')) await isSlow.promise;
    await route.continue();
  });
  await finish(page);
  await page.locator('[data-testid=done-button-id]:disabled').waitFor();
  await page.goBack();
  await page.waitForTimeout(500);
  assert.equal(await page.getByRole('alertdialog').count(), 0, 'what is being sent can’t be discarded');
  isSlow.resolve();

  await field(page).waitFor({ state: 'detached' });
  const opened = page.waitForEvent('popup');
  await posts(page).first().getByRole('link', link).click();
  await opened;
});

test('an announcement is planned for two buildings, and read there once it is out', async () => {
  const [manager, here, there] = await Promise.all(['manager', 'occupant', 'everything'].map(openFeed));
  assert.ok(manager && here && there);
  const seen = async () => {
    await Promise.all([here.reload(), there.reload()]);
    await Promise.all([posts(here).first().waitFor(), posts(there).first().waitFor()]);
    return [await post(here, 'Lift repair').count(), await post(there, 'Lift repair').count()];
  };
  await begin(manager, 'It rests on Monday');
  await manager.getByRole('switch', { name: 'Announcement' }).click();
  await finish(manager);
  await manager.getByText('Please enter a title').waitFor();
  await manager.getByPlaceholder('Announcement title').fill('Lift repair');
  await manager.getByRole('button', { name: /^Post in/ }).click();
  await press(manager, 'Select all');
  await press(manager, 'Confirm');
  await press(manager, 'More options');
  await manager.getByRole('switch', { name: 'Schedule the post' }).click();
  await manager.getByRole('button', { name: /^Date & time/ }).click();
  const tomorrow = new Date(Date.now() + 86_400_000).toISOString().slice(0, 10);
  await manager.getByLabel('Date & time').fill(`${tomorrow}T10:15`);
  await finish(manager);
  await manager.getByRole('button', { name: /^Date & time.*10:15$/ }).waitFor();
  await finish(manager);
  await field(manager).waitFor({ state: 'detached' });
  assert.deepEqual(await seen(), [0, 0]);

  await press(manager, 'Scheduled posts');
  await post(manager, 'Lift repair')
    .getByText(/10:15$/)
    .waitFor();
  await act(manager, 'Lift repair', 'Edit');
  await manager.getByRole('switch', { name: 'Schedule the post' }).click();
  await finish(manager);
  await post(manager, 'Fire drill').waitFor(); // all posts are listed again
  assert.deepEqual(await seen(), [1, 1]);

  await act(manager, 'Lift repair', 'Pin the post');
  await posts(manager).first().getByText('Lift repair').waitFor();
  assert.deepEqual(building.faults, []);
});

test('a post that two people change at once keeps what both have changed', async () => {
  const page = await openFeed('manager');
  await begin(page, 'Bring lights');
  await page.getByRole('switch', { name: 'Announcement' }).click();
  await page.getByPlaceholder('Announcement title').fill('Bike day');
  await finish(page);
  await post(page, 'Bike day').waitFor();
  const postId = (await post(page, 'Bike day').getAttribute('data-testid'))?.replace('post.', '');
  await act(page, 'Bike day', 'Edit');
  await field(page).getByText('Bring lights').click();
  await page.keyboard.press('Control+End');
  await page.keyboard.type(' and bells');

  const { ask } = await building.actAs('manager@brightlane.test');
  const condoId = idOf('Brightlane House');
  const { found } = await ask<{ found: { message: string } }>(
    `query ($postId: String!, $condoId: String!) {
      found: getKesuPost(postId: $postId, condoId: $condoId) { message }
    }`,
    { postId, condoId },
  );
  const change = (title: string, message = found.message) =>
    ask(
      `mutation ($postId: String!, $condoId: String!, $condoList: [ID!]!, $newPostData: KesuPostInput!) {
      editKesuPost(postId: $postId, condoId: $condoId, condoList: $condoList, newPostData: $newPostData) { _id }
    }`,
      { postId, condoId, condoList: [condoId], newPostData: { message, announcement: { title } } },
    );
  await change('Cycling day');
  await finish(page);
  await post(page, 'Cycling day').getByText('lights and bells').waitFor();

  // So does one whose text is older than the editor.
  await change('Cycling day', 'Bring **lamps**');
  await page.reload();
  await act(page, 'Cycling day', 'Edit');
  await field(page).getByText('lamps').waitFor();
  await page.getByPlaceholder('Announcement title').fill('Bike day');
  await change('Cycling day', 'Bring **lanterns**');
  await finish(page);
  await post(page, 'Bike day').getByText('lanterns').waitFor();
});

test('the field takes a press while it loads; when the server is gone, the form says so and keeps everything', async () => {
  const page = await openFeed('traveller');
  const pressed = Promise.withResolvers<void>();
  await page.route(/\/page-\w+\.js/, async (route) => {
    await pressed.promise;
    await route.continue();
  });
  await page.getByTestId('feed.create').click();
  await page.getByRole('heading', { name: 'Create a post' }).waitFor();
  await page.getByRole('progressbar').last().click();
  pressed.resolve();
  await page.getByRole('button', { name: 'Bold' }).waitFor();
  await page.keyboard.type('The pump is back');
  await choosePhotos(page, ['bicycles.webp']);
  await photos(page).waitFor();
  await addPoll(page, ['At last', 'What pump?']);
  await building.stop();
  await finish(page);
  await page.getByRole('alertdialog', { name: 'File error' }).getByRole('button').click();
  await page.getByRole('alert').waitFor();
  await building.start();
  await field(page).getByText('The pump is back').waitFor();
  await photos(page).waitFor();
  await page.getByRole('checkbox', { name: 'What pump?' }).waitFor();
  await finish(page);
  await posts(page).first().getByText('The pump is back').waitFor();

  await begin(page, 'Never mind');
  await press(page, 'Close');
  await page.getByRole('alertdialog').getByRole('button', { name: 'Keep editing' }).click();
  await field(page).getByText('Never mind').waitFor();
  await page.goBack();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Discard' }).click();
  await field(page).waitFor({ state: 'detached' });
});
