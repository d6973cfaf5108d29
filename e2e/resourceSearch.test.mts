/*
 * Searches for desks by hour, preference, name and floor, and books them while other people look
 * at the same ones. Several pages run side by side on one shared building, so a booking made on
 * one must reach the others without a reload. The order matters: the watchers first see a desk as
 * free, then it is booked, and then they wait for it to turn. The tests use different desks and
 * hours of one day, so they don't take each other's.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { BrowserContextOptions, Page } from 'playwright-core';
import { workdayFrom } from '../building-server/building/days.mts';
import { idOf } from '../building-server/building/ids.mts';
import { type Building, menu, openBuilding, openService, waitUntil } from './harness.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
});
after(() => building.close());

const house = idOf('Brightlane House');
const [occupant, coordinator] = ['occupant@brightlane.test', 'coordinator@brightlane.test'];
/** The neighbours haven't booked that far ahead. */
const day = workdayFrom(15);

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).last();

const openSearch = (email: string, options?: BrowserContextOptions) =>
  openService(building, email, 'Reservation', options);

/** Looks for an hour of that day. */
const chooseHour = async (page: Page, hour: string) => {
  // The start has to be set inside the preferences and applied there. The field takes the day and
  // the hour joined by a T, so "18:00" becomes the day followed by "T18:00".
  await button(page, 'Preferences').click();
  await button(page, /^Start/).click();
  await page.getByLabel('Start', { exact: true }).fill(`${day}T${hour}`);
  await button(page, '1 hour').click();
  await button(page, 'Apply').dblclick(); // the second press must not reach the menu bar, which comes up there
  // Waits until the search itself shows the hour, so that what is read next belongs to it.
  await page.getByTestId('date-textbox-id').filter({ hasText: hour }).last().waitFor();
};

const openDesks = async (page: Page) => {
  // The number in the heading is that of the desks found, so the wait ends when all 14 are
  // counted.
  await page.getByTestId('resa-type-workstation-button').click();
  await page.getByRole('heading', { name: 'Desk (14)' }).waitFor();
};

/** Sends the form that has opened, and says yes. */
const book = async (page: Page) => {
  await page.getByText('Date and time').waitFor();
  await button(page, 'Book').click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Ok' }).click();
  await button(page, 'View the booking').waitFor();
};

test('an occupant finds a desk and books it, and colleagues who look see it taken', async () => {
  // The pages come back in the order of the addresses. The coordinator has two of them, one to
  // watch the list and one to watch the map.
  const [page, list, map] = await Promise.all([occupant, coordinator, coordinator].map((email) => openSearch(email)));
  // Besides checking, this tells the compiler that none of the three is undefined.
  assert.ok(page && list && map);
  for (const watcher of [list, map]) {
    await openDesks(watcher);
    await chooseHour(watcher, '18:00');
  }
  await button(map, 'Map').click();
  await button(map, 'Floor 2').click();
  // Both must show the desk as free before it is booked. Otherwise the wait for "Booked" below
  // could pass on an older booking.
  await Promise.all([list, map].map((watcher) => button(watcher, /^Desk 22, available/i).waitFor()));

  await chooseHour(page, '18:00');
  await button(page, /^View all, Desk/).click();
  await button(page, 'Preferences').click();
  // The preference halves the choice, from 14 desks to 7, and Desk 22 is among those left.
  await button(page, 'Lively').click();
  await button(page, 'Apply').click();
  await page.getByRole('heading', { name: 'Desk (7)' }).waitFor();
  await button(page, /^Desk 22/).click();
  await button(page, 'View details').click();
  await button(page, 'Book this resource').click();
  await book(page);
  // The watchers press nothing in between: the change has to reach them by itself.
  await Promise.all([list, map].map((watcher) => button(watcher, /^Desk 22, Booked/).waitFor()));

  // After a reload the page has to get the booking from the server, not from what it remembers of
  // making it.
  await page.reload();
  await menu(page).click();
  await button(page, 'Reservation').click();
  await page.getByRole('tab', { name: 'My bookings' }).click();
  await page.getByRole('searchbox').fill('Desk 22');
  await page.getByRole('button', { name: /^Desk 22.*18:00 - 19:00/ }).waitFor();
  assert.deepEqual(building.faults, []);
});

test('a desk found on the map that somebody else has just taken is refused, and shown as taken', async () => {
  // Both people reach the form for the same desk and hour before either of them books, so the
  // second form is out of date once the first is sent.
  const openForm = async (email: string) => {
    const page = await openSearch(email);
    await openDesks(page);
    await chooseHour(page, '19:00');
    await button(page, 'Map').click();
    await button(page, 'Floor 1').click();
    await button(page, 'Search').click();
    // The accent and the capitals must not keep Desk 14 from being found, and it has to be the
    // only one.
    await page.getByTestId('search-bar-id').last().fill('DÉSK 14');
    await page.getByRole('heading', { name: 'Desk (1)' }).waitFor();
    await button(page, 'Desk 14').click();
    await button(page, /^Desk 14, available/i).click();
    await button(page, 'Book').click();
    return page;
  };
  const [first, second] = await Promise.all([occupant, coordinator].map(openForm));
  assert.ok(first && second);
  await book(first);
  // The second person hasn't pressed Book. The refusal appears on the open form and blocks the
  // button before anything is sent.
  await second.getByText('The resource is not available on the selected range.').first().waitFor();
  assert.ok(await button(second, 'Book').isDisabled());
  await button(second, 'Back').click();
  await button(second, /^Desk 14, Booked/).waitFor();
  await second.getByText(/^Booked by /).waitFor();
});

test('far away, people see what is free in the building, and book the hour that is shown', async () => {
  // The same occupant looks from two browsers that differ in nothing but their time zone.
  const [near, far] = await Promise.all(
    ['Europe/London', 'America/New_York'].map((timezoneId) => openSearch(occupant, { timezoneId })),
  );
  assert.ok(near && far);
  // Joins the spoken names of the desks, which hold their state as well, into one text. Two equal
  // texts mean the same desks in the same order and state.
  const readDesks = (page: Page) =>
    page
      .getByRole('button', { name: /^Desk \d+, / })
      .evaluateAll((desks) => desks.map(({ ariaLabel }) => ariaLabel).join());
  for (const page of [near, far]) {
    await openDesks(page);
    await button(page, /^Desk 24, /).waitFor();
  }
  // The states may still be coming in on either page, so the comparison is repeated until it
  // holds.
  await waitUntil(async () => (await readDesks(far)) === (await readDesks(near)), 'both see the same desks');

  // The hour is meant as the building's own. Taken as New York time, 17:00 would usually be 22:00
  // in London, and the check of the stored booking below would fail.
  await chooseHour(far, '17:00');
  await button(far, 'Map').click();
  await button(far, 'Floor 2').click();
  await button(far, /^Desk 23, available/i).click();
  await button(far, 'Book').click();
  await book(far);
  const { call } = await building.actAs(occupant);
  const bookings = (await call('get-book-list-upcoming', house, null)) as {
    resourceId: string;
    startTime: { time: string };
    endTime: { time: string };
  }[];
  const booking = bookings.find(({ resourceId }) => resourceId === idOf(`resource Desk 23 ${house}`));
  // If no booking is found both values are undefined, and the comparison fails. The end at 18:00
  // follows from the one hour chosen in chooseHour.
  assert.deepEqual([booking?.startTime.time, booking?.endTime.time], ['17:00', '18:00']);
});
