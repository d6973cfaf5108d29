import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { idOf } from '../building-server/building/ids.mts';
import { awaitNotifications, type Building, dot, logIn, menu, openBuilding, pageAddress } from './harness.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
});
after(() => building.close());

const home = idOf('Brightlane House');
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last();
const toggle = (page: Page, name: string, checked: boolean) =>
  page.getByRole('switch', { name, exact: true, checked }).last();
const openFromMenu = async (page: Page, name: string) => {
  await menu(page).click();
  await page.getByRole('button', { name }).last().click(); // after the initials of who has no photo
  await page.getByText('Details', { exact: true }).waitFor();
};

const openProfile = async (email: string, name: string) => {
  const page = await awaitNotifications(building, email);
  await openFromMenu(page, name);
  return page;
};

test('a new photo shows, and so does that there is none any more', async () => {
  const page = await openProfile('occupant@brightlane.test', 'Olivia Bennett');
  const choosing = page.waitForEvent('filechooser');
  await button(page, 'Edit').click();
  await button(page, 'Choose from library').click();
  const storing = page.waitForResponse((response) => /upload/.test(response.url()) && response.ok());
  await (await choosing).setFiles({ name: 'me.png', mimeType: 'image/png', buffer: dot });
  await storing;
  const other = await openProfile('occupant@brightlane.test', 'Olivia Bennett');
  await page.waitForTimeout(1000); // the sheet has gone
  await button(page, 'Edit').click();
  await button(page, 'Delete').click();
  await other.getByText('OB', { exact: true }).last().waitFor();
  assert.deepEqual(building.faults, []);
});

test('notifications are switched by kind and all at once, in each building for itself', async () => {
  const email = 'traveller@brightlane.test';
  const page = await openProfile(email, 'Théo Marchetti');
  await toggle(page, 'Push notifications', true).click();
  await toggle(page, 'Push notifications', false).waitFor();
  await button(page, 'Troubleshooting').waitFor({ state: 'detached' });
  await toggle(page, 'Push notifications', false).click();
  await button(page, 'Troubleshooting').waitFor(); // the rows for this device are there again
  await page.getByRole('button', { name: 'Configure', exact: true }).first().click();
  await toggle(page, 'News', true).click();
  await toggle(page, 'News', false).waitFor();

  const isRefused = /graphql/;
  await page.route(isRefused, async (route) => {
    if (!route.request().postData()?.includes('TogglePushNotifications')) return route.fallback();
    await route.fulfill({ json: [{ errors: [{ message: 'Not now' }] }] });
  });
  await toggle(page, 'Forum', true).click();
  await page.getByText('Not now').waitFor();
  await toggle(page, 'Forum', true).waitFor();
  await page.unroute(isRefused);

  const { ask } = await building.actAs(email);
  const query = 'query ($in: ID!) { pushNotificationSettings(condoId: $in) { settings { actuality forum } } }';
  assert.deepEqual(await ask(query, { in: home }), {
    pushNotificationSettings: { settings: { actuality: false, forum: true } },
  });
  assert.deepEqual(await ask(query, { in: idOf('Quai Lumière') }), {
    pushNotificationSettings: { settings: { actuality: true, forum: true } },
  });
});

test('troubleshooting sends a notification that arrives, also from a profile that is a modal', async () => {
  const page = await awaitNotifications(building, 'everything@brightlane.test');
  await page.goto(`${pageAddress}profile`);
  await button(page, 'Troubleshooting').click();
  await page.getByText('Notifications reach this device.').waitFor();
  await page.getByRole('img', { name: 'Passed' }).nth(3).waitFor();
  await page.getByText(/^\d+\/\d+$/).click();
  await toggle(page, 'News', true).waitFor();
  await button(page, 'Back').click();
  await page.getByText('Details', { exact: true }).waitFor();
});

test('the help and the legal pages open over the profile', async () => {
  const page = await openProfile('occupant@brightlane.test', 'Olivia Bennett');
  const pages = {
    FAQ: 'Questions of occupants',
    'Terms of service': 'Terms of service',
    'Privacy policy': 'Privacy policy',
  };
  for (const [row, name] of Object.entries(pages)) {
    await button(page, row).click();
    await page.frameLocator('iframe').getByRole('heading', { name, exact: true }).waitFor();
    await button(page, 'Close').click();
  }
});

test('after signing out, the next user finds nothing of the former one', async () => {
  const page = await openProfile('student@brightlane.test', 'Maya Fitzgerald');
  await button(page, 'Log out').click();
  await button(page, 'Log in').waitFor();
  const kept = await page.evaluate(() => JSON.stringify(localStorage));
  assert.doesNotMatch(kept, /student@|meteor\.session/);
  await logIn(page, 'occupant@brightlane.test');
  await openFromMenu(page, 'Olivia Bennett');
});

test('a deleted account is gone, once the user has ticked that this is meant', async () => {
  const email = 'student@brightlane.test';
  const page = await openProfile(email, 'Maya Fitzgerald');
  await button(page, 'Delete my account').click();
  await page.getByRole('heading', { name: 'Delete your account?' }).waitFor();
  assert.equal(await button(page, 'Delete my account').isDisabled(), true);
  await page.getByRole('checkbox').click();
  await button(page, 'Delete my account').click();
  await button(page, 'Log in').waitFor();
  await logIn(page, email);
  await page.getByRole('alert').first().waitFor();
});
