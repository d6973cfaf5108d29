import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { BrowserContextOptions, Page } from 'playwright-core';
import { idOf } from '../building-server/building/ids.mts';
import { awaitNotifications, type Building, menu, openBuilding, openSignedIn, pageAddress } from './harness.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
});
after(() => building.close());

const lyon = idOf('Quai Lumière');
const traveller = 'traveller@brightlane.test';
const manager = 'manager@brightlane.test';

const goToVisits = async (page: Page) => {
  await page.goto(`${pageAddress}visitor-management?condoId=${lyon}`);
  await page.getByRole('heading', { name: 'Visitors', exact: true }).waitFor();
};
/** The visitors of the building in Lyon, on a new device. */
const openVisits = async (email: string, options?: BrowserContextOptions) => {
  const { call } = await building.actAs(email);
  await call('set-last-privacy-policy-read', lyon); // or the news of it lies over the list
  const page = await openSignedIn(building, email, '', options);
  await menu(page).waitFor();
  await goToVisits(page);
  return page;
};

const row = (page: Page, name: string) => page.getByRole('button', { name: new RegExp(`^${name}`) }).first();
/** What the row of a visit says, line by line. */
const readRow = async (page: Page, name: string) => (await row(page, name).innerText()).split('\n');

/** Today in Lyon, or the first day of the months that follow. */
const dayInLyon = (months = 0) => {
  const today = new Date().toLocaleDateString('sv', { timeZone: 'Europe/Paris' });
  if (months === 0) return today;
  const [year = 0, month = 0] = today.split('-').map(Number);
  return new Date(Date.UTC(year, month - 1 + months, 1)).toISOString().slice(0, 10);
};
const write = (day: string) => day.split('-').reverse().join('/');

test('a visit is found on another device without its accents; its host knows when the visitor is there', async () => {
  const { ask } = await building.actAs(traveller);
  const visitor = { firstName: 'Éloïse', lastName: 'Brontë', email: 'eloise@visitors.test' };
  const fields = Object.entries(visitor).map(([fieldId, value]) => ({ fieldId, value }));
  const times = { day: dayInLyon(), arrivalTime: '08:00', departureTime: '18:30' };
  const config = { ...times, fields: [], visitor: { fields } };
  const plan =
    'mutation ($in: ID!, $config: CreateVmVisitInput!) { createVmVisit(condoId: $in, config: $config) { _id } }';
  const note =
    'mutation ($id: ID!, $day: DayString!) { setVmVisitStatus(visitViewId: $id, day: $day, status: checkedOut) { _id } }';

  const desk = await openVisits(manager);
  await row(desk, 'Nadia Rahman').waitFor();
  const { createVmVisit } = await ask<{ createVmVisit: { _id: string } }>(plan, { in: lyon, config });
  const host = await awaitNotifications(building, traveller);
  const findAgain = async () => {
    await menu(desk).click();
    await desk.getByRole('button', { name: 'Visitors', exact: true }).click();
    await row(desk, 'Nadia Rahman').waitFor();
    await desk.getByTestId('search-bar-id').first().fill('eloise BRONTE');
    await row(desk, 'Nadia Rahman').waitFor({ state: 'detached' });
  };
  await findAgain();
  assert.deepEqual(await readRow(desk, 'Éloïse Brontë'), [
    'Éloïse Brontë',
    write(times.day),
    '08:00 - 18:30',
    'Host: Théo Marchetti',
  ]);

  await desk.getByRole('button', { name: 'Expected', exact: true }).click();
  await desk.getByRole('radio', { name: 'Checked in' }).click();
  await Promise.all([
    desk.getByText('Status updated').waitFor(),
    host.getByRole('button', { name: /Éloïse Brontë has arrived/ }).waitFor(),
  ]);
  await desk.getByRole('button', { name: 'Checked in', exact: true }).waitFor();

  await ask(note, { id: createVmVisit._id, day: times.day });
  await findAgain();
  await desk.getByRole('button', { name: 'Checked out', exact: true }).waitFor();
  assert.deepEqual(building.faults, []);
});

test('from New York, visits in Lyon stand on their day and hour, also at the start of a month', async () => {
  const page = await openVisits(traveller, { timezoneId: 'America/New_York' });
  assert.deepEqual((await readRow(page, 'Nadia Rahman')).slice(1, 3), [write(dayInLyon()), '14:00 - 15:00']);

  await page.getByRole('button', { name: 'Select a date' }).click();
  await page.getByRole('button', { name: 'Next month' }).click();
  await page.getByRole('button', { name: 'Close' }).click();
  await row(page, 'Nadia Rahman').waitFor({ state: 'detached' });
  const first = write(dayInLyon(1));
  assert.deepEqual((await readRow(page, 'Imani Otieno')).slice(1, 3), [first, '09:00 - 10:30']);
  assert.deepEqual((await readRow(page, 'Rosalind Achterberg')).slice(1, 4), [
    first,
    '11:00 - 12:00',
    'Recurring monthly',
  ]);
});
