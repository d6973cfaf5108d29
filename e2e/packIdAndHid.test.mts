import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { idOf } from '../building-server/building/ids.mts';
import { type Building, logIn, menu, openBuilding, openLink, pageAddress, pressLast, startIn } from './harness.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
});
after(() => building.close());

const press = (page: Page, name: string) => pressLast(page.getByRole('button', { name, exact: true }));
const see = (page: Page, text: string) => page.getByText(text, { exact: true }).last().waitFor();

test('a PackID badge shows how near its reader is, and opens it from close by', async () => {
  const page = await openLink(building, 'everything@brightlane.test', 'packId');
  const signal = page.getByRole('meter', { name: 'Main entrance' });
  await signal.waitFor();
  await page.getByRole('meter').nth(3).waitFor();
  assert.equal(await page.getByRole('meter').count(), 4);
  const badgeIn = page.getByRole('button', { name: 'Press to badge-in' });
  assert.equal(await badgeIn.count(), 0);

  const readers = await page.context().newPage();
  await readers.goto(`${pageAddress}readers`);
  const bring = async (reader: string, level: string) => {
    await press(readers, reader);
    await page.waitForFunction(
      (expected) => document.querySelector('[role=meter]')?.getAttribute('aria-valuenow') === expected,
      level,
    );
  };
  await bring('Main entrance, far', '2');
  await badgeIn.click();
  await see(page, 'The badge could not be read. Please try again.');
  await bring('Main entrance, close', '5');
  await badgeIn.click();
  await see(page, 'Access granted');
  await press(page, 'Refresh');
  await badgeIn.waitFor();

  await menu(page).click();
  await page.getByRole('button', { name: 'Greta Holm' }).click();
  await press(page, 'Log out');
  await logIn(page, 'malcolm.reeves@brightlane.test');
  await menu(page).waitFor();
  await page.goto(`${pageAddress}packId`);
  await see(page, 'No badges found');
  await press(readers, 'that opens');
  await page.waitForTimeout(1500);
  assert.equal(await page.getByText(/Access granted|Reading the badge/).count(), 0);
  assert.deepEqual(building.faults, []);
});

test('an invitation makes the phone an HID card with the user’s photo, unless it was cancelled', async () => {
  const condoId = idOf('Quai Lumière');
  const { ask } = await startIn(building, 'traveller@brightlane.test', condoId);
  const order = (deviceId: string) =>
    ask(`{ getHidCardNumber(condoId: "${condoId}", deviceId: "${deviceId}") { value } }`);
  const { getHidInvitationCode } = await ask<{ getHidInvitationCode: { value: string } }>(
    `{ getHidInvitationCode(condoId: "${condoId}") { value } }`,
  );
  await order('known');
  await ask(`mutation {
    cancelHidInvitationCode(condoId: "${condoId}", invitationId: "${getHidInvitationCode.value}")
  }`);
  await order('known');
  await assert.rejects(order('another'), /not invited/);

  const page = await openLink(building, 'traveller@brightlane.test', 'hid');
  await see(page, 'Access badge');
  await page.locator('img[src*="/original/"]').waitFor();
  await page.reload();
  await see(page, 'Access badge');
  assert.deepEqual(building.faults, []);
});
