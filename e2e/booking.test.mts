/*
 * Makes bookings through the form in a browser page, then reads them back from the server under a
 * given account. A screen is opened by dispatching a push event in the page, with a resource,
 * dates or an existing booking as its data; the form asks for a confirmation before the booking is
 * made. The tests share one building, so a new one needs a resource, day and hour that no other
 * takes. Bookings are found again by title, so titles must differ between tests too.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { BrowserContextOptions, Page } from 'playwright-core';
import { dayAfter, workdayFrom } from '../building-server/building/days.mts';
import { idOf } from '../building-server/building/ids.mts';
import { type Building, menu, openBuilding, openSignedIn } from './harness.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
});
after(() => building.close());

const house = idOf('Brightlane House');
const [occupant, coordinator, manager] = ['occupant', 'coordinator', 'manager'].map(
  (name) => `${name}@brightlane.test`,
) as [string, string, string];

/**
 * Carries either the dates of a new booking or the id of an existing one. Without a `condoId`, the
 * resource is looked for in Brightlane House.
 */
interface Opening {
  resource: string;
  condoId?: string;
  /** What the building's clock reads, as in "2026-06-01T10:00". */
  startDate?: string;
  endDate?: string;
  /** The booking to change. */
  reservationId?: string;
}

type Path = 'resourceDetails' | 'form';

/** Opens a screen of a resource as a notification does. */
const showScreen = async (page: Page, path: Path, { resource, condoId = house, reservationId, ...dates }: Opening) => {
  // The id is derived from this text, so the resource's name and its condo's id must both be
  // exactly those that the building uses.
  const resourceId = idOf(`resource ${resource} ${condoId}`);
  const data = { type: 'reservations', path, resourceId, condoId, reservationId };
  await page.evaluate(
    ([data, dates]) => {
      // The dates are made inside the page: a text without an offset is read in the time zone of
      // whoever parses it, which here has to be the phone's and not that of the test.
      const chosen = Object.entries(dates).map(([name, text]) => [name, new Date(text)]);
      const detail = { isOpened: true, data: { ...data, ...Object.fromEntries(chosen) } };
      window.dispatchEvent(new CustomEvent('push', { detail }));
    },
    [data, dates] as const,
  );
};

const openScreen = async (email: string, path: Path, opening: Opening, options?: BrowserContextOptions) => {
  const page = await openSignedIn(building, email, '', options);
  // The menu shows that the application is up; an event dispatched before anything listens for it
  // would be lost.
  await menu(page).waitFor();
  await showScreen(page, path, opening);
  return page;
};

/**
 * `exact` counts for plain text only. A regular expression such as /^Title/ also finds a button
 * whose name goes on after that word.
 */
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });
const agree = (page: Page) => page.getByRole('alertdialog').getByRole('button', { name: 'Ok' }).click();

/**
 * The part of a booking that the tests read. The server's answer is cast to it, so a field that is
 * absent shows up in the assertions and not here.
 */
interface Booked {
  _id: string;
  title: string;
  isFree: boolean;
  startTime: { time: string };
  endTime: { time: string };
  promoCode?: string;
  reductions?: { credits: number; creditsInEuro: number; tab: number; leftToPay: number };
}
/**
 * Asks the server apart from the page, so the result doesn't rest on what the page shows. Titles
 * are compared whole: "Choir" doesn't find "Choir with guests".
 */
const listBookings = async (email: string, title: string, condoId = house) => {
  const { call } = await building.actAs(email);
  const bookings = (await call('get-book-list-upcoming', condoId, null)) as Booked[];
  return bookings.filter((booking) => booking.title === title);
};

const writeTitle = async (page: Page, title: string) => {
  await button(page, /^Title/).click();
  await page.getByLabel('Title', { exact: true }).fill(title);
  await page.keyboard.press('Tab');
};

