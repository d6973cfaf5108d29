/*
 * Checks in browser pages that the My day screen follows the chosen day, and that bookings, visits
 * and events stand under the right one. The tests share one building, which the last of them stops
 * and starts again. openMyDay gives a page on today; swipe turns it by a week and keeps the
 * weekday, and chooseDay repeats that until the wanted day can be pressed. Changes made elsewhere,
 * such as a moved event, have to reach the open page without a reload.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { dayAfter, today, workdayFrom } from '../building-server/building/days.mts';
import { idOf } from '../building-server/building/ids.mts';
import { type Building, openBuilding, openService } from './harness.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
});
after(() => building.close());

/** It goes by the phone's clock, which reads what `today` does. */
const openMyDay = async (name: string) => {
  const page = await openService(building, `${name}@brightlane.test`, 'My day', { timezoneId: 'UTC' });
  await cell(page, today()).waitFor();
  return page;
};
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });
const heading = (page: Page, name: string | RegExp) => page.getByRole('heading', { name, exact: true });

/**
 * A bare date parses as midnight UTC, so formatting in UTC keeps the same day whatever the
 * machine's time zone. With empty options it gives day/month/year in digits.
 */
const write = (day: string, options: Intl.DateTimeFormatOptions) =>
  new Date(day).toLocaleDateString('en-GB', { ...options, timeZone: 'UTC' });
/** A day of the week above. */
const cell = (page: Page, day: string) =>
  page.getByRole('radio', { name: new RegExp(`\\b${write(day, { day: 'numeric', month: 'long', year: 'numeric' })}`) });
/**
 * The word boundary keeps 1 May from matching 11 May or 21 May.
 */
const shows = (page: Page, day: string) =>
  heading(page, new RegExp(`\\b${write(day, { day: 'numeric', month: 'long' })}$`)).waitFor();

const swipe = async (page: Page, height: number, way: 1 | -1, steps = 8) => {
  // Way 1 drags leftwards from x = 275 to 115 and brings the next week; way -1 runs from 115 to
  // 275 and brings the one before.
  const start = 195 + 80 * way;
  await page.mouse.move(start, height);
  await page.mouse.down();
  await page.mouse.move(start - 160 * way, height, { steps });
  await page.mouse.up();
};
const onStrip = 180;
const onPage = 500;

/** Turns to the week of the day, and presses the day. */
const chooseDay = async (page: Page, day: string) => {
  // A swipe moves the chosen day by seven, so after the second one the heading must read today
  // plus 14. Waiting for that keeps the next count from looking at the old week. The loop turns
  // forwards only: start with today chosen, and with a day that isn't in a past week.
  for (let weeks = 1; (await cell(page, day).count()) === 0; weeks++) {
    await swipe(page, onPage, 1);
    await shows(page, dayAfter(today(), 7 * weeks));
  }
  await cell(page, day).click();
  await shows(page, day);
};

test('everything follows the day that is chosen: in the week, by a swipe, and back to today', async () => {
  const page = await openMyDay('occupant');
  await page.getByText('Desk 12').waitFor();

  await swipe(page, onPage, 1);
  await shows(page, dayAfter(today(), 7));
  await button(page, /No workstation booked/).waitFor();
  await page.getByText('Lockers').waitFor({ state: 'detached' });
  await swipe(page, onStrip, 1, 2); // as quick as a mouse is
  await shows(page, dayAfter(today(), 14));
  await swipe(page, onPage, -1);
  await shows(page, dayAfter(today(), 7));

  await button(page, 'Today').click();
  await heading(page, /^Today \|/).waitFor();
  await button(page, /^Lockers.*A07/).waitFor();
  assert.deepEqual(building.faults, []);
});

