import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page, Request } from 'playwright-core';
import { dayAfter, isWeekend, workdayFrom } from '../building-server/building/days.mts';
import { idOf } from '../building-server/building/ids.mts';
import {
  type Building,
  logIn,
  menu,
  openBuilding,
  openService,
  openSignedIn,
  pageAddress,
  pressLast,
} from './harness.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
});
after(() => building.close());

const home = idOf('Brightlane House');
const emailOf = (name: string) => `${name}@brightlane.test`;
const today = new Date().toLocaleDateString('sv', { timeZone: 'Europe/London' });

const press = (page: Page, name: string | RegExp) => pressLast(page.getByRole('button', { name }));
const pickDay = (page: Page, day: string, role: 'radio' | 'checkbox') => {
  const date = new Date(day).toLocaleDateString('en-GB', {
    weekday: 'long',
    day: 'numeric',
    month: 'long',
    year: 'numeric',
    timeZone: 'UTC',
  });
  return page.getByRole(role, { name: new RegExp(`^${date.replace(/ /g, ',? ')}`) });
};
/** Weeks begin on Monday. */
const weekOf = (day: string) => Math.floor((Date.parse(day) / 86_400_000 + 3) / 7);
/** Turns a calendar by the page keys, which stay with it. */
const turnPages = async (page: Page, role: 'radio' | 'checkbox', ...keys: ('PageDown' | 'PageUp')[]) => {
  await page.getByRole(role).last().focus();
  for (const key of keys) await page.keyboard.press(key);
};
const choose = async (page: Page, field: string, option: string) => {
  await press(page, new RegExp(`^${field}`));
  const row = page.getByRole('radio', { name: option, exact: true });
  await row.click();
  await row.waitFor({ state: 'detached' });
};

/** What somebody has booked or asked for on these days. */
const listBookings = async (name: string, startDay: string, endDay: string) => {
  const { ask } = await building.actAs(emailOf(name));
  const { days } = await ask<{ days: { date: string; bookings: { status: string; title: string }[] }[] }>(
    `query ($in: String!, $startDay: DayString!, $endDay: DayString!) {
      days: getParkingBookings(condoId: $in, startDay: $startDay, endDay: $endDay) { date bookings { status title } }
    }`,
    { in: home, startDay, endDay },
  );
  return days.flatMap(({ date, bookings }) => bookings.map(({ status, title }) => `${date} ${title} ${status}`));
};

test('whoever registers a first vehicle has a space in two taps, and opens its gate', async () => {
  const page = await openService(building, emailOf('traveller'), 'Parking');
  await page.getByLabel('Number plate').fill('   ');
  assert.equal(await page.getByRole('button', { name: 'Confirm' }).isEnabled(), false);
  await page.getByLabel('Number plate').fill('  AB12 CDE ');
  await press(page, 'Confirm');

  await page.getByRole('button', { name: 'Book', exact: true }).first().click();
  await page.getByRole('heading', { name: 'Book a space' }).waitFor();
  await page.getByRole('button', { name: 'Confirm' }).last().dblclick(); // two taps book one space
  await press(page, 'Ramp');
  await page.getByText('The request has been sent to the gate').waitFor();
  await press(page, 'Ramp');
  await page.getByText('Please wait a few minutes before trying again').waitFor();
  assert.deepEqual(await listBookings('traveller', today, today), [`${today} Courtyard approved`]);

  await press(page, 'More options');
  await press(page, /the booking|the space/i);
  await page.getByRole('alertdialog').getByRole('button', { name: 'Confirm' }).click();
  await page.getByRole('button', { name: 'Book', exact: true }).first().waitFor();
});

test('of several days the one that a neighbour has stays chosen, is booked in another zone, and no day twice', async () => {
  const taken = workdayFrom(3);
  const free = [1, 2, 3, 4]
    .map((days) => dayAfter(taken, days))
    .filter((day) => !isWeekend(day))
    .slice(0, 2);
  const [firstDay = '', lastDay = ''] = free;
  const page = await openService(building, emailOf('occupant'), 'Parking');
  await turnPages(page, 'radio', ...Array<'PageDown'>(weekOf(firstDay) - weekOf(today)).fill('PageDown'));
  await pickDay(page, firstDay, 'radio').click();
  await press(page, 'Request a space');
  await choose(page, 'Zone', 'Canopy');
  await choose(page, 'Duration', 'Morning (08:00 - 14:00)');
  await choose(page, 'Duration', 'Morning (08:00 - 14:00)'); // a second time: it stays
  await page.getByRole('button', { name: /^Duration.*Morning/ }).waitFor();
  await press(page, /^Date/);
  await turnPages(page, 'checkbox', 'PageDown', 'PageDown', 'PageUp', 'PageUp'); // in two months nothing is offered
  let month = firstDay.slice(0, 7);
  for (const day of [taken, lastDay]) {
    if (day.slice(0, 7) !== month) await turnPages(page, 'checkbox', day < firstDay ? 'PageUp' : 'PageDown');
    month = day.slice(0, 7);
    await pickDay(page, day, 'checkbox').click();
  }
  await press(page, 'Confirm');
  await page.getByRole('checkbox').first().waitFor({ state: 'detached' });
  await press(page, 'Confirm');
  await page.getByText('The parking is full').waitFor();
  const left = new RegExp(`^Date.*${taken.slice(8)}/${taken.slice(5, 7)}$`);
  await page.getByRole('button', { name: left }).waitFor();
  const booked = free.map((day) => `${day} Canopy approved`);
  assert.deepEqual(await listBookings('occupant', taken, lastDay), booked);
  await press(page, 'Confirm');
  await page.waitForTimeout(1000);
  assert.deepEqual(await listBookings('occupant', taken, lastDay), booked);
  await choose(page, 'Zone', 'Roof');
  await press(page, 'Confirm');
  await page.getByRole('heading', { name: 'Request a space' }).waitFor({ state: 'detached' });
  assert.deepEqual(await listBookings('occupant', taken, lastDay), [`${taken} Roof approved`, ...booked]);
});

