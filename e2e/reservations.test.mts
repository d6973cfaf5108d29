/*
 * Goes through the bookings of occupants, coordinators and managers: searching, filtering,
 * details, and opening one from a notification or a link. Bookings that a test needs are made on
 * the server through the shared book helper, so the page has to show them without having made them
 * itself. The tests share one building, opened before them and closed after them. The button
 * helper takes the last match, since earlier screens and sheets can stay in the document.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { workdayFrom } from '../building-server/building/days.mts';
import { idOf } from '../building-server/building/ids.mts';
import { book as bookResource, formFor } from '../building-server/realtime/testBookings.mts';
import { awaitNotifications, type Building, openBuilding, openService, pageAddress } from './harness.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
});
after(() => building.close());

const house = idOf('Brightlane House');
/**
 * The cast makes a tuple of the mapped array, so each name is a plain string and needs no check
 * where it is passed on.
 */
const [occupant, coordinator, manager] = ['occupant', 'coordinator', 'manager'].map(
  (name) => `${name}@brightlane.test`,
) as [string, string, string];

const openBookings = async (email: string) => {
  const page = await openService(building, email, 'Reservation');
  await page.getByRole('tab', { name: 'My bookings' }).click();
  return page;
};

/**
 * Exact counts for string names only. A regular expression is matched as written, which is why
 * those in the tests carry their own anchors.
 */
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).last();
const back = (page: Page) => button(page, 'Back').click();
const card = (page: Page, title: string | RegExp) => page.getByRole('button', { name: title });

/**
 * Books the Barge from 18:00 to 19:00 for that person, past the page. The result is the booking's
 * id, which the last test puts into a link.
 */
const book = async (email: string, title: string, day: string) =>
  bookResource(await building.actAs(email), 'Barge', formFor(day, '18:00', '19:00', { title }));

test('people find their bookings by words, by day and in the past, and new ones come by themselves', async () => {
  const page = await openBookings(occupant);
  await card(page, /^What we learned this month/).waitFor();
  const day = workdayFrom(20);
  await book(occupant, 'Déjà vu', day);
  // The expression checks the order as well: title, who booked, hours and then the resource, all
  // in the name of one button. The page isn't reloaded for it.
  await card(page, /^Déjà vu.*Booked by you.*18:00 - 19:00.*Barge/).waitFor();

  const search = page.getByRole('searchbox');
  // Neither accents nor capitals matter: "deja VU" has to find "Déjà vu".
  await search.fill('deja VU');
  await card(page, /^What we learned this month/).waitFor({ state: 'detached' });
  await card(page, /^Déjà vu/).waitFor();
  await search.fill('nothing of the kind');
  await page.getByText('No results').waitFor();

  await button(page, 'Select a date').click();
  const cells = page.getByRole('dialog').getByRole('radio');
  // Without a drawn calendar the count below would be 0 and turn the page for no reason.
  await cells.first().waitFor();
  // A date without a time is read as midnight in UTC. Writing it in UTC too keeps it from slipping
  // to the day before in zones further west.
  const date = new Date(day).toLocaleDateString('en-GB', { dateStyle: 'long', timeZone: 'UTC' });
  // The word boundary keeps "5 March" from being found inside "15 March".
  const cell = cells.and(page.getByLabel(new RegExp(`\\b${date}`)));
  // Turns at most one page, so the day has to lie in the month shown or in the next. The cell is
  // looked up again when it is clicked.
  if ((await cell.count()) === 0) await button(page, /^Next/).click();
  await cell.click();
  await page.getByRole('heading', { name: 'Filtered results' }).waitFor();
  await card(page, /^Déjà vu/)
    .last()
    .waitFor();
  await back(page);
  await button(page, 'Past bookings').click();
  await card(page, /^Plans for the spring/).waitFor();
  assert.equal(await card(page, /^What we learned this month/).count(), 0);
  assert.deepEqual(building.faults, []);
});

