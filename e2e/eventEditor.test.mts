import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { idOf } from '../building-server/building/ids.mts';
import { addPhoto, type Building, openBuilding, openService, startIn, waitUntil } from './harness.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
});
after(() => building.close());

const [occupant, traveller, manager] = ['occupant', 'traveller', 'manager'].map((name) => `${name}@brightlane.test`);

/** That many days from now, by the clocks here. */
const dayIn = (days: number) => {
  const date = new Date();
  date.setDate(date.getDate() + days);
  return date;
};
const toField = (date: Date) => date.toLocaleDateString('sv');

/** The calendar opens at today. */
const openCalendar = (email = '') => openService(building, email, 'Events');
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });
const publish = (page: Page) => page.getByTestId('post-button-id').click();
const cannotPublish = (page: Page) =>
  page
    .getByTestId('post-button-id')
    .and(page.getByRole('button', { disabled: true }))
    .waitFor();

/** Its row on that day, to which the calendar is turned. */
const eventOn = async (page: Page, title: string, date: Date) => {
  const month = date.toLocaleDateString('en-GB', { month: 'long', year: 'numeric' });
  await button(page, 'Next month').waitFor();
  const isShown = await page.getByText(month, { exact: true }).isVisible();
  if (!isShown) await button(page, date.getMonth() === new Date().getMonth() ? 'Previous month' : 'Next month').click();
  await page.getByRole('radio', { name: new RegExp(`\\b${date.getDate()} ${month}`) }).click();
  return button(page, new RegExp(`^${title}.* ${date.getDate()}, 18:00`));
};
/** The list stays where it is for a day without events: the day is pressed again until its event has come. */
const seeEvent = (page: Page, title: string, date: Date) =>
  waitUntil(async () => {
    const row = await eventOn(page, title, date);
    return row.waitFor({ timeout: 2000 }).then(
      () => true,
      () => false,
    );
  }, `${title} is on ${date}`);

const begin = async (page: Page, title: string) => {
  await button(page, 'Add an event').click();
  await page.getByLabel('Title').fill(title);
  await button(page, 'Description').click();
  const field = page.getByTestId('description-screen-textbox');
  await field.fill('Everybody can sing.');
  await page.getByTestId('done-button-id').click();
  await field.waitFor({ state: 'detached' });
};
const moveStart = async (page: Page, date: Date) => {
  await button(page, /^Start date/).click();
  await page
    .getByLabel('Start date')
    .and(page.locator('input'))
    .fill(`${toField(date)}T18:00`);
};

test('a series for two buildings is moved from one of its events on, and loses a single one', async () => {
  await startIn(building, `${traveller}`, idOf('Quai Lumière'));
  const [desk, reader] = await Promise.all([openCalendar(manager), openCalendar(traveller)]);
  await begin(desk, 'Choir');
  await addPhoto(desk, 'choir.png');
  await desk.getByTestId('building-button-id').click();
  await desk.getByText('Quai Lumière').click();
  await button(desk, 'Done').click();
  await moveStart(desk, dayIn(1));
  await desk.getByRole('switch', { name: 'Recurring event' }).click();
  await button(desk, /^Frequency/).click();
  await desk.getByText('Weekly', { exact: true }).click();
  await cannotPublish(desk);
  await button(desk, /^Stop recurring/).click();
  await desk
    .getByLabel('Stop recurring')
    .and(desk.locator('input'))
    .fill(toField(dayIn(17)));
  await publish(desk);
  await desk.getByRole('heading', { name: 'Event details' }).waitFor();
  for (const days of [1, 8, 15]) await seeEvent(reader, 'Choir', dayIn(days));

  await button(desk, 'Back').click();
  await (await eventOn(desk, 'Choir', dayIn(8))).click();
  await button(desk, 'Event options').click();
  await button(desk, 'Edit this and following events').click();
  await moveStart(desk, dayIn(9));
  await publish(desk);
  for (const days of [1, 9, 16]) await seeEvent(reader, 'Choir', dayIn(days));
  for (const days of [8, 15]) await (await eventOn(reader, 'Choir', dayIn(days))).waitFor({ state: 'detached' });

  await button(desk, 'choir.png').waitFor();
  await button(desk, 'Event options').click();
  await button(desk, 'Delete this event only').click();
  await desk.getByRole('alertdialog').getByRole('button', { name: 'Delete' }).click();
  await (await eventOn(reader, 'Choir', dayIn(9))).waitFor({ state: 'detached' });
  await seeEvent(reader, 'Choir', dayIn(16));
  assert.deepEqual(building.faults, []);
});

test('a private event waits for a guest, survives a lost connection, and reaches nobody else', async () => {
  await startIn(building, `${traveller}`, idOf('Brightlane House'));
  const [desk, guest, other] = await Promise.all([manager, traveller, occupant].map(openCalendar));
  if (!desk || !guest || !other) throw new Error('No calendar');
  await begin(desk, 'Farewell');
  await moveStart(desk, dayIn(1));
  await desk.getByRole('switch', { name: 'Invited participants only' }).click();
  await cannotPublish(desk);
  await button(desk, /^Invite participants/).click();
  await desk.getByRole('tab', { name: 'People' }).click();
  await desk.getByPlaceholder('Search').last().fill('theo');
  await desk.getByRole('checkbox', { name: 'Théo Marchetti' }).click();
  await button(desk, 'Save').click();
  await desk.getByText('Théo Marchetti').waitFor();

  await building.stop();
  await publish(desk);
  await desk.getByRole('alertdialog', { name: 'The event could not be saved' }).getByRole('button').click();
  await building.start();
  await desk.getByRole('status').getByText('No connection').waitFor({ state: 'detached' });
  await desk.getByText('Théo Marchetti').waitFor();
  await publish(desk);
  await desk.getByRole('heading', { name: 'Event details' }).waitFor();
  await seeEvent(guest, 'Farewell', dayIn(1));
  assert.equal(await (await eventOn(other, 'Farewell', dayIn(1))).count(), 0);

  await button(desk, 'Event options').click();
  await button(desk, 'Edit').click();
  await desk.getByText('Théo Marchetti').waitFor();
  await cannotPublish(desk);
  await desk.getByRole('switch', { name: 'Invited participants only' }).click();
  await publish(desk);
  await seeEvent(other, 'Farewell', dayIn(1));
});