test('an occupant finds a free slot and books it, and whoever looks at that day sees it taken', async () => {
  const openDay = async (email: string) => {
    const page = await openScreen(email, 'resourceDetails', { resource: 'Lighthouse' });
    await page.getByRole('heading', { name: 'Lighthouse', exact: true }).waitFor();
    await page.getByText('Video conference').waitFor();
    await button(page, 'Book this resource').click();
    await button(page, 'Next week').click();
    await button(page, 'Next week').click();
    await page.getByRole('radio', { name: /^Wednesday/ }).click();
    return page;
  };
  const [booker, watcher] = await Promise.all([openDay(manager), openDay(occupant)]);
  // A free slot's label ends in ", Book" and a taken one's goes on to ", Booked"; the `$` keeps
  // the taken ones out.
  const free = booker.getByRole('button', { name: /, Book$/ }).first();
  // The first five characters are the hour: "09:30, Book" gives "09:30".
  const time = (await free.getAttribute('aria-label'))?.slice(0, 5);
  // The watcher has to see the slot free beforehand, or the "Booked" awaited later could have
  // stood there all along. Nothing is pressed in that page in between, so the change has to arrive
  // by itself.
  await watcher.getByRole('button', { name: `${time}, Book`, exact: true }).waitFor();
  await free.click();
  await writeTitle(booker, 'An early slot');
  await button(booker, 'Book').click();
  await agree(booker);
  await booker.getByText('View the booking').waitFor();
  await watcher.getByRole('button', { name: `${time}, Booked` }).waitFor();
  const [booking] = await listBookings(manager, 'An early slot');
  assert.equal(booking?.startTime.time, time);
  assert.deepEqual(building.faults, []);
});

test('of two who confirm the same hour, one has it, and the other reads why not and keeps the form', async () => {
  const day = workdayFrom(16);
  const hour = { resource: 'Barge', startDate: `${day}T18:00`, endDate: `${day}T19:00` };
  const [first, second] = await Promise.all([
    openScreen(occupant, 'form', hour),
    openScreen(coordinator, 'form', hour),
  ]);
  await writeTitle(first, 'First come');
  await writeTitle(second, 'Second come');
  // Both confirmations are open before either is agreed to, so each user has got past the form
  // while the hour was still free.
  await Promise.all([first, second].map((page) => button(page, 'Book').click()));
  await agree(first);
  await first.getByText('View the booking').waitFor();
  await agree(second);
  await second.getByText('Please select another time slot').waitFor();
  await second.getByRole('alertdialog').getByRole('button').click();
  // After the refusal the form stays open with its title, and Book is disabled as long as the
  // range is not available.
  await second.getByText('The resource is not available on the selected range.').waitFor();
  await second.getByText('Second come').waitFor();
  await second.getByRole('button', { name: 'Book', exact: true, disabled: true }).waitFor();
  assert.equal((await listBookings(coordinator, 'Second come')).length, 0);
});

