/*
 * Declares attendance through the calendar of a browser page and checks what the page or the
 * server then says. A day is found by its accessible label, which holds the date followed by what
 * the day shows, so many checks are waits for a label. The tests share one building and a few
 * users, and what one of them declares stays for the next; those that declare days therefore work
 * in weeks of their own. Other accounts act straight on the server, to change things under an open
 * page.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { dayAfter, today, workdayFrom } from '../building-server/building/days.mts';
import { idOf } from '../building-server/building/ids.mts';
import { type Building, fillLogin, menu, openBuilding, openLink, pressLast } from './harness.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
});
after(() => building.close());

const [home, quay] = [idOf('Brightlane House'), idOf('Quai Lumière')];

/** The days from Monday to Friday, so many weeks ahead. */
const workWeek = (weeks: number) => {
  // `(getUTCDay() + 6) % 7` counts the days since Monday. On a Wednesday that is (3 + 6) % 7 = 2,
  // so one week ahead is 7 - 2 = 5 days from today; on a Sunday it is 6, and that Monday is
  // tomorrow.
  const monday = dayAfter(today(), 7 * weeks - ((new Date().getUTCDay() + 6) % 7));
  return [0, 1, 2, 3, 4].map((days) => dayAfter(monday, days)) as [string, string, string, string, string];
};

/** A day says its date, then all that it shows. */
const cell = (page: Page, day: string, shown = '') => {
  // A text with a date alone is parsed as midnight UTC, so it is formatted in UTC too; a time zone
  // to the west would give the day before.
  const date = new Date(day).toLocaleDateString('en-GB', {
    day: 'numeric',
    month: 'long',
    year: 'numeric',
    timeZone: 'UTC',
  });
  // The `\b` keeps "7 June" from matching inside "17 June". `shown` is part of the pattern:
  // without a closing `$`, it only has to begin what the day shows.
  return page.getByLabel(new RegExp(`\\b${date}, ${shown}`));
};
const awaitSelected = (page: Page, day: string) =>
  cell(page, day)
    .and(page.getByRole('radio', { checked: true }))
    .waitFor();
const openAttendance = async (name: string, day: string) => {
  const page = await openLink(building, `${name}@brightlane.test`, `attendance?date=${day}`);
  // The steps that follow act on the selected day, so until this one is selected an edit could go
  // to another.
  await awaitSelected(page, day);
  return page;
};

const press = (page: Page, name: string) => pressLast(page.getByRole('button', { name, exact: true }));
const edit = (page: Page) => press(page, 'Edit my attendance');
const option = (page: Page, name: string) => page.getByRole('radio', { name }).last();
const choose = async (page: Page, status: string) => {
  await edit(page);
  await option(page, status).click();
  await press(page, 'Save');
};
const selectSeveral = async (page: Page, ...days: string[]) => {
  await page.getByRole('switch', { name: 'Multi-selection' }).click();
  for (const day of days) await cell(page, day).click();
};

/**
 * Goes straight to the server as another user, without a page, so a test can change the seats
 * behind a page that is already open.
 */
const declare = async (name: string, condoId: string, day: string, status: string) => {
  const neighbour = await building.actAs(`${name}@brightlane.test`);
  const variables = { condoId, day, status };
  const mutation = `mutation ($condoId: ID!, $day: String!, $status: String!) {
    setUserAttendance(condoId: $condoId, days: [$day], status: [$status]) { _id }
  }`;
  return neighbour.ask(mutation, variables);
};

