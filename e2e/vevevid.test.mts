import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { type Building, logIn, menu, openBuilding, openLink, pageAddress } from './harness.mts';

let building: Building;
/** The doors of the next booking open a few minutes later. */
let opened: number;
before(async () => {
  building = await openBuilding();
  opened = Date.now();
});
after(() => building.close());

const everything = 'everything@brightlane.test';

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });
const see = (page: Page, text: string) => page.getByText(text, { exact: true }).last().waitFor();
/** Presses what leads to VeveviD's own application, and gives its page. */
const leaveFor = async (page: Page, press: () => Promise<void>) => {
  const opening = page.waitForEvent('popup');
  await press();
  const application = await opening;
  await application.getByText('These doors open for Greta Holm:').waitFor();
  return application;
};

test('a badge opens a door; another stays shut, and the outside application opens the rest', async () => {
  const page = await openLink(building, everything, 'vevevid');
  await button(page, /^Blue badge/).click();
  await button(page, 'Unlock, Main entrance').click();
  await see(page, 'Door open');
  await page.getByRole('heading', { name: 'Select an access point' }).waitFor({ state: 'hidden' });

  await button(page, /^Blue badge/).click();
  await button(page, 'Unlock, Bicycle cellar').click();
  await see(page, 'Access denied');
  await button(page, 'Unlock, Bicycle cellar').waitFor();

  const application = await leaveFor(page, () => page.getByText('veveviD app', { exact: true }).click());
  await application.getByRole('listitem').filter({ hasText: 'Garage' }).getByRole('button').click();
  await application.getByText('Garage is open').waitFor();

  await button(page, 'Close').last().click();
  await button(page, /^Garage badge/).click();
  await leaveFor(page, () => button(page, 'Open VeveviD').click());
  assert.deepEqual(building.faults, []);
});

test('a booking opens its doors, also after its access was made again', async () => {
  const page = await openLink(building, everything, 'vevevid');
  await page.getByRole('tab', { name: 'My booking' }).click();
  await button(page, 'Unlock, Sorting the old plans').click();
  await button(page, 'Bright Lane').click();
  await button(page, 'Unlock, Harbour master’s office').click();
  await see(page, 'Door open');
  await page.getByText('Door open').waitFor({ state: 'hidden' });

  await button(page, 'Unlock, Choir practice').click();
  await button(page, 'Regenerate access, Choir practice').click();
  await button(page, 'Unlock, Choir practice').click();
  const application = await leaveFor(page, () => button(page, 'VeveviD').click());
  await application.getByRole('button', { name: 'Open' }).click();
  await application.getByText('Stage door is open').waitFor();
  assert.deepEqual(building.faults, []);
});

test('the button of a booking wakes when its doors begin to open', async () => {
  const page = await building.openDevice();
  await page.clock.install({ time: opened }); // however long the other tests have taken
  await page.goto(pageAddress);
  await logIn(page, everything);
  await menu(page).waitFor();
  await page.goto(`${pageAddress}vevevid`);
  await page.getByRole('tab', { name: 'My booking' }).click();
  const unlock = button(page, 'Unlock, Counting the swans');
  await unlock.waitFor();
  assert.equal(await unlock.isEnabled(), false);
  await page.clock.fastForward('09:00');
  await unlock.and(page.locator(':enabled')).waitFor();
});
