import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { isDeepStrictEqual } from 'node:util';
import type { Page } from 'playwright-core';
import { dayAfter } from '../building-server/building/days.mts';
import { idOf } from '../building-server/building/ids.mts';
import { type Building, menu, openBuilding, openService, pageAddress } from './harness.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
});
after(() => building.close());

const home = idOf('Brightlane House');
const occupant = 'occupant@brightlane.test';
const today = new Date().toLocaleDateString('sv', { timeZone: 'Europe/London' });

/** Invites somebody new for today and the same weekday of the next three weeks, and gives these days. */
const inviteWeekly = async (firstname: string, lastname: string) => {
  const { ask } = await building.actAs(occupant);
  const { guest } = await ask<{ guest: { _id: string } }>(
    'mutation ($in: ID!, $config: CreateGuestInput!) { guest: createGuestNew(condoId: $in, config: $config) { _id } }',
    { in: home, config: { firstname, lastname } },
  );
  const days = [0, 7, 14, 21].map((days) => dayAfter(today, days));
  const rule = { frequency: 'WEEKLY', interval: 1, byweekday: [new Date(today).getUTCDay()] };
  const recurrence = { ...rule, startDate: today, endDate: days[3] };
  const config = { guestId: guest._id, day: today, arrivalTime: '09:30', departureTime: '11:00', recurrence };
  await ask(
    'mutation ($in: ID!, $config: CreateVisitInput!) { createVisitNew(condoId: $in, config: $config) { _id } }',
    {
      in: home,
      config,
    },
  );
  return days.map((day) => day.split('-').reverse().join('/'));
};

/** On the page in front: the saved guests stand beside it. */
const rows = (page: Page, name: string) => page.getByRole('button', { name: new RegExp(`^${name}`) });
const search = async (page: Page, text: string) => {
  await page.getByTestId('search-bar-id').first().fill(text);
  await rows(page, 'Ida Berg').first().waitFor({ state: 'detached' });
};
const openGuests = async () => {
  const page = await openService(building, occupant, 'Guests');
  page.setDefaultTimeout(20_000);
  await rows(page, 'Ida Berg').first().waitFor();
  return page;
};

/** Waits until the rows of a guest show these days. */
const awaitDays = async (page: Page, name: string, days: (string | undefined)[]) => {
  const end = Date.now() + 20_000;
  let shown: unknown[];
  do {
    await page.waitForTimeout(100);
    shown = (await rows(page, name).allInnerTexts()).map((text) => text.split('\n')[1]);
  } while (!isDeepStrictEqual(shown, days) && Date.now() < end);
  assert.deepEqual(shown, days);
};
const chooseStatus = async (page: Page, status: string) => {
  await page.getByRole('radio', { name: status, exact: true }).click();
  await page.getByRole('radio').first().waitFor({ state: 'detached' });
};

test('guests are found without their accents, and noted on the day when they are there', async () => {
  const days = await inviteWeekly('Zoltán', 'Rácz');
  const page = await openGuests();
  await search(page, 'RACZ');
  await awaitDays(page, 'Zoltán Rácz', days);
  assert.deepEqual((await rows(page, 'Zoltán Rácz').first().innerText()).split('\n'), [
    'Zoltán Rácz',
    days[0],
    '09:30 - 11:00',
    'Recurring weekly',
    'Invited by: Olivia Bennett',
  ]);

  const tags = page.getByRole('button', { name: 'Expected', exact: true });
  assert.equal(await tags.last().isDisabled(), true, 'a day to come can be noted');
  await tags.first().click();
  await chooseStatus(page, 'Checked in');
  await page.getByText('Status updated').waitFor();
  await page.getByRole('button', { name: 'Checked in', exact: true }).waitFor();

  await page.getByRole('button', { name: 'Filter by' }).click();
  await chooseStatus(page, 'Checked in');
  await awaitDays(page, 'Zoltán Rácz', days.slice(0, 1));

  const reception = await openGuests();
  await search(reception, 'racz');
  await reception.getByRole('button', { name: 'Checked in', exact: true }).click();
  await chooseStatus(reception, 'Checked out');
  await reception.getByText('Status updated').waitFor();
  await menu(page).click();
  await page.getByRole('button', { name: 'Guests', exact: true }).click();
  await page.getByRole('button', { name: 'Checked out', exact: true }).waitFor();
  assert.deepEqual(building.faults, []);
});

test('a visit is deleted for one day, then from a later one on', async () => {
  const days = await inviteWeekly('Ottilie', 'Grün');
  const page = await openGuests();
  await search(page, 'grun');
  await awaitDays(page, 'Ottilie Grün', days);

  const remove = async (day: string | undefined, action: string) => {
    await rows(page, `Ottilie Grün.*${day}`).click();
    await page.getByRole('button', { name: 'Edit visit' }).click();
    await page.getByRole('button', { name: action }).click();
    await page.getByRole('alertdialog').getByRole('button', { name: 'Delete' }).click();
    await page.getByText('Visit deleted').waitFor();
    await page.getByText('Visit deleted').waitFor({ state: 'detached' });
  };
  await remove(days[1], 'Delete this visit only');
  await awaitDays(page, 'Ottilie Grün', [days[0], days[2], days[3]]);
  await remove(days[2], 'Delete this and following visits');
  await awaitDays(page, 'Ottilie Grün', [days[0]]);

  await page.goto(`${pageAddress}guest-management`);
  await rows(page, 'Ida Berg').first().waitFor();
  await search(page, 'grun');
  await awaitDays(page, 'Ottilie Grün', [days[0]]);
  assert.deepEqual(building.faults, []);
});
