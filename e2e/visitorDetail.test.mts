import assert from 'node:assert/strict';
import { readFile } from 'node:fs/promises';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { dayAfter } from '../building-server/building/days.mts';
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
const today = new Date().toLocaleDateString('sv', { timeZone: 'Europe/Paris' });
const write = (day = '') => day.split('-').reverse().join('/');

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });
const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true });

/** Plans a visit in Lyon for somebody new, and gives its id. */
const plan = async (firstName: string, lastName: string, day: string, recurrence?: object) => {
  const { ask } = await building.actAs(traveller);
  const fields = Object.entries({ firstName, lastName }).map(([fieldId, value]) => ({ fieldId, value }));
  const times = { day, arrivalTime: '10:00', departureTime: '11:30', recurrence };
  const config = { ...times, fields: [{ fieldId: idOf('visit field Motif de la visite'), value: 'Atelier' }] };
  const { visit } = await ask<{ visit: { _id: string } }>(
    'mutation ($in: ID!, $config: CreateVmVisitInput!) { visit: createVmVisit(condoId: $in, config: $config) { _id } }',
    { in: lyon, config: { ...config, visitor: { fields } } },
  );
  return visit._id;
};

/** Plans a visit from tomorrow on, each week on the same weekday, and gives its days. */
const planWeekly = async (firstName: string, lastName: string) => {
  const days = [1, 8, 15, 22].map((count) => dayAfter(today, count));
  const [startDate = '', , , endDate] = days;
  const byweekday = [new Date(startDate).getUTCDay()];
  await plan(firstName, lastName, startDate, { frequency: 'WEEKLY', interval: 1, startDate, endDate, byweekday });
  return days;
};

/** The visits of somebody in Lyon, on a new device. */
const openVisitsOf = async (name: string) => {
  await (await building.actAs(traveller)).call('set-last-privacy-policy-read', lyon); // or the news of it lies over the list
  const page = await openSignedIn(building, traveller);
  await menu(page).waitFor();
  await page.goto(`${pageAddress}visitor-management?condoId=${lyon}`);
  await page.getByTestId('search-bar-id').first().fill(name);
  await button(page, /^Nadia Rahman/)
    .first()
    .waitFor({ state: 'detached' });
  return page;
};
const row = (page: Page, name: string, day?: string) => button(page, new RegExp(`^${name}.*${write(day)}`)).first();

test('the notification of an arrival opens the visit, with the application open and closed', async () => {
  const { ask } = await building.actAs(manager);
  const checkIn = (visit: string) =>
    ask(
      'mutation ($visit: ID!, $day: DayString!) { setVmVisitStatus(visitViewId: $visit, day: $day, status: checkedIn) { _id } }',
      { visit, day: today },
    );
  const host = await awaitNotifications(building, traveller);
  await checkIn(await plan('Maud', 'Perrin', today));
  await button(host, /Maud Perrin has arrived/).click();
  await heading(host, 'Maud Perrin').waitFor();
  await host.getByText('10:00 - 11:30').waitFor();
  await button(host, 'Checked in').waitFor();

  await host.goto('about:blank');
  await checkIn(await plan('Gaspard', 'Roux', today));
  await host.goto(pageAddress);
  await button(host, /Gaspard Roux has arrived/).click();
  await heading(host, 'Gaspard Roux').waitFor();
  await button(host, 'Checked in').waitFor();
});

test('a series is changed for one day, and from a day on', async () => {
  const days = await planWeekly('Léonie', 'Weber');
  const page = await openVisitsOf('leonie weber');
  const change = async (day: string | undefined, choice: string, reason: string) => {
    await row(page, 'Léonie Weber', day).click();
    await button(page, 'Edit visit').click();
    await button(page, choice).click();
    await page.getByLabel('Motif de la visite').fill(reason);
    await button(page, 'Save').click();
    await page.getByText('Visit updated').waitFor();
    await page.getByText(`Motif de la visite: ${reason}`).waitFor();
    await page.getByText(write(day)).last().waitFor();
    await button(page, 'Back').click();
  };
  await change(days[0], 'Edit this visit only', 'Audit');
  await change(days[2], 'Edit this and following visits', 'Formation');
  for (const [place, reason] of ['Audit', 'Atelier', 'Formation', 'Formation'].entries()) {
    await row(page, 'Léonie Weber', days[place]).click();
    await page.getByText(`Motif de la visite: ${reason}`).waitFor();
    await button(page, 'Back').click();
  }
  assert.deepEqual(building.faults, []);
});

test('a group is moved to another day, and deleted', async () => {
  const [tomorrow, later] = [1, 3].map((count) => dayAfter(today, count));
  const page = await openVisitsOf('moretti');
  await row(page, 'Chiara Moretti', tomorrow).click();
  await button(page, 'Edit visit').click();
  await button(page, 'Edit the group visit').click();
  await button(page, /^Date/).click();
  await page.locator('input[type=date]').fill(later ?? '');
  await page.keyboard.press('Escape');
  await button(page, 'Save').click();
  await page.getByText('Visit updated').waitFor();
  await page.getByText(write(later)).last().waitFor();
  await button(page, 'Back').click();

  await page.getByTestId('search-bar-id').first().fill('kenji mori');
  await row(page, 'Kenji Mori', later).click();
  await button(page, 'Edit visit').click();
  await button(page, 'Delete the group visit').click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Delete' }).click();
  await page.getByText('Group visit deleted').waitFor();
  await row(page, 'Kenji Mori', later).waitFor({ state: 'detached' });
  await page.getByTestId('search-bar-id').first().fill('moretti');
  await row(page, 'Chiara Moretti', later).waitFor({ state: 'detached' });
  assert.deepEqual(building.faults, []);
});

test('a visit that repeats becomes a calendar file that does so too', async () => {
  const days = await planWeekly('Anselme', 'Bouvier');
  const page = await openVisitsOf('bouvier');
  await row(page, 'Anselme Bouvier', days[1]).click();
  await button(page, 'Add to calendar').click();
  const saved = page.waitForEvent('download');
  await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).click();
  const file = await readFile(await (await saved).path(), 'utf8');
  const [first, , last] = days.slice(1).map((day) => day.replaceAll('-', ''));
  assert.match(file, new RegExp(`DTSTART;TZID=Europe/Paris:${first}T100000`));
  assert.match(file, new RegExp(`RRULE:FREQ=WEEKLY;.*UNTIL=${last}T0[89]0000Z`));
  await page.getByText('The visit has been added to your calendar').waitFor();
});
