import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { awaitNotifications, type Building, menu, openBuilding, openService, openSignedIn } from './harness.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
});
after(() => building.close());

const emailOf = (name: string) => `${name}@brightlane.test`;
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).last();
const choose = async (page: Page, field: string, option: string) => {
  await button(page, new RegExp(`^${field}`)).click();
  await page.getByRole('radio', { name: option }).click();
  await page.getByRole('radio', { name: option }).waitFor({ state: 'detached' });
};
const locker = (page: Page, door: string) => page.getByRole('checkbox', { name: new RegExp(door) });

test('a locker is rented, opened and shared with somebody who can only open it, and given back', async () => {
  const friend = await awaitNotifications(building, emailOf('traveller'));
  const page = await openService(building, emailOf('coordinator'), 'Lockers');
  await page.getByText('My lockers (0)').waitFor();
  await button(page, 'Add a locker').click();
  await choose(page, 'Area', 'Ground floor');
  await choose(page, 'Locker bank', 'Under the stairs');
  await button(page, /^Type/).click();
  await page.getByRole('radio', { name: 'Personal lockers' }).waitFor();
  assert.equal(await page.getByRole('radio', { name: 'Tall lockers' }).count(), 0); // none in that bank
  await page.getByRole('radio', { name: 'Personal lockers' }).click();
  await button(page, 'Search').click();
  await page.getByRole('radio', { name: 'B02' }).click();
  await button(page, 'Book').click();
  await page.getByText('My lockers (1)').waitFor();

  await locker(page, 'B02').click();
  await button(page, 'Unlock').click();
  await button(page, 'Open').waitFor();
  await button(page, 'Unlock').waitFor(); // the door has shut again

  await button(page, 'Share the locker').click();
  await page.getByTestId('search-bar-id').last().fill('theo');
  const theo = page.getByRole('checkbox', { name: /^Théo/ });
  await theo.click();
  await page.getByText('Shared with').last().waitFor();
  await friend.getByText('shares locker B02 with you').click();
  await friend.getByText('My lockers (2)').waitFor();
  await locker(friend, 'B02').click();
  await button(friend, 'Unlock').click();
  await button(friend, 'Open').waitFor();
  for (const name of ['Share the locker', 'Release the locker']) {
    assert.equal(await button(friend, name).isEnabled(), false, name);
  }

  // Whoever has the locker stands there without the search, too.
  await page.route(/graphql/, (route) =>
    route.request().postData()?.includes('VecosGetShareableUsers')
      ? route.fulfill({ json: [{ errors: [{ message: 'Not now' }] }] })
      : route.continue(),
  );
  await page.getByTestId('search-bar-id').last().fill('nora');
  await button(page, 'Retry').waitFor();
  await theo.click();
  await page.getByText('Shared with').last().waitFor({ state: 'detached' });
  await page.goBack();
  await button(page, 'Release the locker').click();
  await page.getByTestId('vecos-confirm-release-button-id').click();
  await page.getByText('My lockers (0)').waitFor();
});

test('what the locker service refuses is told, and nothing changes', async () => {
  const page = await openService(building, emailOf('manager'), 'Lockers');
  for (const [door, reason] of [
    ['B04', 'This locker bank cannot be reached'],
    ['C02', 'This locker cannot be opened'],
  ] as const) {
    await locker(page, door).click();
    await button(page, 'Unlock').click();
    await page.getByText(reason).waitFor();
    await button(page, 'Unlock').waitFor();
  }
  await page.getByText('My lockers (2)').waitFor();
  assert.equal(await button(page, 'Add a locker').count(), 0); // two are the most

  const blocked = await openService(building, emailOf('assistant'), 'Lockers');
  await button(blocked, 'Add a locker').click();
  await choose(blocked, 'Area', 'Ground floor');
  await choose(blocked, 'Locker bank', 'Canal side');
  await choose(blocked, 'Type', 'Personal lockers');
  await button(blocked, 'Search').click();
  await blocked.getByRole('radio', { name: 'A14' }).click();
  await button(blocked, 'Book').click();
  await blocked.getByText('Your profile is blocked').waitFor();
  await blocked.getByRole('radio', { name: 'A14', checked: true }).waitFor();

  const colleague = await openSignedIn(building, emailOf('colleague'));
  await button(colleague, 'Cancel').click(); // they may join other buildings, and are asked
  await menu(colleague).click();
  await button(colleague, 'Lockers').click();
  await locker(colleague, 'A08').click();
  await colleague.getByText('Assigned by an administrator').waitFor();
  assert.equal(await button(colleague, 'Release the locker').isEnabled(), false);
});