test('a desk that is booked from My Day stands there', async () => {
  const page = await openMyDay('occupant');
  const day = workdayFrom(15); // the neighbours haven't booked that far ahead
  await chooseDay(page, day);
  await button(page, /No workstation booked/).click();
  await heading(page, 'Desk (14)').waitFor();
  await button(page, 'Floor 2').click();
  await button(page, /^Desk 23/).click();
  await button(page, 'Book').click();
  await page.getByText('Date and time').waitFor();
  await button(page, 'Book').last().click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Ok' }).click();
  await button(page, 'View the booking').waitFor();
  await button(page, 'Done').click();
  // Done leads back to My day, where the new booking must be in place without a reload.
  await page.getByText('Desk 23', { exact: true }).waitFor();
  await button(page, /^Floor 2 All day/).click();
  await heading(page, 'Booking details').waitFor();
  assert.deepEqual(building.faults, []);
});

test('a visitor opens over the visits of the day', async () => {
  const page = await openMyDay('everything');
  const tomorrow = dayAfter(today(), 1);
  await chooseDay(page, tomorrow);
  await button(page, /^Chiara Moretti/).click();
  await heading(page, 'Chiara Moretti').waitFor();
  await button(page, 'Back').last().click();
  await heading(page, 'Visitors').waitFor();
  // Visits are recognised by the date after the name. Waiting for one first makes the zero below
  // mean that today's visitor is left out, not that the list is still empty.
  const visits = button(page, new RegExp(`^.+\\s${write(tomorrow, {})}`));
  await visits.first().waitFor();
  assert.equal(await button(page, /^Nadia Rahman/).count(), 0, 'those of today are there too');
  await button(page, 'Back').last().click();
  await shows(page, tomorrow);
  assert.deepEqual(building.faults, []);
});

test('an event that is moved to another day moves here too', async () => {
  const host = await building.actAs('manager@brightlane.test');
  // The second day is the same weekday a week on, so a single swipe gets from one to the other.
  const [day, later] = [workdayFrom(1), dayAfter(workdayFrom(1), 7)];
  const picnic = (date: string) => ({
    condoId: idOf('Brightlane House'),
    title: 'Picnic on the lock',
    description: 'Bring a blanket.',
    startDate: write(date, {}),
    startHour: '06:30', // the card shows the first two of the day
    endDate: '',
    endHour: '-1',
    allowAction: false,
    allowComment: false,
  });
  const id = await host.call('module-actu-create-post', picnic(day));
  const page = await openMyDay('occupant');
  await chooseDay(page, day);
  await button(page, /^Picnic on the lock/).waitFor();
  // The page is open already, so the card has to leave by itself when the date changes on the
  // server.
  await host.call('module-actu-edit-post', id, picnic(later));
  await button(page, /^Picnic on the lock/).waitFor({ state: 'detached' });
  await swipe(page, onPage, 1);
  await button(page, /^Picnic on the lock.*06:30/).click();
  await heading(page, 'Picnic on the lock').waitFor();
  assert.deepEqual(building.faults, []);
});

test('who is expected in another building is told so, and who has no company why there is nothing', async () => {
  const traveller = await openMyDay('traveller');
  await traveller
    .getByText('You are viewing Brightlane House, but you are expected at Quai Lumière.', { exact: true })
    .waitFor();
  // openMyDay can't be used here: it would wait for today's cell, and this account is shown no
  // days.
  const manager = await openService(building, 'manager@brightlane.test', 'My day');
  await manager.getByText(/your account is not attached to a company/).waitFor();
  assert.equal(await manager.getByRole('radio').count(), 0);
  assert.deepEqual(building.faults, []);
});

test('without the server, what is not known yet is not said to be nothing, and comes afterwards', async () => {
  const page = await openMyDay('occupant');
  await building.stop();
  await swipe(page, onPage, 1);
  await shows(page, dayAfter(today(), 7));
  // This is satisfied at once if the button isn't there; the same words are expected once the
  // building runs again.
  await button(page, /No workstation booked/).waitFor({ state: 'detached' });
  await building.start();
  await button(page, /No workstation booked/).waitFor();
});
