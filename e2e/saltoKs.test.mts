import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { type Building, menu, openBuilding, openService, openSignedIn, pageAddress, pressLast } from './harness.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
});
after(() => building.close());

const everything = 'everything@brightlane.test';

const press = (page: Page, name: string) => pressLast(page.getByRole('button', { name, exact: true }));
const see = (page: Page, text: string) => page.getByText(text, { exact: true }).last().waitFor();

/** The tester's page, which holds the phone to readers and switches its Bluetooth. */
const openReaders = async (page: Page) => {
  const readers = await page.context().newPage();
  await readers.goto(`${pageAddress}readers`);
  return readers;
};

/** Presses "Log in", and gives the window in which Salto KS asks who that is. */
const beginSignIn = async (page: Page) => {
  const opening = page.waitForEvent('popup');
  await press(page, 'Log in');
  return opening;
};

const countKeys = (page: Page) =>
  page.evaluate(() => Object.keys(localStorage).filter((key) => key.startsWith('Salto')).length);

test('from a booking the phone becomes a key, which a lock refuses and another accepts', async () => {
  const page = await openService(building, everything, 'Reservation');
  await page.getByRole('tab', { name: 'My bookings' }).click();
  await page.getByRole('button', { name: /^Tea with the locksmith/ }).click();
  await page.getByRole('button', { name: /^Access badge/ }).click();
  await see(page, 'Badge activation');

  const cancelled = await beginSignIn(page);
  const closing = cancelled.waitForEvent('close');
  await cancelled.getByRole('button', { name: 'Cancel' }).click();
  await closing;
  await see(page, 'Badge activation');
  assert.equal(await countKeys(page), 0);

  const signIn = await beginSignIn(page);
  await signIn.getByLabel('Email').fill(everything);
  await signIn.getByRole('button', { name: 'Sign in' }).click();
  await see(page, 'Your badge is active');

  const readers = await openReaders(page);
  await press(readers, 'that refuses');
  await see(page, 'Lock found');
  await see(page, 'Please try again or check your access rights.');
  await press(page, 'Retry');
  await see(page, 'Your badge is active');

  await readers.getByRole('button', { name: 'off', exact: true }).first().click();
  await see(page, 'Turn on Bluetooth');
  const opening = page.waitForEvent('popup');
  await press(page, 'Settings');
  const settings = await opening;
  await settings.getByRole('button', { name: 'on', exact: true }).first().click();
  await see(page, 'Your badge is active');
  await press(readers, 'that opens');
  await see(page, 'Opening request sent');

  await page.goto(`${pageAddress}saltoKS`);
  await see(page, 'Your badge is active');
  assert.deepEqual(building.faults, []);
});

test('a link that no sign-in has asked for stores nothing', async () => {
  const page = await openSignedIn(building, everything);
  await menu(page).waitFor();
  await page.goto(`${pageAddress}saltoKS?code=stolen&scope=user_api.full_access&iss=x`);
  await see(page, 'An error has occurred');
  await see(page, 'Badge activation');
  assert.equal(await countKeys(page), 0);
  assert.deepEqual(building.faults, []);
});