test('a day, a half-day and several days are declared, and seen by the others', async () => {
  const [monday, tuesday, wednesday, thursday] = workWeek(1);
  const page = await openAttendance('occupant', monday);
  // With no typical week defined, the button only asks for one, and Monday is still free to be
  // declared by hand.
  await press(page, 'Apply default week');
  await page.getByText('Please define your typical week.').waitFor();
  await choose(page, 'Remote work');
  await cell(page, monday, 'Remote work$').waitFor();

  await cell(page, tuesday).click();
  await edit(page);
  await page.getByRole('switch', { name: 'Half day' }).click();
  await page.getByRole('radiogroup', { name: 'Morning' }).getByRole('radio', { name: 'On site' }).click();
  await page.getByRole('radiogroup', { name: 'Afternoon' }).getByRole('radio', { name: 'On holiday' }).click();
  await press(page, 'Save');
  await cell(page, tuesday, 'Morning: On site, Afternoon: On holiday$').waitFor();

  await selectSeveral(page, wednesday, thursday);
  await choose(page, 'On site');
  for (const day of [wednesday, thursday]) await cell(page, day, 'On site$').waitFor();
  // A ticked checkbox is a day of the multiple selection; once none is left, the save has gone
  // through and cleared it.
  const ticked = page.getByRole('checkbox', { checked: true }).first();
  await ticked.waitFor({ state: 'detached' });

  // One of them alone keeps what it has until that is pressed.
  await cell(page, wednesday).click();
  await edit(page);
  await press(page, 'Save');
  await ticked.waitFor({ state: 'detached' });
  await cell(page, wednesday, 'On site$').click();
  // Choosing the status that the day already has takes it back, so Wednesday ends as unreported.
  await choose(page, 'On site');
  await cell(page, wednesday, 'Unreported').waitFor();

  const colleague = await building.actAs('traveller@brightlane.test');
  const { list } = await colleague.ask<{ list: { page: { items: { _id: string }[] } } }>(
    `query ($condoId: ID!, $searchBy: UserAttendanceSearchByInput!) {
      list: userAttendanceList(condoId: $condoId, searchBy: $searchBy) { page { items { _id } } }
    }`,
    { condoId: home, searchBy: { text: 'Olivia', startDay: tuesday, status: 'onSite' } },
  );
  // Olivia is on site for Tuesday morning only; the search by status has to count such a half-day,
  // and list her once.
  assert.equal(list.page.items.length, 1);
  assert.deepEqual(building.faults, []);
});

test('days that a building refuses stay selected, and once it is full it cannot be chosen', async () => {
  const [monday, tuesday] = workWeek(5);
  const page = await openAttendance('traveller', monday);
  await selectSeveral(page, monday, tuesday);
  await edit(page);
  // The choice is made while a seat is still free, and the seat goes before the save. The refusal
  // is thus met on saving, not in the list of options.
  await option(page, 'On site - Quai Lumière').click();
  await declare('coordinator', quay, tuesday, 'onSite'); // takes the last seat
  await press(page, 'Save');
  await page.getByText('You have reached capacity for this building.').waitFor();
  // Only Tuesday was filled, yet Monday is unreported too: the days are refused together, and both
  // stay selected for another try.
  for (const day of [monday, tuesday]) assert.equal(await cell(page, day, 'Unreported').isChecked(), true);

  await edit(page);
  await page.getByText('Maximum capacity').waitFor();
  assert.equal(await option(page, 'On site - Quai Lumière').isDisabled(), true);
  assert.deepEqual(building.faults, []);
});

test('an imported day cannot be changed', async () => {
  const dayOff = workdayFrom(14);
  const page = await openAttendance('occupant', dayOff);
  await cell(page, dayOff, 'On holiday, locked$').waitFor();
  assert.equal(await page.getByRole('button', { name: 'Edit my attendance' }).isDisabled(), true);
  // Both ways to change the day have to be closed: the edit button above, and ticking the day in a
  // multiple selection.
  await page.getByRole('switch', { name: 'Multi-selection' }).click();
  assert.equal(await cell(page, dayOff).isDisabled(), true);
  assert.deepEqual(building.faults, []);
});

