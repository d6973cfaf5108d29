import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { idOf } from '../building-server/building/ids.mts';
import { type Building, menu, openBuilding, openClient, pageAddress } from './harness.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
  await openClient(building, 'vlx');
});
after(() => building.close());

const openBuildings = async (page: Page, selected: string) => {
  await menu(page).click();
  await page.getByRole('button', { name: selected }).click();
};

const signIn = async (page: Page, email: string) => {
  await page.getByLabel('Email').fill(email);
  const provider = page.waitForEvent('popup');
  await page.getByRole('button', { name: 'Log in', exact: true }).click();
  await (await provider).getByRole('button', { name: 'Sign in' }).click();
};

test('one single sign-on leads into both regions, and the next start into the last one', async () => {
  const page = await building.openPage();
  await signIn(page, 'traveller@brightlane.test');
  await openBuildings(page, 'Brightlane House');
  await page.getByRole('button', { name: 'Europe' }).click();
  await page.getByText('America').click();
  await openBuildings(page, 'Harbour Tower');
  await page.reload();
  await openBuildings(page, 'Harbour Tower');
  await page.getByRole('button', { name: 'America', exact: true }).click();
  await page.getByText('Europe').click();
  await openBuildings(page, 'Brightlane House');
  assert.deepEqual(building.faults, []);
});

test('who leaves at once leaves no login behind, and the next user has their own account in the other region', async () => {
  const page = await building.openPage();
  await signIn(page, 'traveller@brightlane.test');
  await menu(page).click();
  await page.getByRole('button', { name: 'Théo Marchetti' }).click();
  await page.getByRole('button', { name: 'Log out' }).click();
  await page.getByRole('button', { name: 'Log in' }).click();
  await page.getByLabel('Email').waitFor();
  await page.waitForTimeout(4000); // by then the other region has been signed in to in the background
  const stored = await page.evaluate(() => Object.keys(localStorage));
  assert.deepEqual(
    stored.filter((key) => key.startsWith('meteor.session')),
    [],
  );

  await signIn(page, 'manager@brightlane.test');
  await openBuildings(page, 'Brightlane House');
  await page.getByRole('button', { name: 'Europe' }).click();
  await page.getByText('America').click();
  await menu(page).click();
  await page.getByRole('button', { name: 'Marion Keller' }).waitFor();
});

test('a link into a region that is away leads to where the user was, at this start and at the next', async () => {
  const page = await building.openPage();
  await signIn(page, 'traveller@brightlane.test');
  await menu(page).waitFor();
  await page.waitForFunction(() => Object.keys(localStorage).some((key) => key.startsWith('meteor.session.second')));
  await page.routeWebSocket(/mobile\.second/, (device) => device.close());
  await page.goto(`${pageAddress}ads?condo=${idOf('Harbour Tower')}`);
  await page.getByText('This region cannot be reached').waitFor();
  await page.getByRole('button', { name: 'OK' }).click();
  await openBuildings(page, 'Brightlane House');
  await page.goto(pageAddress);
  await menu(page).waitFor();
});