test('a manager narrows the bookings by company, status, kind and person, and finds the choice again', async () => {
  const page = await openService(building, manager, 'Reservation');
  await button(page, 'Filter by').click();
  // Opens a row of the filter, presses each value and returns to the rows. Pressing a value that
  // is already chosen takes it back. The selector covers both kinds of control, as rows offer
  // checkboxes or radio buttons.
  const choose = async (row: RegExp, ...values: string[]) => {
    await button(page, row).click();
    for (const name of values) {
      await page.locator('[role=checkbox], [role=radio]').getByText(name, { exact: true }).click();
    }
    await button(page, 'Done').click();
  };
  await choose(/^Date/, 'All bookings');
  await choose(/^Status/, 'Validated', 'Pending validation', 'Pending payment', 'Cancelled');
  await choose(/^Companies/, 'Aldergate Insurance');
  await choose(/^Resource type/, 'Meeting room');
  await button(page, /^Resource type.*Meeting room/).waitFor();
  await button(page, 'Done').click();
  await card(page, /Choosing the new chairs/).waitFor();
  // Counting starts at 0, so this waits until there is no second card: one booking at most is
  // left.
  await card(page, /Booked by/)
    .nth(1)
    .waitFor({ state: 'detached' });

  await back(page);
  // The row is found only if it still names "Cancelled", which shows that the choice was kept.
  // Pressing it again removes it, and the row then reads "All statuses".
  await choose(/^Status.*Cancelled/, 'Cancelled');
  await button(page, /^Status All statuses/).waitFor();
  // The company and the kind stay chosen while a person is added to them.
  await button(page, /^User/).click();
  await page.getByRole('searchbox').fill('olivia');
  await page.getByText('Olivia Bennett', { exact: true }).click();
  await button(page, 'Done').click();
  await button(page, /^User Olivia/).waitFor();
  await button(page, 'Done').click();
  await card(page, /Plans for the spring/).waitFor();
  assert.deepEqual(building.faults, []);
});

test('the details tell who comes, what was ordered and how it was paid, and a badge is made again', async () => {
  const page = await openBookings(coordinator);
  await card(page, /^A day with our clients/).click();
  await page.getByText('Company credit used (£100.00)').waitFor();
  await page.getByText('Assignment failed').waitFor();
  await button(page, 'Retry').click();
  await page.getByText('Access badge').waitFor();

  // The summary has to add up too: 2 services with 9 items between them.
  await button(page, /^Booked services 2 services \(9 items\)/).click();
  await page.getByText('Coffee and tea').waitFor();
  // Each sheet is closed before the next is opened, so that the rows behind it can be pressed.
  await button(page, 'Close').click();
  await button(page, 'List of participants').click();
  await page.getByText('Jonas Weir').waitFor();
  await button(page, 'Close').click();
  await button(page, 'View refund policy').click();
  await page.getByRole('heading', { name: 'Lighthouse' }).waitFor();
  assert.deepEqual(building.faults, []);
});

test('a booking opens from its notification and from its link', async () => {
  const page = await awaitNotifications(building, occupant);
  // The server's answer has no type of its own, hence the cast. The booking is looked up by its
  // title to get the id that the manager needs.
  const listed = await (await building.actAs(occupant)).call('get-book-list-upcoming', house, null);
  const asked = (listed as { _id: string; title: string }[]).find(({ title }) => title === 'Reading by candlelight');
  const { call } = await building.actAs(manager);
  // The manager's confirmation is what sends the notification to the occupant's page, which was
  // opened beforehand.
  await call('update_reservation_status', asked?._id, 'validated', '', null, null, null);
  await button(page, /Your booking is confirmed/).click();
  await page.getByRole('heading', { name: 'Booking details' }).waitFor();
  await page.getByRole('heading', { name: 'Reading by candlelight' }).waitFor();

  const own = await book(occupant, 'By its link', workdayFrom(23));
  await page.goto(`${pageAddress}reservation/details/${own}`);
  await page.getByRole('heading', { name: 'By its link' }).waitFor();
  await page.goto(`${pageAddress}reservation/details/gone`);
  await page.getByRole('heading', { name: 'Not found' }).waitFor();
});