// £168.00 for the resource and £7.00 for two cups make £175.00. The code takes off a tenth,
// £17.50, which leaves £157.50. Of that, 100 credits cover £150.00 and the company tab the other
// £7.50, so nothing is left to pay.
test('the form and the server agree on services, and on what codes, credits and the tab take off a price', async () => {
  const day = workdayFrom(17);
  const dates = { startDate: `${day}T09:00`, endDate: `${day}T16:00` };
  const page = await openScreen(coordinator, 'form', { resource: 'Lighthouse', ...dates });
  await page.getByText('£168.00').first().waitFor();
  await writeTitle(page, 'What it costs');
  await button(page, /^Add extra services/).click();
  await button(page, /^Catering/).click();
  for (let cups = 0; cups < 2; cups++) await button(page, 'One more: Coffee and tea').click();
  await button(page, 'Add').last().click();
  // Two cups still read as "1 selected": the count is of the services chosen, not of their pieces.
  await button(page, /Catering.*1 selected/).waitFor();
  await button(page, 'Done').click();
  await page.getByText('£175.00').first().waitFor();
  const code = page.getByLabel('Promotional code');
  await code.fill('NONSENSE');
  await page.keyboard.press('Tab');
  await page.getByText('The code NONSENSE is invalid').waitFor();
  await code.fill('WELCOME10');
  await page.keyboard.press('Tab');
  await page.getByText('£157.50').waitFor();
  await page.getByRole('checkbox', { name: 'Credits', exact: true }).click();
  await page.getByRole('checkbox', { name: 'Company tab' }).click();
  await page.getByText('- £150.00').waitFor();
  await page.getByText('- £7.50').waitFor();
  await button(page, 'Confirm').click();
  await agree(page);
  await page.getByRole('heading', { name: 'Read & agree' }).waitFor();
  // Read while the checkout is still open: the booking is on the server before the user has
  // finished there.
  const [booking] = await listBookings(coordinator, 'What it costs');
  assert.equal(booking?.promoCode, 'WELCOME10');
  // Should no booking be found, the four values are undefined and the comparison below reports
  // them, instead of the destructuring throwing.
  const { credits, creditsInEuro, tab, leftToPay } = booking?.reductions ?? {};
  assert.deepEqual(
    { credits, creditsInEuro, tab, leftToPay },
    { credits: 100, creditsInEuro: 150, tab: 7.5, leftToPay: 0 },
  );
  // Whoever leaves the checkout comes to the confirmation: the booking is made.
  await button(page, 'Close').click();
  await page.getByText('View the booking').waitFor();
});

test('a slot in Lyon is booked at the hour that it shows, wherever the phone is', async () => {
  const lyon = idOf('Quai Lumière');
  const { call } = await building.actAs('traveller@brightlane.test');
  await call('set-last-privacy-policy-read', lyon); // or the news of it lies over the form
  const day = workdayFrom(18);
  // London is an hour behind Lyon. The page parses T08:00 as London time, and the form has to take
  // it for what the building's clock reads; converted as a moment, it would become 09:00 to 09:30.
  const hour = { resource: 'Barge', condoId: lyon, startDate: `${day}T08:00`, endDate: `${day}T08:30` };
  const page = await openScreen('traveller@brightlane.test', 'form', hour, { timezoneId: 'Europe/London' });
  await page.getByText(/, 08:00$/).waitFor();
  await writeTitle(page, 'Early in Lyon');
  await button(page, 'Book').click();
  await agree(page);
  await page.getByText('View the booking').waitFor();
  const [booking] = await listBookings('traveller@brightlane.test', 'Early in Lyon', lyon);
  assert.deepEqual([booking?.startTime.time, booking?.endTime.time], ['08:00', '08:30']);
});

test('a weekly series is booked, then changed on one date, and on all', async () => {
  const day = workdayFrom(20);
  const evening = { resource: 'Barge', startDate: `${day}T18:00`, endDate: `${day}T19:00` };
  const page = await openScreen(occupant, 'form', evening);
  await writeTitle(page, 'Choir');
  await page.getByRole('switch', { name: 'Repeat' }).click();
  await button(page, /^Frequency/).click();
  await page.getByText('Weekly', { exact: true }).click();
  await button(page, /^Stop recurring/).click();
  // The last date is included: the day itself, 7 days later and 14 days later make the three
  // bookings expected below.
  await page.locator('input[type=date]').fill(dayAfter(day, 14));
  await button(page, 'Book').click();
  await agree(page);
  await page.getByText('View the booking').waitFor();
  const series = await listBookings(occupant, 'Choir');
  assert.equal(series.length, 3);

  // Renames the second booking of the series, picks how far the change reaches, and gives the
  // number of bookings that then bear the new title. It presses Done first, so it must start from
  // the confirmation of an earlier booking.
  const rename = async (title: string, extent: string) => {
    await button(page, 'Done').click();
    await showScreen(page, 'form', { resource: 'Barge', reservationId: series[1]?._id });
    await writeTitle(page, title);
    await button(page, 'Book').click();
    await agree(page);
    await button(page, extent).click();
    await page.getByText('View the booking').waitFor();
    return (await listBookings(occupant, title)).length;
  };
  assert.equal(await rename('Choir with guests', 'Only this booking'), 1);
  // All three take the new title, including the one that was renamed alone just before.
  assert.equal(await rename('Spring choir', 'All bookings'), 3);
});

