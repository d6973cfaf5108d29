import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { awaitNotifications, type Building, logIn, menu, openBuilding } from './harness.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
});
after(() => building.close());

const occupant = 'occupant@brightlane.test';

/** The user presses a notification that names the screen. */
const openNotified = (page: Page, data: { type: string; path?: string }) =>
  page.evaluate((detail) => void window.dispatchEvent(new CustomEvent('push', { detail })), { data, isOpened: true });

const title = (page: Page, name: string) => page.getByRole('heading', { name, exact: true }).last();
/** What lies on top: the screens beneath may say the same. */
const text = (page: Page, name: string) => page.getByText(name, { exact: true }).last();
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last();
const save = (page: Page) => button(page, 'Save').click();

/** The profile that still shows everything on one page. */
const openProfile = async (email: string) => {
  const page = await awaitNotifications(building, email);
  await openNotified(page, { type: 'profile', path: 'indexOld' });
  await text(page, 'Details').waitFor();
  return page;
};

test('a telephone number, interests and a name show on the other device at once', async () => {
  const [page, other] = [await openProfile(occupant), await openProfile(occupant)];

  await button(page, 'Edit profile').click();
  const mobile = page.getByRole('textbox', { name: 'Mobile' });
  await mobile.fill('12');
  assert.equal(await button(page, 'Save').isDisabled(), true);
  await mobile.fill('7400123456');
  await save(page);
  await text(other, '+44 7400 123456').waitFor();

  await button(page, 'Edit Interests').click();
  const interests = page.getByRole('textbox', { name: 'Edit your interests' });
  await interests.pressSequentially('Chess, garden club;');
  await button(page, 'Delete Chess').waitFor();
  await interests.pressSequentially('Chess,cycling');
  await save(page);
  for (const interest of ['Chess', 'garden club', 'cycling']) await text(other, interest).waitFor();

  await button(page, 'Edit the name').click();
  await page.getByRole('textbox', { name: 'First name' }).fill('Olive');
  await save(page);
  await text(other, 'Olive Bennett').waitFor();
  assert.deepEqual(building.faults, []);
});

test('a new password needs the current one, and signs in from then on', async () => {
  const page = await openProfile('traveller@brightlane.test');
  await button(page, 'Change password').click();
  const change = async (current: string) => {
    await page.getByLabel('Current password').fill(current);
    await save(page);
  };
  await page.getByLabel('New password').fill('Lantern!42');
  await page.getByLabel('Confirm password').fill('Lantern!42');
  await change('wrong');
  await page.getByRole('alert').getByText('Incorrect password').waitFor();
  await change('building');
  await page.getByLabel('Current password').waitFor({ state: 'detached' });

  const next = await building.openPage();
  await logIn(next, 'traveller@brightlane.test', 'Lantern!42');
  await menu(next).waitFor();
});

test('misconduct is reported with a subject and a message', async () => {
  const page = await openProfile(occupant);
  await button(page, 'Report misconduct').click();
  await page.getByRole('textbox', { name: 'Subject' }).fill('Noise');
  assert.equal(await button(page, 'Send').isDisabled(), true);
  await page.getByTestId('misconduct-message').click();
  await page.getByTestId('description-screen-textbox').fill('Drums at night');
  await page.getByTestId('done-button-id').click();
  await button(page, 'Send').click();
  await text(page, 'Details').waitFor();
});

test('a notification opens the notification center, which leads to the switches', async () => {
  const page = await awaitNotifications(building, occupant);
  await openNotified(page, { type: 'notificationCenter' });
  await title(page, 'Notifications').waitFor();
  await button(page, 'Settings').click();
  const push = page.getByRole('switch', { name: 'Push notifications' });
  await push.click();
  await button(page, 'Configure push notifications').click();
  await page.getByRole('switch', { name: 'Forum', checked: false }).click();
  await button(page, 'Back').click();
  await page.getByRole('switch', { name: 'Push notifications', checked: true }).waitFor();
  assert.equal(await page.getByRole('switch', { name: 'Messenger' }).count(), 0);
});
