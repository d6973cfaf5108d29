import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { idOf } from '../building-server/building/ids.mts';
import {
  awaitNotifications,
  type Building,
  holdFor,
  menu,
  openBuilding,
  openSignedIn,
  pageAddress,
  waitUntil,
} from './harness.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
});
after(() => building.close());

const condoId = idOf('Brightlane House');
const [occupant, colleague] = ['occupant', 'colleague'].map((name) => `${name}@brightlane.test`);

const publish = async (email = '', message = '', place = condoId) => {
  const { ask } = await building.actAs(email);
  const query = `mutation ($condoList: [ID!]!, $post: KesuPostInput!) {
    posts: createKesuPost(condoList: $condoList, post: $post) { _id }
  }`;
  const { posts } = await ask<{ posts: { _id: string }[] }>(query, { condoList: [place], post: { message } });
  return posts[0]?._id ?? assert.fail('no post');
};

const comment = async (email = '', postId = '', text = '') => {
  const { ask } = await building.actAs(email);
  const query = `mutation ($postId: String!, $text: String!, $condoId: String) {
    addComment(module: "kesu", channel: "public", postId: $postId, text: $text, condoId: $condoId) { _id }
  }`;
  await ask(query, { postId, text, condoId });
};

const signIn = async (email = '') => {
  const page = await openSignedIn(building, email);
  await menu(page).waitFor();
  return page;
};
const follow = (page: Page, postId: string) => page.goto(`${pageAddress}feed?id=${postId}`);

const field = (page: Page) => page.getByPlaceholder('Write a comment');
const send = (page: Page) => page.getByRole('button', { name: 'Send' }).click();
const sendAgain = async (page: Page) => {
  await page.waitForTimeout(200); // presses that follow each other faster than people read are one
  await send(page);
};
const choose = async (page: Page, text: string, action: string) => {
  await holdFor(page.getByRole('button', { name: action, exact: true }), page.getByText(text));
};
const confirm = (page: Page, name: string) => page.getByRole('alertdialog').getByRole('button', { name }).click();

/** The server refuses the operation the next time. */
const refuseOnce = async (page: Page, operation: string) => {
  let isDue = true;
  await page.route(/graphql/, (route) => {
    const asked = route.request().postDataJSON() as { operationName: string }[];
    if (!isDue || !asked.some(({ operationName }) => operationName === operation)) return route.fallback();
    isDue = false;
    return route.fulfill({ json: asked.map(() => ({ errors: [{ message: 'Not now' }] })) });
  });
};

test('a comment is written, mended and deleted, and a refusal loses nothing', async () => {
  const postId = await publish(colleague, 'Who has seen my umbrella?');
  const page = await signIn(occupant);
  await follow(page, postId);

  await refuseOnce(page, 'addComment');
  await field(page).fill('In the canteen');
  await send(page);
  await confirm(page, 'OK');
  assert.equal(await field(page).inputValue(), 'In the canteen');
  await sendAgain(page);
  const written = page.getByRole('article').filter({ hasText: 'In the canteen' });
  await written.waitFor();
  assert.equal(await field(page).inputValue(), '');

  await choose(page, 'In the canteen', 'Edit');
  await refuseOnce(page, 'editComment');
  await field(page).fill('In the lobby');
  await send(page);
  await confirm(page, 'OK');
  await sendAgain(page);
  const mended = page.getByRole('article').filter({ hasText: 'In the lobby' });
  await mended.getByText('(edited)').waitFor();
  assert.equal(await written.count(), 0, 'the second try mends the same comment');

  await refuseOnce(page, 'deleteComment');
  await choose(page, 'In the lobby', 'Delete');
  await confirm(page, 'Delete');
  await page.getByText('Not now').waitFor();
  await choose(page, 'In the lobby', 'Delete');
  await confirm(page, 'Delete');
  await page.getByText('Comment deleted').waitFor();
  await page.getByText('0 comment').last().waitFor();
});

test('in a long thread, a new comment comes into sight', async () => {
  const postId = await publish(colleague, 'What shall we plant on the terrace?');
  for (let number = 1; number <= 25; number++) await comment(colleague, postId, `Idea ${number}`);
  const page = await signIn(occupant);
  await follow(page, postId);
  await page.getByText('Idea 6').waitFor();
  await field(page).fill('Rhubarb');
  await send(page);
  const newest = page.getByRole('article').getByText('Rhubarb');
  await newest.waitFor();
  await waitUntil(async () => {
    const [place, input] = await Promise.all([newest.boundingBox(), field(page).boundingBox()]);
    return Boolean(place && input && place.y > 0 && place.y + place.height < input.y);
  }, 'it stands above the input');
});

test('a notification opens the post; its author deletes it, and then its link finds nothing', async () => {
  const postId = await publish(occupant, 'My bicycle is for sale');
  const page = await awaitNotifications(building, `${occupant}`);
  await comment(colleague, postId, 'How much is it?');
  await page.getByRole('button', { name: /How much is it\?/ }).click();
  await page.getByRole('article').getByText('How much is it?').waitFor();

  const more = page.getByRole('button', { name: 'More options' });
  await more.last().click();
  await page.getByRole('button', { name: 'Delete', exact: true }).click();
  await confirm(page, 'Delete');
  await field(page).waitFor({ state: 'detached' });
  await page.getByTestId(`post.${postId}`).waitFor({ state: 'detached' });
  await follow(page, postId);
  await page.getByRole('heading', { name: 'Not found' }).waitFor();
});

test("a link finds the post in whichever of the reader's buildings it stands, where its author changes it", async () => {
  const manager = 'manager@brightlane.test';
  const postId = await publish(manager, 'The slide is open', idOf('Showcase House'));
  const page = await signIn(manager);
  await page
    .getByTestId(/^post\.\w{10,}/)
    .first()
    .waitFor();
  await follow(page, postId);
  await page.getByText('The slide is open').waitFor();

  await page.getByTestId('post.more').last().click();
  await page.getByRole('button', { name: 'Edit', exact: true }).click();
  await page.frameLocator('iframe').getByText('The slide is open').click();
  await page.keyboard.press('Control+End');
  await page.keyboard.type(' again');
  await page.getByTestId('done-button-id').last().click();
  await page.getByText('The slide is open again').waitFor();
});