test('a booking that can’t be loaded isn’t changed, nor booked anew', async () => {
  const page = await openScreen(occupant, 'form', { resource: 'Barge', reservationId: 'unknown' });
  await button(page, 'Retry').waitFor();
  // Counted once Retry is there, so the form has settled. It must not fall back on a new booking
  // when the id leads to none.
  assert.equal(await button(page, 'Book').count(), 0);
});

test('a manager books for an occupant, free of charge', async () => {
  const day = workdayFrom(17);
  const evening = { resource: 'Lighthouse', startDate: `${day}T17:00`, endDate: `${day}T18:00` };
  const page = await openScreen(manager, 'form', evening);
  await button(page, /^Book as/).click();
  await page.getByRole('searchbox').fill('olivia');
  await page.getByText('Olivia Bennett', { exact: true }).click();
  await button(page, 'Done').click();
  await writeTitle(page, 'For Olivia');
  await button(page, 'Book').click();
  await agree(page);
  await page.getByText('View the booking').waitFor();
  // Made in the manager's page but listed for the occupant: the booking belongs to the person it
  // was made for.
  const [booking] = await listBookings(occupant, 'For Olivia');
  assert.equal(booking?.isFree, true);
});

test('when the connection drops before the answer comes, a booking is made once, and changed', async () => {
  const page = await building.openDevice();
  // One entry for each cut, in the order in which the methods will be called. The list outlasts
  // the sockets, and an entry is removed when it is used, so the same call gets through on the
  // next connection.
  const unanswered = ['book-resource', 'edit-booking'];
  // Only sockets opened after this are routed, so it has to stand before `comeBack` brings the
  // application up.
  await page.routeWebSocket(/websocket/, (socket) => {
    const server = socket.connectToServer();
    socket.onMessage((message) => {
      // Once a handler is set, Playwright no longer passes the page's messages on by itself. The
      // call to be cut is sent as well: the server gets it, and just the answer is lost.
      server.send(message);
      if (!unanswered[0] || !String(message).includes(unanswered[0])) return;
      unanswered.shift();
      // The empty handler swallows whatever the server says from here on. The 300 ms leave it time
      // to carry out the call before the connection closes.
      server.onMessage(() => {});
      setTimeout(() => socket.close(), 300);
    });
  });
  await building.comeBack(page, occupant);
  await menu(page).waitFor();
  const day = workdayFrom(16);
  await showScreen(page, 'form', { resource: 'Long bench', startDate: `${day}T18:00`, endDate: `${day}T19:00` });
  await writeTitle(page, 'Only once');
  await button(page, 'Book').click();
  await agree(page);
  await page.getByText('View the booking').waitFor();
  // The cut has to be mended without a dialog that tells the user of a failure.
  assert.equal(await page.getByRole('alertdialog').count(), 0);
  // A booking made twice would leave its second copy in `others`.
  const [booking, ...others] = await listBookings(occupant, 'Only once');
  assert.equal(others.length, 0);

  await button(page, 'Done').click();
  await showScreen(page, 'form', { resource: 'Long bench', reservationId: booking?._id });
  await writeTitle(page, 'Renamed once');
  await button(page, 'Book').click();
  await agree(page);
  await page.getByText('View the booking').waitFor();
  assert.equal((await listBookings(occupant, 'Renamed once')).length, 1);
});
