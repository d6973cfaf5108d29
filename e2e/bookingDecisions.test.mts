import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { dayAfter, workdayFrom } from '../building-server/building/days.mts';
import { idOf } from '../building-server/building/ids.mts';
import { at, book as bookResource, formFor } from '../building-server/realtime/testBookings.mts';
import { awaitNotifications, type Building, logIn, menu, openBuilding, openService, pageAddress } from './harness.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
});
after(() => building.close());

const house = idOf('Brightlane House');
const [occupant, manager, assistant] = ['occupant', 'manager', 'assistant'].map(
  (name) => `${name}@brightlane.test`,
) as [string, string, string];

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

interface Booked {
  _id: string;
  title: string;
  status: string;
  resourceId: string;
  startTime: { month: number; year: number };
}
const listBookings = async (email: string, title: string) => {
  const { call } = await building.actAs(email);
  const lists = await Promise.all(
    ['get-book-list-upcoming', 'get-book-list-history'].map((name) => call<Booked[]>(name, house, null)),
  );
  return lists.flat().filter((booking) => booking.title === title);
};

const book = async (email: string, resource: string, title: string, day: string, hours: Hours, changes = {}) =>
  bookResource(await building.actAs(email), resource, formFor(day, ...hours, { title, ...changes }));
type Hours = [from: string, to: string];

/** By a link, which waits for the login. */
const openBooking = async (email: string, id?: string) => {
  const page = await building.openPage({}, `reservation/details/${id}`);
  await logIn(page, email);
  return page;
};

test('a manager sees requests come, validates one and moves another, and their occupant sees it at once', async () => {
  const [desk, own] = await Promise.all(
    [manager, occupant].map((email) => openService(building, email, 'Reservation')),
  );
  assert.ok(desk && own);
  await own.getByRole('tab', { name: 'My bookings' }).click();
  await own.getByText('Desk 12').first().waitFor();
  const day = workdayFrom(1);
  await book(occupant, 'Wheelhouse', 'Guests from Bergen', day, ['10:00', '11:00']);
  await book(occupant, 'Wheelhouse', 'Guests from Turin', day, ['12:00', '13:00']);

  await desk.getByText('Guests from Bergen', { exact: true }).click();
  await button(desk, 'Validate').click();
  await button(desk, 'Validate').waitFor({ state: 'detached' });
  await button(desk, 'Back').click();
  await desk.getByText('Guests from Turin', { exact: true }).click();
  await button(desk, 'Reject').click();
  await desk.getByRole('checkbox', { name: 'Barge' }).click();
  await button(desk, 'Confirm cancellation').click();
  await button(desk, 'Reject').waitFor({ state: 'detached' });

  const card = own.getByRole('button', { name: 'Guests from Turin' });
  await card.getByText(/^Barge/).waitFor();
  await card.getByText('Validated by Marion Keller').waitFor();

  const id = await book(occupant, 'Wheelhouse', 'Guests from Lille', day, ['16:00', '17:00']);
  const onlooker = await openBooking(assistant, id);
  await button(onlooker, 'Cancel reservation').waitFor();
  assert.equal(await button(onlooker, 'Validate').count(), 0);
});

test('a booking is cancelled once; of a series one date or all', async () => {
  const day = workdayFrom(2);
  const id = await book(occupant, 'Wheelhouse', 'Rehearsal', day, ['12:00', '13:00']);
  const page = await openBooking(occupant, id);
  await button(page, 'Cancel reservation').click();
  await button(page, 'Confirm cancellation').dblclick();
  await page.getByRole('heading', { name: 'Reservation cancelled' }).waitFor();
  assert.equal(await button(page, 'Cancel reservation').count(), 0);
  assert.equal(await page.getByRole('alertdialog').count(), 0);

  const series = { isRecurring: true, recurringFrequency: 'weekly', recurringEnd: at(dayAfter(day, 21)) };
  await book(occupant, 'Barge', 'Reading group', day, ['18:00', '19:00'], series);
  const countOpen = async () =>
    (await listBookings(occupant, 'Reading group')).filter(({ status }) => status === 'validated').length;
  const [first, second] = await listBookings(occupant, 'Reading group');
  assert.equal(await countOpen(), 4);
  const one = await openBooking(occupant, first?._id);
  await button(one, 'Cancel reservation').click();
  await button(one, 'Only this booking').click();
  await one.getByRole('heading', { name: 'Reservation cancelled' }).waitFor();
  assert.equal(await countOpen(), 3);
  const all = await openBooking(occupant, second?._id);
  await button(all, 'Cancel reservation').click();
  await button(all, 'All bookings').click();
  await all.getByRole('tab', { name: 'My bookings' }).waitFor();
  assert.equal(await countOpen(), 0);
});