test('vehicles are added, made the usual one, changed and deleted; a known plate is refused and stays typed', async () => {
  const page = await openSignedIn(building, emailOf('colleague'));
  await press(page, 'Cancel'); // they may join other buildings, and are asked
  await page.goto(`${pageAddress}parking/settings`);
  await press(page, 'Add a vehicle');
  await page.getByLabel('Number plate').fill('NEW 1');
  await choose(page, 'Fuel', 'Diesel');
  await press(page, 'Confirm');
  await page.getByText('NEW 1').waitFor();
  await press(page, 'Add a vehicle');
  await page.getByLabel('Number plate').fill('NEW 1');
  await press(page, 'Confirm');
  await page.getByText('It already exists').waitFor();
  assert.equal(await page.getByLabel('Number plate').inputValue(), 'NEW 1');
  await page.goBack();

  const options = (plate: string) => page.getByRole('button', { name: `More options, ${plate}` }).click();
  await options('NEW 1');
  await press(page, 'Make default');
  await page.getByText('Default', { exact: true }).waitFor();
  await options('NEW 1');
  await press(page, 'Edit');
  assert.equal(await page.getByRole('button', { name: 'Confirm' }).isEnabled(), false);
  await page.getByLabel('Additional information').fill('Low roof');
  await choose(page, 'Fuel', 'Diesel'); // a second time: it has none
  await press(page, 'Confirm');
  await page.getByRole('heading', { name: 'Edit' }).waitFor({ state: 'detached' });
  await page.getByText('Diesel').waitFor({ state: 'detached' });
  await page.getByRole('button', { name: /^More options, LX/ }).click();
  await press(page, 'Delete');
  await page.getByRole('alertdialog').getByRole('button', { name: 'Delete' }).click();
  await page.getByText(/^LX/).waitFor({ state: 'detached' });
});

test('from My Day the parking shows that day, and its hours are the building’s wherever the phone is', async () => {
  const page = await openSignedIn(building, emailOf('occupant'), '', { timezoneId: 'Asia/Tokyo' });
  await menu(page).waitFor();
  await page.getByRole('tab', { name: 'My day' }).click();
  const phoneToday = new Date().toLocaleDateString('sv', { timeZone: 'Asia/Tokyo' });
  await press(page, /^Parking/);
  await page.getByRole('heading', { name: 'Parking' }).waitFor();
  await pickDay(page, phoneToday, 'radio')
    .and(page.getByRole('radio', { checked: true }))
    .waitFor();
  await press(page, 'Today');
  await pickDay(page, today, 'radio')
    .and(page.getByRole('radio', { checked: true }))
    .waitFor();
  await page.getByText('00:00 - 00:00').waitFor();
});

test('whoever has a space opens its gate while the zones can’t be read, and keeps it in a bad minute', async () => {
  const page = await building.openPage();
  await page.route(/graphql/, (route) => {
    const batch = route.request().postData() ?? '';
    const isLost = batch.includes('GetParkingZoneWorkingDays') && !batch.includes('OpenParkingGateById');
    return isLost ? route.abort() : route.continue();
  });
  await logIn(page, emailOf('occupant'));
  await menu(page).click();
  await press(page, 'Parking');
  await press(page, 'Street gate');
  await page.getByText('The request has been sent to the gate').waitFor();

  const isAboutUser = (request: Request) => Boolean(request.postData()?.includes('GetParkingUserId'));
  const fault = { data: null, errors: [{ message: 'Internal server error' }] };
  await page.route(/graphql/, (route, request) =>
    isAboutUser(request)
      ? route.fulfill({
          headers: { 'access-control-allow-origin': '*' },
          json: [request.postDataJSON()].flat().map(() => fault),
        })
      : route.fallback(),
  );
  await menu(page).click();
  const answer = page.waitForResponse((response) => isAboutUser(response.request()));
  await press(page, 'Parking');
  await answer;
  await press(page, 'More options');
  await page.getByRole('button', { name: 'Cancel', exact: true }).waitFor();
});

test('whom the operator doesn’t know is told whom to ask', async () => {
  const page = await openService(building, emailOf('assistant'), 'Parking');
  await page.getByText(/administrator/).waitFor();
});
