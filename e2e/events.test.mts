import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { idOf } from '../building-server/building/ids.mts';
import { awaitNotifications, type Building, openBuilding, openService } from './harness.mts';

let building: Building;
let host: Awaited<ReturnType<Building['actAs']>>;
let eventId: string;
before(async () => {
  building = await openBuilding();
  host = await building.actAs(`${manager}`);
  eventId = await host.call('module-actu-create-post', chess);
});
after(() => building.close());

const condoId = idOf('Brightlane House');
const [occupant, traveller, coordinator, manager] = ['occupant', 'traveller', 'coordinator', 'manager'].map(
  (name) => `${name}@brightlane.test`,
);

const dayIn = (weeks: number) => {
  const date = new Date();
  date.setDate(date.getDate() + 7 * weeks);
  return date;
};
const write = (date: Date) => date.toLocaleDateString('en-GB');

/** Takes place once a week from today on, three times. */
const chess = {
  condoId,
  title: 'Chess for two',
  description: 'Bring a **clock**.',
  startDate: write(dayIn(0)),
  startHour: '23:59',
  endDate: '',
  endHour: '-1',
  isRecurring: true,
  recurringFrequency: 'weekly',
  recurringEnd: { year: dayIn(2).getFullYear(), month: dayIn(2).getMonth() + 1, day: dayIn(2).getDate() },
  allowAction: true,
  allowComment: true,
  isLimited: true,
  participantLimit: 2,
};

/** Its first date, today. The list has the whole month, and the calendar opens at today. */
const firstChess = new RegExp(`^Chess for two \\w+ ${dayIn(0).getDate()},`);

const openCalendar = (email = '') => openService(building, email, 'Events');
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });
const goForAllWeeks = async (page: Page) => {
  await button(page, firstChess).click();
  await button(page, 'Going').click();
  await button(page, 'Answer for this and following events').click();
};

test('who takes a seat for all weeks has it, and the next one is told which dates are full', async () => {
  const [first, second] = await Promise.all([openCalendar(occupant), openCalendar(coordinator)]);
  await goForAllWeeks(first);
  await first.getByText('You are going').waitFor();
  await host.call('eventResponse', eventId, 'going', false);
  await first.getByText('You and 1 other person are going').click();
  await first
    .getByText(/^Marion /)
    .nth(1)
    .waitFor(); // she is the author too

  await goForAllWeeks(second);
  const notice = second.getByRole('alertdialog');
  await notice.getByText('There are no places left on these dates').waitFor();
  const text = await notice.innerText();
  assert.ok(text.includes(write(dayIn(0))) && !text.includes(write(dayIn(1))), text);
  await notice.getByRole('button').click();
  await button(second, 'Maybe').click();
  await button(second, 'Answer for this event only').click();
  await second.getByRole('button', { name: 'Maybe', exact: true, pressed: true }).waitFor();
  assert.deepEqual(building.faults, []);
});

test('comments reach whoever has the event open, and a deleted series leaves every calendar', async () => {
  const [reader, desk] = await Promise.all([openCalendar(traveller), openCalendar(manager)]);
  await button(desk, firstChess).click();
  await button(reader, firstChess).click();
  await reader.getByPlaceholder('Write a comment').fill('White or black?');
  await button(reader, 'Send').click();
  await desk.getByText('White or black?', { exact: true }).waitFor();

  const saved = reader.waitForEvent('download');
  await button(reader, 'Event options').click();
  await button(reader, 'Add to calendar').click();
  await reader.getByRole('alertdialog').getByRole('button', { name: 'OK' }).click();
  assert.equal((await saved).suggestedFilename(), 'event.ics');
  await reader.getByRole('alertdialog', { name: 'Success' }).getByRole('button').click();

  await button(desk, 'Event options').click();
  await button(desk, 'Delete all events of the series').click();
  await desk.getByRole('alertdialog').getByRole('button', { name: 'Delete' }).click();
  await reader.getByRole('heading', { name: 'Not found' }).waitFor();
  await button(desk, /^Chess for two/)
    .first()
    .waitFor({ state: 'detached' });
  assert.deepEqual(building.faults, []);
});

test('the notification of a new event opens it', async () => {
  const page = await awaitNotifications(building, `${occupant}`);
  await host.call('module-actu-create-post', { ...chess, title: 'Chess by candlelight' });
  await button(page, /Chess by candlelight/).click();
  await page.getByRole('heading', { name: 'Chess by candlelight' }).waitFor();
  await button(page, 'Going').waitFor();
  assert.deepEqual(building.faults, []);
});