test('the typical week names the days that the policy refuses, which are then held back one by one too', async () => {
  const [monday, , , thursday] = workWeek(4);
  const user = await building.actAs('traveller@brightlane.test');
  // The mutation below needs the id of the user's company and the user's own; the latter is read
  // off the first of the user's days.
  const { companyId, days } = await user.ask<{ companyId: string; days: { userId: string }[] }>(
    `query ($condoId: ID!, $monday: String!) {
      companyId: getUserCompanyId(condoId: $condoId)
      days: myAttendances(condoId: $condoId, startDay: $monday) { userId }
    }`,
    { condoId: home, monday },
  );
  const config = [1, 2, 3, 4, 5].map((day) => ({ day, status: ['remote'] }));
  // The week is stored with remote work on all five days. It is on applying it that Wednesday,
  // Thursday and Friday are named as refused, while Monday is declared.
  await user.ask(
    `mutation ($companyId: ID!, $for: GroupReference!, $config: [DefaultWeekInput!]!) {
      setAttendanceDefaultWeek(companyId: $companyId, for: $for, config: $config) { defaultWeek { day } }
    }`,
    { companyId, for: { id: days[0]?.userId, type: 'user' }, config },
  );
  const page = await openAttendance('traveller', monday);
  await press(page, 'Apply default week');
  await page.getByText(/: Wed, Thu, Fri$/).waitFor();
  await cell(page, monday, 'Remote work').waitFor();

  await cell(page, thursday, 'Unreported').click();
  await edit(page);
  // The refused status alone is held back: on the same Thursday, a holiday can still be chosen.
  assert.equal(await option(page, 'Remote work').isDisabled(), true);
  assert.equal(await option(page, 'On holiday').isDisabled(), false);
  assert.deepEqual(building.faults, []);
});

test('a link opens its day in the running application each time, and one without a real day changes nothing', async () => {
  const [monday, tuesday, wednesday] = workWeek(2);
  const page = await openAttendance('occupant', monday);
  // The event is dispatched inside the page, so the running application gets the link without
  // being loaded anew.
  const follow = (date: string) =>
    page.evaluate((detail) => window.dispatchEvent(new CustomEvent('link', { detail })), `/attendance?date=${date}`);
  // The second round follows the same link after the user has moved on to Wednesday: it must open
  // Tuesday again, though its text has not changed.
  for (const _ of ['first', 'again']) {
    await follow(tuesday);
    await awaitSelected(page, tuesday);
    await cell(page, wednesday).click();
    await awaitSelected(page, wednesday);
  }
  await follow('2027-02-31');
  // February has no 31st, so nothing should happen. No wait for an element can show that, hence a
  // fixed pause before checking that Wednesday is still selected.
  await page.waitForTimeout(500);
  await awaitSelected(page, wednesday);
  assert.deepEqual(building.faults, []);
});

test('other months are looked at by keyboard too, and the week stays that of its day', async () => {
  const day = `${Number(today().slice(0, 4)) + 1}-03-17`;
  const page = await openAttendance('occupant', day);
  await press(page, `March ${day.slice(0, 4)}`);
  // PageDown turns to April without selecting a day there. Pressing the April heading then brings
  // back March, the month of the day that is still selected.
  await cell(page, day).press('PageDown');
  await press(page, `April ${day.slice(0, 4)}`);
  await page.getByRole('button', { name: `March ${day.slice(0, 4)}` }).waitFor();
  await awaitSelected(page, day);
  assert.deepEqual(building.faults, []);
});

test('the next user finds nothing of the day that the former one has looked at', async () => {
  const [, , friday] = workWeek(5);
  const page = await openAttendance('occupant', friday);
  await menu(page).click();
  await press(page, 'Olivia Bennett');
  await press(page, 'Log out');
  await page.getByRole('button', { name: 'Log in' }).click();
  await fillLogin(page, 'assistant@brightlane.test');
  await page.getByLabel('Password', { exact: true }).press('Enter');
  await menu(page).click();
  await press(page, 'Attendance');
  // The "sv" locale writes a date like "2027-01-04", which is the form that `cell` parses.
  await awaitSelected(page, new Date().toLocaleDateString('sv')); // the phone's today
  assert.deepEqual(building.faults, []);
});
