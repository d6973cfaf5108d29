import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { idOf } from '../building-server/building/ids.mts';
import { type Building, logIn, menu, openBuilding, pageAddress, startIn } from './harness.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
});
after(() => building.close());

/** Keeps scripts back until the function that it gives is called. */
const holdScripts = async (page: Page, scripts = /\.js$/) => {
  const { promise, resolve } = Promise.withResolvers<void>();
  await page.route(scripts, async (route) => {
    await promise;
    await route.continue();
  });
  return resolve;
};

const logInButton = (page: Page) => page.getByRole('button', { name: 'Log in' });

test('name and picture stand before any script has come, until there is a first screen', async () => {
  const page = await building.openDevice();
  const release = await holdScripts(page);
  await page.goto(pageAddress, { waitUntil: 'commit' });
  const launch = page.locator('#launch');
  await launch.getByText('Bright Lane').waitFor();
  await launch.locator('svg').waitFor();
  release();
  await logInButton(page).waitFor();
  await launch.waitFor({ state: 'detached' });
});

test('the sign-in screen is there before it is asked for; a tap whose screen still loads shows that it was heard', async () => {
  const page = await building.openDevice();
  const isFetched = page.waitForResponse(/SigninScreen/);
  await page.goto(pageAddress);
  await logInButton(page).waitFor();
  await (await isFetched).finished();
  const release = await holdScripts(page);
  await logInButton(page).click();
  await page.getByLabel('Email').waitFor();

  await page.getByRole('button', { name: 'Forgotten password' }).click();
  const notice = page.getByRole('progressbar', { name: 'Loading' });
  await notice.waitFor();
  release();
  await page.getByRole('heading', { name: 'Forgotten password' }).waitFor();
  await notice.waitFor({ state: 'detached' });
  assert.deepEqual(building.faults, []);
});

test('from the first screen the Back button gives up what loads, and not the application', async () => {
  const page = await building.openPage();
  const signUp = page.getByRole('button', { name: 'Create an account' });
  await signUp.waitFor();
  const release = await holdScripts(page);
  await signUp.click();
  const notice = page.getByRole('progressbar', { name: 'Loading' });
  await notice.waitFor();
  await page.goBack();
  await notice.waitFor({ state: 'detached' });
  release();
  await signUp.click();
  await page.getByRole('heading', { name: 'Sign up' }).waitFor();
});

test('a link takes the place of a screen that still loads', async () => {
  const page = await building.openPage();
  await logIn(page, 'occupant@brightlane.test');
  await menu(page).click();
  const release = await holdScripts(page, /ProfileScreen/);
  await page.getByRole('button', { name: 'Olivia Bennett' }).click();
  await page.getByRole('progressbar', { name: 'Loading' }).waitFor();
  await page.evaluate(
    (detail) => window.dispatchEvent(new CustomEvent('link', { detail })),
    `${pageAddress}emergency-contacts/C1`,
  );
  await page.getByRole('heading', { name: 'Useful contact', exact: true }).waitFor();
  const profile = page.waitForResponse(/ProfileScreen/);
  release();
  await (await profile).finished();
  await page.goBack();
  await page.getByRole('heading', { name: 'Useful contacts' }).waitFor();
});

test('a tab that still loads has a single spinner', async () => {
  const page = await building.openPage();
  await logIn(page, 'occupant@brightlane.test');
  await menu(page).click();
  await page.getByRole('heading', { name: 'Menu' }).waitFor();
  const release = await holdScripts(page);
  await page.getByRole('button', { name: 'Forum', exact: true }).click();
  const notice = page.getByRole('progressbar', { name: 'Loading' });
  await notice.waitFor();
  await page.waitForTimeout(300);
  assert.equal(await notice.count(), 1);
  release();
  await page.getByRole('heading', { name: 'Forum' }).waitFor();
  await notice.waitFor({ state: 'detached' });
});

test('a part of the home screen that gets lost on the way is asked for again', async () => {
  const email = 'traveller@brightlane.test';
  await startIn(building, email, idOf('Canal Yard'));
  const page = await building.openPage();
  await page.route(/ActivityFeed/, (route) => route.abort(), { times: 1 });
  await logIn(page, email);
  await page.getByRole('button', { name: 'Run along the water' }).waitFor();
});

test('pictures that were lost with the connection come once that is back', async () => {
  const page = await building.openPage();
  await page.route(/\/UserFiles\//, (route) => route.abort());
  await logIn(page, 'occupant@brightlane.test');
  await page.getByRole('tab', { name: 'Messages' }).click();
  const sender = page.getByRole('button', { name: /Théo Marchetti/ });
  for (const [place, initials] of [
    [sender, 'TM'],
    [menu(page), 'OB'],
  ] as const) {
    await place.getByText(initials, { exact: true }).waitFor();
  }
  await page.unroute(/\/UserFiles\//);
  await page.context().setOffline(true);
  await page.getByRole('button', { name: 'Retry' }).waitFor();
  await page.context().setOffline(false);
  for (const place of [sender, menu(page)]) await place.locator('img').waitFor();
});

test('the page tells its language', async () => {
  const page = await building.openPage({ locale: 'de-DE' });
  await page.getByRole('button', { name: 'Anmelden' }).waitFor();
  assert.equal(await page.locator('html').getAttribute('lang'), 'de');
});
