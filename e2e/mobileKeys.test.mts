/*
 * Drives the giving, changing and withdrawing of mobile keys through browser pages, against one
 * building that the tests share. The manager's page acts, while the traveller's notifications, key
 * list and direct calls to the server show what came of it. openKeys waits for a key at Quai
 * Lumière, so the second test issues one by a direct call before it opens a page. Times are typed
 * as Paris wall time in a browser set to New York, and compared in UTC.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { idOf } from '../building-server/building/ids.mts';
import {
  awaitNotifications,
  type Building,
  menu,
  openBuilding,
  openService,
  openSignedIn,
  startIn,
} from './harness.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
  // The addresses and lyon are declared further down; they can be read here because the module has
  // been evaluated by the time the await above resumes.
  for (const email of [manager, traveller]) await startIn(building, email, lyon);
});
after(() => building.close());

const [manager, traveller, assistant] = ['manager', 'traveller', 'assistant'].map(
  (name) => `${name}@brightlane.test`,
) as [string, string, string];
const lyon = idOf('Quai Lumière');
const options = 'Key options, Quai Lumière';

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });

const openOccupant = async (email: string) => {
  // Neither the building's clock nor the one of its neighbours.
  const page = await openService(building, email, 'Occupants', { timezoneId: 'America/New_York' });
  await page.getByPlaceholder('Search').first().fill('marchetti');
  await page.getByText('Théo Marchetti').first().click();
  // On a half-drawn screen a count would be zero too; waiting for this button gives a later check
  // of absence its meaning.
  await button(page, 'Building').waitFor();
  return page;
};
const openKeys = async () => {
  const desk = await openOccupant(manager);
  await button(desk, 'Mobile access').click();
  await button(desk, options).waitFor();
  return desk;
};

/** From now on, new keys stay on their way to the building until the function that it gives is called. */
const holdKeys = async (page: Page) => {
  // The handle keeps the resolvers in the page. The whole object is returned rather than its
  // promise, for which evaluateHandle would wait.
  const held = await page.evaluateHandle(() => {
    const { send } = WebSocket.prototype;
    const keys = Promise.withResolvers<void>();
    // Replacing the method on the prototype reaches sockets that are already open. Messages that
    // don't name AA_generateKey go out at once, so they may overtake a held one.
    WebSocket.prototype.send = function (message) {
      if (`${message}`.includes('AA_generateKey')) keys.promise.then(() => send.call(this, message));
      else send.call(this, message);
    };
    return keys;
  });
  return () => held.evaluate(({ resolve }) => resolve());
};

/**
 * Adds days of 24 hours and reads the date in UTC: at 23:30 UTC on the 10th, dayIn(2) is the 12th.
 */
const dayIn = (days: number) => new Date(Date.now() + days * 86_400_000).toISOString().slice(0, 10);
const setDate = async (page: Page, title: string, reading: string) => {
  await button(page, new RegExp(`^${title}`)).click();
  await page.getByLabel(title).and(page.locator('input')).fill(reading);
};
/** The moments, in UTC, between which the holder's newest key opens doors. */
const readPeriod = async () => {
  const { call } = await building.actAs(traveller);
  const [key] = await call<{ startTime: number; expireTime: number }[]>('AA_userGetCards', lyon);
  // A missing key or time becomes 0 and reads as the start of 1970, so the comparison fails with a
  // readable difference instead of a thrown error.
  return [key?.startTime, key?.expireTime].map((time) => new Date(time ?? 0).toISOString().slice(0, 16));
};
/**
 * Cuts the hours out of an ending such as GMT+01:00, which gives 1 in winter and 2 in summer. Noon
 * is well away from the night hours in which the clocks change.
 */
const parisOffset = (day: string) =>
  Number(
    new Intl.DateTimeFormat('en', { timeZone: 'Europe/Paris', timeZoneName: 'longOffset' })
      .format(new Date(`${day}T12:00Z`))
      .slice(-5, -3),
  );
/**
 * 10 o'clock becomes 09:00 in winter and 08:00 in summer. The hour must not be less than the
 * offset, as the day isn't carried back.
 */
const inUtc = (day: string, hour: number) => `${day}T${String(hour - parisOffset(day)).padStart(2, '0')}:00`;

