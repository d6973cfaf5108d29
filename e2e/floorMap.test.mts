import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { BrowserContextOptions, Page } from 'playwright-core';
import { workdayFrom } from '../building-server/building/days.mts';
import { idOf } from '../building-server/building/ids.mts';
import { book as bookResource, formFor } from '../building-server/realtime/testBookings.mts';
import { type Building, menu, openBuilding, openSignedIn } from './harness.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
});
after(() => building.close());

const house = idOf('Brightlane House');
const [occupant, coordinator, traveller, everything] = ['occupant', 'coordinator', 'traveller', 'everything'].map(
  (name) => `${name}@brightlane.test`,
) as [string, string, string, string];

/** Somebody signs in and opens a module as a notification does. */
const openModule = async (email: string, type: string, data: object, options?: BrowserContextOptions) => {
  const page = await openSignedIn(building, email, '', options);
  await menu(page).waitFor();
  await page.evaluate(
    (data) => {
      const { start, end, ...known } = data as { start?: string; end?: string };
      const filterCriteria = start && end && { startDate: new Date(start), endDate: new Date(end), duration: -1 };
      const detail = { isOpened: true, data: { path: 'index', filterCriteria, ...known } };
      window.dispatchEvent(new CustomEvent('push', { detail }));
    },
    { type, ...data },
  );
  return page;
};

/** The floor map of Brightlane House, for an hour that the building's clock reads. */
const openMap = async (email: string, day: string, hour: number, options?: BrowserContextOptions) => {
  const dates = { start: `${day}T${hour}:00`, end: `${day}T${hour + 1}:00` };
  const page = await openModule(email, 'floorMap', { condoId: house, ...dates }, options);
  await button(page, 'Floor 1').click();
  return page;
};

/** Somebody who needs no page books a room for an hour. */
const book = async (email: string, room: string, day: string, hour: number) =>
  bookResource(await building.actAs(email), room, formFor(day, `${hour}:00`, `${hour + 1}:00`));

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });
const onPlan = (page: Page, name: string | RegExp) => page.frameLocator('iframe').getByRole('button', { name });

test('an occupant finds a room on another floor and books it, and whoever looks at the map sees it taken', async () => {
  const day = workdayFrom(15);
  const [booker, watcher] = await Promise.all([openMap(occupant, day, 17), openMap(coordinator, day, 17)]);
  await onPlan(watcher, 'Barge, Available').waitFor();

  await button(booker, 'Search').click();
  await booker.getByRole('searchbox').fill('BÀRGE');
  await onPlan(booker, 'Sluice').waitFor({ state: 'detached' });
  await onPlan(booker, 'Barge, Available').click();
  await button(booker, 'Book').click();
  await button(booker, /^Title/).click();
  await booker.getByLabel('Title', { exact: true }).fill('Found on the plan');
  await booker.keyboard.press('Tab');
  await button(booker, 'Book').last().click();
  await booker.getByRole('alertdialog').getByRole('button', { name: 'Ok' }).click();
  await booker.getByText('View the booking').waitFor();

  await onPlan(watcher, 'Barge, Booked').click();
  await watcher.getByText(/^Booked by /).waitFor();
  assert.deepEqual(building.faults, []);
});

test('a room that somebody else has just taken is refused, and the map shows it as taken', async () => {
  const day = workdayFrom(18);
  const page = await openMap(occupant, day, 17);
  await onPlan(page, 'Barge, Available').click();
  await button(page, 'Book').click();
  await button(page, /^Title/).waitFor();
  await book(coordinator, 'Barge', day, 17);
  await page.getByText('The resource is not available on the selected range.').waitFor();
  await button(page, 'Back').click();
  await onPlan(page, 'Barge, Booked').waitFor();
});

test('in New York, the map of a building in London goes by the clocks there', async () => {
  const day = workdayFrom(21);
  await book(coordinator, 'Barge', day, 17);
  const timezoneId = 'America/New_York';
  const page = await openMap(occupant, day, 17, { timezoneId });
  await onPlan(page, 'Barge, Booked').waitFor();
  await onPlan(page, 'Sluice, Available').click();
  await button(page, 'Book').click();
  await page.getByText('17:00').last().waitFor();
  await page.getByText('18:00').last().waitFor();
  await button(page, 'Back').click();

  await button(page, 'Preferences').click();
  const quarter = 900_000;
  const london = new Intl.DateTimeFormat('en-GB', { timeZone: 'Europe/London', timeStyle: 'short' });
  const findNext = () => london.format(Math.ceil(Math.floor(Date.now() / 60_000) / 15) * quarter);
  const before = findNext();
  await button(page, 'Clear').click();
  const shown = await page.getByRole('button', { name: /^Start/ }).textContent();
  assert.ok(
    [before, findNext()].some((time) => shown?.includes(time)),
    `${shown} isn't ${before}`,
  );
});

test('a building without plans says so, and leads on to its rooms', async () => {
  const page = await openModule(traveller, 'floorMap', { condoId: idOf('Canal Yard') });
  await page.getByText('This building has no floor plans yet').waitFor();
  await button(page, 'Book').click();
  await page.getByRole('heading', { name: 'Reservation', exact: false }).first().waitFor();
});

test('with the server away the map says that it does not know, and has everything again once that is back', async () => {
  const page = await openMap(occupant, workdayFrom(24), 17);
  await onPlan(page, 'Barge, Available').waitFor();
  await button(page, 'Floor 2').click({ trial: true }); // once the rest of the floor is known too
  await building.stop();
  await button(page, 'Floor 2').click();
  await page.getByRole('status').getByText('No connection').waitFor();
  await building.start();
  await onPlan(page, /^Desk 2/)
    .first()
    .waitFor();
  await page.frameLocator('iframe').locator('#ground image').waitFor();
  building.faults.length = 0; // of the lost connection
});

test('both services that draw maps of buildings open with what they need', async () => {
  const viewer = await openModule(everything, 'buildingMap', {});
  await viewer
    .frameLocator('iframe')
    .getByText(/^Map b[0-9a-f]{40}$/)
    .waitFor();
  const mappedIn = await openModule(everything, 'mappedin', {});
  await mappedIn.frameLocator('iframe').getByRole('heading', { name: 'Map of brightlane' }).waitFor();
  assert.deepEqual(building.faults, []);
});
