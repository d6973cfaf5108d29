import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { idOf } from '../building-server/building/ids.mts';
import { type Building, goBack, menu, openBuilding, openService, pressLast } from './harness.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
});
after(() => building.close());

const openDirectory = (name: string) => openService(building, `${name}@brightlane.test`, 'Directory');
const press = (page: Page, name: string) => pressLast(page.getByRole('button', { name, exact: true }));
const row = (page: Page, name: string) => page.getByRole('button', { name });

/** Looks somebody up, and opens their page. */
const find = async (page: Page, typed: string, name: string) => {
  await page.getByTestId('search-bar-id').first().fill(typed);
  await row(page, name).click();
  await page.getByRole('heading', { name, exact: true }).waitFor();
};
const write = async (page: Page) => {
  await press(page, 'Send a message');
  await press(page, 'Messenger');
};
const leaveBoth = async (page: Page) => {
  await goBack(page);
  await goBack(page);
};

test('a colleague is found without accents, called, and written to where there is a conversation', async () => {
  const page = await openDirectory('occupant');
  await find(page, 'theo march', 'Théo Marchetti');
  await write(page);
  await page.getByText('With pleasure, see you there.').last().waitFor();
  await leaveBoth(page);

  // She has two numbers, of which the building shows the mobile one.
  await find(page, 'agnieszka', 'Agnieszka Nowak');
  await page.getByText('Office manager - Pixelgarten').waitFor();
  await press(page, 'Call');
  const calling = page.waitForRequest(/^tel:/);
  await page.getByRole('button', { name: /^\+44/ }).click();
  assert.equal((await calling).url(), 'tel:+447400123419');
  assert.equal(await page.getByText(/2079460019|^Door/).count(), 0);
  await write(page);
  await page.getByPlaceholder('Write a message').waitFor();
  await leaveBoth(page);

  await page.getByRole('tab', { name: 'Managers' }).click();
  await row(page, 'Marion Keller').click();
  await write(page);
  await page.getByRole('heading', { name: 'Contact form' }).waitFor();
  assert.deepEqual(building.faults, []);
});

test('each building shows its people in its own way', async () => {
  const { call } = await building.actAs('traveller@brightlane.test');
  await call('set-last-privacy-policy-read', idOf('Quai Lumière')); // else the news about it may cover the menu
  const [page, student] = await Promise.all([openDirectory('traveller'), openDirectory('student')]);
  const aiko = row(page, 'Aiko Yamamoto');
  await aiko.filter({ hasText: /7400123420.*Architect.*Kestrel Robotics/s }).waitFor();
  await page.getByRole('tab', { name: 'Company' }).waitFor();
  await menu(page).click();
  await press(page, 'Brightlane House');
  await page.getByText('Quai Lumière').last().click();
  await press(page, 'Directory');
  await aiko.filter({ hasText: /2079460020.*Operations.*1.*Pixelgarten/s }).waitFor();
  assert.doesNotMatch(await aiko.innerText(), /7400123420|Accountant/);
  await page.getByRole('tab', { name: 'Company' }).waitFor({ state: 'detached' });

  await find(student, 'abena', 'Abena Darko');
  await student.getByText('Leeds School of Arts').last().waitFor();
  await student.getByText(/^Door N° \d+$/).waitFor();
});

test('the card of an author leads to their page', async () => {
  const { ask } = await building.actAs('manager@brightlane.test');
  const write = 'mutation ($in: [ID!]!) { createForumPost(condoList: $in, post: { message: "Cake!" }) { _id } }';
  await ask(write, { in: [idOf('Brightlane House')] });
  const page = await openService(building, 'occupant@brightlane.test', 'Forum');
  await page.getByLabel('Marion Keller').first().click();
  await press(page, 'View profile');
  await page.getByRole('heading', { name: 'Marion Keller' }).waitFor();
  await page.getByText('Technical services').last().waitFor();
  await press(page, 'Back');
  await page.getByRole('tab', { name: 'Managers' }).waitFor();
});
