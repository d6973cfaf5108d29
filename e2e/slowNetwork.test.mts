import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { type Building, openBuilding, pageAddress } from './harness.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
});
after(() => building.close());

/** Keeps scripts back until the function that it gives is called. */
const holdScripts = async (page: Page) => {
  const { promise, resolve } = Promise.withResolvers<void>();
  await page.route(/\.js$/, async (route) => {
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

test('the page tells its language', async () => {
  const page = await building.openPage({ locale: 'de-DE' });
  await page.getByRole('button', { name: 'Anmelden' }).waitFor();
  assert.equal(await page.locator('html').getAttribute('lang'), 'de');
});
