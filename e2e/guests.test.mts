/*
 * Checks the guest list in a browser: searching, noting who has come, filtering, and changing or
 * deleting days of a weekly visit. Each test first creates its own guest and five weekly visits by
 * direct requests, then opens the list, narrows it to that guest and compares the days shown with
 * those it asked for. The building is shared by the tests, so the search is what keeps their rows
 * apart. Since the page updates with some delay, the helpers wait for a visible sign before the
 * next step.
 */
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
/**
 * Year-month-day, the form dayAfter takes, for the day it is in London and not on the machine
 * running the test.
 */
const today = new Date().toLocaleDateString('sv', { timeZone: 'Europe/London' });

/** Invites somebody new for today and the same weekday of the next four weeks, and gives these days. */
const inviteWeekly = async (firstname: string, lastname: string) => {
  const { ask } = await building.actAs(occupant);
  const { guest } = await ask<{ guest: { _id: string } }>(
    'mutation ($in: ID!, $config: CreateGuestInput!) { guest: createGuestNew(condoId: $in, config: $config) { _id } }',
    { in: home, config: { firstname, lastname } },
  );
  const days = [0, 7, 14, 21, 28].map((days) => dayAfter(today, days));
  // A date without a time is read as midnight UTC, so getUTCDay gives its weekday in any time
  // zone; getDay could give the day before.
  const rule = { frequency: 'WEEKLY', interval: 1, byweekday: [new Date(today).getUTCDay()] };
  // The last day is included: with offsets 0 to 28 the rule covers five visits, and the tests
  // expect all of them in the list.
  const recurrence = { ...rule, startDate: today, endDate: days[4] };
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
/**
 * The search has taken effect once the rows of a guest who doesn't match are gone. They must have
 * been there before, which openGuests makes sure of; on a list still empty the wait would end at
 * once.
 */
const search = async (page: Page, text: string) => {
  await page.getByTestId('search-bar-id').first().fill(text);
  await rows(page, 'Ida Berg').first().waitFor({ state: 'detached' });
};
const openGuests = async () => {
  const page = await openService(building, occupant, 'Guests');
  await rows(page, 'Ida Berg').first().waitFor();
  return page;
};

/** Waits until the rows of a guest show these days. */
const awaitDays = async (page: Page, name: string, days: (string | undefined)[]) => {
  // Looks about every 100 ms for up to 20 seconds. The loop ends early on a match, and otherwise
  // the assertion after it fails with the days last seen.
  const end = Date.now() + 20_000;
  let shown: unknown[];
  do {
    await page.waitForTimeout(100);
    // Sorted by position on the screen, as the order of the elements in the document may differ
    // from it. A row without a date gives undefined and so can't match an expected day.
    shown = await rows(page, name).evaluateAll((all) =>
      all
        .sort((a, b) => a.getBoundingClientRect().top - b.getBoundingClientRect().top)
        .map((row) => /\d\d\/\d\d\/\d{4}/.exec(row.textContent ?? '')?.[0]),
    );
  } while (!isDeepStrictEqual(shown, days) && Date.now() < end);
  assert.deepEqual(shown, days);
};
/**
 * Waits for the radio buttons to go away, so that the next press doesn't land on the choice while
 * it is still open.
 */
const chooseStatus = async (page: Page, status: string) => {
  await page.getByRole('radio', { name: status, exact: true }).click();
  await page.getByRole('radio').first().waitFor({ state: 'detached' });
};

test('guests are found without their accents, and noted on the day when they are there', async () => {
  const days = await inviteWeekly('Séraphine', 'Žák');
  const page = await openGuests();
  await search(page, 'ZAK');
  await awaitDays(page, 'Séraphine Žák', days);
  assert.deepEqual((await rows(page, `Séraphine Žák.${days[0]}`).innerText()).split('\n'), [
    'Séraphine Žák',
    days[0],
    '09:30 - 11:00',
    'Recurring weekly',
    'Invited by: Olivia Bennett',
  ]);

  // Of all these days, only today can be noted.
  await page.getByRole('button', { name: 'Expected', exact: true, disabled: false }).click();
  await chooseStatus(page, 'Checked in');
  await page.getByText('Status updated').waitFor();
  await page.getByRole('button', { name: 'Checked in', exact: true }).waitFor();

  await page.getByRole('button', { name: 'Filter by' }).click();
  await chooseStatus(page, 'Checked in');
  // The filter leaves one row of the five, since the status was set for today and the other days
  // are untouched.
  await awaitDays(page, 'Séraphine Žák', days.slice(0, 1));

  // A second page on the same building changes the status. The first page is then led back to the
  // list through the menu and must show what was done on the other.
  const reception = await openGuests();
  await search(reception, 'zak');
  await reception.getByRole('button', { name: 'Checked in', exact: true }).click();
  await chooseStatus(reception, 'Checked out');
  await reception.getByText('Status updated').waitFor();
  await menu(page).click();
  await page.getByRole('button', { name: 'Guests', exact: true }).click();
  await page.getByRole('button', { name: 'Checked out', exact: true }).waitFor();
  assert.deepEqual(building.faults, []);
});

test('a day gets other hours and is deleted, and so are the days from a later one on', async () => {
  const days = await inviteWeekly('Ottilie', 'Grün');
  const page = await openGuests();
  await search(page, 'grun');
  await awaitDays(page, 'Ottilie Grün', days);

  // All the rows carry the same name, so the day picks the visit to open.
  const open = (day: string | undefined) => rows(page, `Ottilie Grün.*${day}`).click();
  const choose = async (action: string) => {
    await page.getByRole('button', { name: 'Edit visit' }).first().click();
    await page.getByRole('button', { name: action, exact: true }).last().click();
  };
  // Also waits for the message to disappear. Otherwise the next deletion could take the message of
  // this one for its own and go on too early.
  const remove = async (action: string) => {
    await choose(action);
    await page.getByRole('alertdialog').getByRole('button', { name: 'Delete' }).click();
    await page.getByText('Visit deleted').waitFor();
    await page.getByText('Visit deleted').waitFor({ state: 'detached' });
  };
  await open(days[1]);
  await choose('Edit this visit only');
  await page.getByRole('button', { name: /^Arrival time/ }).click();
  await page.getByRole('textbox', { name: 'Arrival time' }).fill('10:15');
  await page.keyboard.press('Escape');
  await page.getByRole('button', { name: 'Save' }).click();
  // The departure stays at 11:00, because the new arrival is still before it.
  await page.getByText('10:15 - 11:00').last().waitFor();
  // Once changed on its own, this day is deleted by a plain "Delete the visit"; the days still in
  // the series offer a choice between this visit and the following ones.
  await remove('Delete the visit');
  await open(days[2]);
  await remove('Delete this visit only');
  // Days 1 and 2 are gone, and the rest of the series has to stay.
  await awaitDays(page, 'Ottilie Grün', [days[0], days[3], days[4]]);
  await open(days[3]);
  // Deleting from days[3] on takes days[4] along, while days[0], which lies before, remains.
  await remove('Delete this and following visits');
  await awaitDays(page, 'Ottilie Grün', [days[0]]);

  // Loads the page anew, so that the remaining day is fetched again and doesn't come from what the
  // page had in memory.
  await page.goto(`${pageAddress}guest-management`);
  await rows(page, 'Ida Berg').first().waitFor();
  await search(page, 'grun');
  await awaitDays(page, 'Ottilie Grün', [days[0]]);
  assert.deepEqual(building.faults, []);
});