test('a key is issued by the building’s clock, changed and withdrawn, and its holder is told each time', async () => {
  const [desk, holder] = await Promise.all([openKeys(), awaitNotifications(building, traveller)]);
  await button(desk, 'Create a key').click();
  await desk.getByLabel('Delete Atelier 101').click();
  assert.ok(await desk.getByTestId('save-key-button').isDisabled(), 'it would open nobody’s own door');
  await button(desk, /^Doors/).click();
  await desk.getByText('Atelier 102 [Aile Saône]').click();
  await button(desk, 'Done').click();
  await setDate(desk, 'Check in date', `${dayIn(2)}T10:00`);
  await setDate(desk, 'Check out date', `${dayIn(4)}T16:00`);
  // The hold must be in place before saving, or the key could be issued before the waiting state
  // is looked at.
  const release = await holdKeys(desk);
  await desk.getByTestId('save-key-button').click();
  await desk.goBack();
  await desk.waitForTimeout(700);
  assert.ok(await desk.getByText('Creating the key').isVisible(), 'a refusal would still be read');
  await release();
  await holder.getByRole('button', { name: /You have a new mobile key/ }).click();
  await desk.getByText('Atelier 102', { exact: true }).waitFor();
  assert.deepEqual(await readPeriod(), [inUtc(dayIn(2), 10), inUtc(dayIn(4), 16)]);

  await button(holder, 'Keys').click();
  await holder.getByText('Atelier 102').waitFor();
  assert.equal(await holder.getByText('Atelier 101').count(), 0, 'the former key was replaced');

  await button(desk, options).click();
  await button(desk, 'Edit the key').click();
  await button(desk, /^Check in date/).click(); // looking changes nothing
  await button(desk, /^Doors/).click();
  await desk.getByText('Atelier 201 [Aile Rhône]').click();
  await button(desk, 'Done').click();
  await desk.getByTestId('save-key-button').click();
  await desk.getByText('Atelier 201', { exact: true }).waitFor();
  // The edit changed the doors alone, so the period must have survived it to the minute.
  assert.deepEqual(await readPeriod(), [inUtc(dayIn(2), 10), inUtc(dayIn(4), 16)]);

  await button(desk, options).click();
  await button(desk, 'Delete the key').click();
  await holder.getByRole('button', { name: /Your mobile key has been withdrawn/ }).waitFor();
  await button(desk, options).waitFor({ state: 'detached' });
  await button(desk, 'Key options, Canal Yard').waitFor();
  assert.deepEqual(building.faults, []);
});

test('without the server nobody reads that there are no keys, and the form keeps what was filled in', async () => {
  const { call } = await building.actAs(manager);
  const holder = await building.actAs(traveller);
  const [startDate, endDate] = [Date.now(), Date.now() + 86_400_000];
  const roomNumbers = { guest: ['Atelier 103'], common: [] };
  const key = { userId: holder.userId, condoId: lyon, roomNumbers, startDate, endDate, overridePreviousKey: true };
  assert.deepEqual(await call('AA_generateKey', key), { status: true });

  const [desk, lookingOn] = await Promise.all([openKeys(), openKeys()]);
  // This page leaves the key list while the server still answers, so that it can open the list
  // again without one.
  await lookingOn.getByRole('button', { name: 'Back' }).last().click();
  await button(desk, 'Create a key').click();
  await desk.getByText('Atelier 103 [Aile Saône]').waitFor();
  // Turned away from its initial state, the switch shows later whether the form was kept or built
  // anew.
  await desk.getByRole('switch', { name: 'Replace earlier keys' }).click();
  await building.stop();
  await desk.getByTestId('save-key-button').click();
  await button(lookingOn, 'Mobile access').click();
  await desk.getByText('An error has occurred [500]').waitFor();
  await desk.getByText('Atelier 103 [Aile Saône]').waitFor();
  assert.equal(await desk.getByRole('switch', { name: 'Replace earlier keys' }).isChecked(), false);
  assert.equal(await lookingOn.getByText('No keys yet').count(), 0);

  await building.start();
  await button(lookingOn, options).waitFor();
});

test('who may not give keys finds no way to them', async () => {
  const page = await openOccupant(assistant);
  assert.equal(await button(page, 'Mobile access').count(), 0);

  const condoId = idOf('Canal Yard');
  const { userId } = await startIn(building, assistant, condoId);
  const there = await openSignedIn(building, assistant);
  await menu(there).click();
  await button(there, 'Canal Yard').waitFor();
  assert.equal(await button(there, 'Occupants').count(), 0);
  const data = { type: 'assaAbloy', path: 'managerMobileAccess', condoId, user: { _id: userId } };
  // The function runs in the page and can't see the test's variables, so the data is passed as an
  // argument.
  await there.evaluate((data) => window.dispatchEvent(new CustomEvent('push', { detail: { isOpened: true, data } })), {
    ...data,
    availableCondos: [condoId],
  });
  await there.getByText('Restricted access').waitFor();
});
