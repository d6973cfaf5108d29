import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { idOf } from '../building-server/building/ids.mts';
import { type Building, menu, openBuilding, openSignedIn } from './harness.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
});
after(() => building.close());

const home = idOf('Brightlane House');

const writePost = async (email: string, message: string) => {
  const { ask } = await building.actAs(email);
  const query = `mutation ($condoList: [ID!]!, $post: KesuPostInput!) {
    createKesuPost(condoList: $condoList, post: $post) { _id }
  }`;
  const { createKesuPost } = await ask<{ createKesuPost: { _id: string }[] }>(query, {
    condoList: [home],
    post: { message },
  });
  return createKesuPost[0]?._id ?? assert.fail('no post');
};

/** As the editor stores it: the hashtag is marked in the text. */
const withTag = (text: string, hashtag: string) =>
  JSON.stringify({ ops: [{ insert: text }, { insert: `#${hashtag}`, attributes: { hashtag } }, { insert: '\n' }] });

const openFeed = async (email: string) => {
  const page = await openSignedIn(building, email);
  await firstPost(page).waitFor();
  return page;
};
const posts = (page: Page) => page.getByTestId(/^post\.\w{10,}/);
const firstPost = (page: Page) => posts(page).first();

/** Scrolls on until so many posts have passed, or no further one has come for twenty seconds. */
const countPosts = async (page: Page, expected: number) => {
  const seen = new Set<string | null>();
  let [count, latest] = [0, Date.now()];
  await firstPost(page).hover();
  while (seen.size < expected && Date.now() < latest + 20_000) {
    for (const id of await posts(page).evaluateAll((all) => all.map((one) => one.getAttribute('data-testid')))) {
      seen.add(id);
    }
    if (seen.size > count) [count, latest] = [seen.size, Date.now()];
    await page.mouse.wheel(0, 600);
    await page.waitForTimeout(50);
  }
  return seen.size;
};

test('who is signed in reads posts at once, to the last one, and finds some again', async () => {
  const [email, author] = ['occupant@brightlane.test', 'traveller@brightlane.test'];
  const ducks = await writePost(author, withTag('Who feeds them at weekends? ', 'ducks'));
  await writePost(email, withTag('Seven of them on the canal this morning. ', 'ducks'));
  const page = await openFeed(email);
  await page.reload();
  await page.getByText('Seven of them').waitFor();

  const { ask } = await building.actAs(email);
  const list = `{ kesuPostList(condoId: "${home}", pageSize: 500) { page { items { _id } } } }`;
  const { kesuPostList } = await ask<{ kesuPostList: { page: { items: object[] } } }>(list);
  const { length } = kesuPostList.page.items;
  assert.equal(await countPosts(page, length), length);

  await page.getByRole('button', { name: 'Filter the posts' }).click();
  await page.getByRole('radio', { name: 'My posts' }).click();
  await page.getByText('Seven of them').waitFor();
  await page.getByText('Who feeds them').waitFor({ state: 'detached' });
  await page.getByRole('button', { name: 'Filter the posts' }).click();
  await page.getByRole('radio', { name: 'All posts' }).click();

  await page.getByRole('button', { name: 'Search', exact: true }).click();
  const field = page.getByRole('searchbox');
  await field.fill('WEEKENDS');
  await page.getByText('Seven of them').waitFor({ state: 'detached' });
  await page.getByText('#ducks').first().click();
  await page.getByText('Seven of them').waitFor();
  assert.equal(await field.inputValue(), '#ducks');

  const found = page.getByTestId(`post.${ducks}`);
  await found.getByTestId('post.more').click();
  await page.getByRole('button', { name: 'Report', exact: true }).click();
  await page.getByRole('button', { name: 'Send' }).click();
  await found.waitFor({ state: 'detached' });
  await page.getByText('Seven of them').waitFor();
});

test('a deletion that is refused brings the post back', async () => {
  const email = 'traveller@brightlane.test';
  const post = await writePost(email, 'My umbrella is gone');
  const page = await openFeed(email);
  const card = page.getByTestId(`post.${post}`);
  const remove = async () => {
    await card.getByTestId('post.more').click();
    await page.getByRole('button', { name: 'Delete', exact: true }).click();
    await page.getByRole('button', { name: 'Delete', exact: true }).last().click();
  };
  await page.route(/graphql/, async (route) => {
    if (!route.request().postData()?.includes('DeleteKesuPost')) return route.fallback();
    await route.fulfill({ json: { data: { deleteKesuPost: false } } });
  });
  await remove();
  await page.getByText('An error has occurred').waitFor();
  await card.waitFor();
  await page.unroute(/graphql/);
  await remove();
  await card.waitFor({ state: 'detached' });
});

test('each building has its own home, with or without a top bar', async () => {
  const page = await openFeed('manager@brightlane.test');
  const title = page.getByRole('heading', { name: 'Overview', exact: true });
  await title.waitFor({ state: 'detached' });
  const choose = async (from: string, to: string) => {
    await menu(page).click();
    await page.getByRole('button', { name: from }).click();
    await page.getByRole('button', { name: to }).click();
    await page.getByRole('button', { name: to }).waitFor();
  };
  const changeTo = async (from: string, to: string) => {
    await choose(from, to);
    await page.getByRole('tab').first().click();
  };
  await changeTo('Brightlane House', 'Canal Yard');
  await title.waitFor();
  await changeTo('Canal Yard', 'Brightlane House');
  await firstPost(page).waitFor();
  await title.waitFor({ state: 'detached' });

  // The tab that the posts had is still there to go back to.
  await choose('Brightlane House', 'Canal Yard');
  await page.goBack();
  await title.waitFor();
  await page.getByText('To approve').first().waitFor();
});

test('a notification opens the list of the new neighbours', async () => {
  const page = await openFeed('occupant@brightlane.test');
  const data = { type: 'feed', path: 'multiUser', condoId: home, date: Date.now() };
  await page.evaluate((notification) => {
    dispatchEvent(new CustomEvent('push', { detail: { data: notification, isOpened: true } }));
  }, data);
  await page.getByRole('heading', { name: 'New users' }).waitFor();
  await page
    .getByText(/has joined the building$/)
    .first()
    .waitFor();
});

test('whose access is still being prepared can sign out', async () => {
  const page = await openSignedIn(building, 'newcomer@brightlane.test');
  await page.getByRole('button', { name: 'Log out' }).click();
  await page.getByRole('button', { name: 'Log in' }).waitFor();
});