test('a refund is never more than was paid, and is in the balance', async () => {
  const { call } = await building.actAs(occupant);
  const [paid] = await listBookings(occupant, 'Budget round');
  const countTab = async () => {
    const method = 'companies-get-tab-and-credits-for-resource';
    // A tab is by the month.
    return (await call<{ tab: number }>(method, house, paid?.resourceId, null, paid?.startTime)).tab;
  };
  const before = await countTab();
  const page = await openBooking(manager, paid?._id);
  await button(page, 'Cancel reservation').click();
  await page.getByRole('checkbox', { name: /authorised credit/ }).click();
  const amount = page.getByLabel(/pounds/i);
  await amount.fill('48.01');
  await page.getByText('It is not possible to refund more').waitFor();
  await page.getByRole('button', { name: 'Confirm cancellation', disabled: true }).waitFor();
  await amount.fill('48');
  await button(page, 'Confirm cancellation').click();
  await page.getByRole('heading', { name: 'Reservation cancelled' }).waitFor();
  assert.equal(await countTab(), before + 48);
});

test('who cancels what somebody else has cancelled is told so', async () => {
  const id = await book(occupant, 'Barge', 'Chess', workdayFrom(4), ['18:00', '19:00']);
  const [page, { call }] = [await openBooking(occupant, id), await building.actAs(manager)];
  await button(page, 'Cancel reservation').click();
  await button(page, 'Confirm cancellation').waitFor();
  await call('update_reservation_status', id, 'cancelled', '', null, null, null);
  await button(page, 'Confirm cancellation').click();
  await page
    .getByRole('alertdialog')
    .getByText(/^This has changed/)
    .waitFor();
});

test('the code of the booked desk checks in, that of another does not', async () => {
  const page = await openService(building, occupant, 'Reservation');
  await page.getByRole('tab', { name: 'My bookings' }).click();
  const type = async (code: string) => {
    await button(page, 'Check-in').click();
    const field = page.getByRole('textbox', { name: 'Code ID' });
    await field.fill(code);
    await field.press('Enter');
  };
  await type('R03');
  await page.getByText('This code belongs to another resource').waitFor();
  await button(page, 'Close').click();
  await type('R02');
  await page.getByText('Check-in confirmed').waitFor();
  await button(page, 'Close').click();
  await page.getByText('Checked-in').waitFor();
  assert.equal(await button(page, 'Check-in').count(), 0);
});

test('a notification opens its booking', async () => {
  const page = await awaitNotifications(building, occupant);
  const id = await book(occupant, 'Barge', 'Lunch with the board', workdayFrom(4), ['12:00', '13:00']);
  const { call } = await building.actAs(manager);
  await call('update_reservation_status', id, 'cancelled', 'The room is being painted', null, null, null);
  await page.getByRole('button', { name: /Lunch with the board/ }).click();
  await page.getByRole('heading', { name: 'Reservation cancelled' }).waitFor();
  await page.getByText('The room is being painted').waitFor();
});

test('the link for an empty desk keeps its booking, once, for those who are signed in and for others', async () => {
  const mails = await building.openPage();
  await mails.goto(pageAddress.replace('brightlane', 'mail'));
  const links = await mails
    .getByRole('link', { name: 'are you there?' })
    .evaluateAll((found) => found.map((link) => (link as HTMLAnchorElement).href));
  const openLink = async (page: Page, link = '') => {
    await page.goto(link);
    return page.getByRole('status').innerText();
  };
  const [user, visitor] = await Promise.all([building.openPage(), building.openPage()]);
  await logIn(user, occupant);
  await menu(user).waitFor();
  assert.match(await openLink(user, links[0]), /is confirmed/);
  assert.match(await openLink(visitor, links[1]), /is confirmed/);
  assert.match(await openLink(visitor, links[1]), /not possible/);
  await visitor.getByRole('button', { name: 'Log in' }).waitFor();
  assert.deepEqual(building.faults, []);
});
