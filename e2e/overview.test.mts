import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { idOf } from '../building-server/building/ids.mts';
import { type Building, menu, openBuilding, openSignedIn, waitUntil } from './harness.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
});
after(() => building.close());

const home = (page: Page) => page.getByRole('tab', { name: 'Overview' });

/** The overview of the building in which the manager was last. */
const openOverview = async (name: string, condo: string) => {
  const email = `${name}@brightlane.test`;
  const { call } = await building.actAs(email);
  await call('updateLastKnownCondo', idOf(condo));
  const page = await openSignedIn(building, email);
  await page.getByRole('heading', { name: 'Recent activity' }).waitFor();
  return page;
};

test('a manager sees what waits, in one building and in all, and what others do appears by itself', async () => {
  const page = await openOverview('portfolio', 'Canal Yard');
  await page.getByText('2 unread messages').waitFor();
  await page.getByText('3 occupants pending validation').waitFor();
  await page.getByTestId('incidents-to-validate').getByText('13', { exact: true }).waitFor();

  const condoId = idOf('Canal Yard');
  const [occupant, manager] = await Promise.all(
    ['traveller', 'manager'].map((name) => building.actAs(`${name}@brightlane.test`)),
  );
  const message = 'The gate squeaks in G minor';
  const destinataires = [idOf('portfolio@brightlane.test')];
  await occupant?.call('addMessage', { target: 'manager', condoId, message, files: [], destinataires });
  await page.getByText('3 unread messages').waitFor();
  await page.getByRole('button', { name: /wrote to the management.*G minor/s }).waitFor();
  await manager?.call('newResidentUserConfirm', idOf('wanda.kowalczyk@brightlane.test'), condoId);
  await page.getByText('2 occupants pending validation').waitFor();
  await page.getByRole('button', { name: /Marion Keller.*accepted an occupant.*Wanda Kowalczyk/s }).waitFor();

  await menu(page).click();
  await page.getByRole('button', { name: 'Canal Yard', exact: true }).click();
  await page.getByText('All Buildings').last().click();
  await home(page).click();
  await page.getByText('5 unread messages').waitFor();
  await page.getByText('5 - Weaver Court').first().waitFor();
  assert.deepEqual(building.faults, []);
});

test('each entry leads to what it is about, and the history goes back to the first one', async () => {
  const page = await openOverview('manager', 'Quai Lumière');
  await page.getByRole('button', { name: 'Ok', exact: true }).click(); // the privacy policy has changed there
  await page.getByRole('button', { name: 'See the full history' }).click();
  await page.getByRole('heading', { name: 'History' }).waitFor();
  const back = () => page.getByRole('button', { name: 'Back' }).click();
  const findEntry = async (name: RegExp) => {
    const entry = page.getByRole('button', { name }).first();
    await page.mouse.move(200, 400);
    await page.mouse.wheel(0, -100_000);
    await page.waitForFunction(() => {
      let part = document.elementFromPoint(200, 400);
      while (part?.scrollTop === 0) part = part.parentElement;
      return !part; // nothing is scrolled any more: the list begins anew
    });
    await waitUntil(async () => {
      if (await entry.count()) return true;
      await page.mouse.wheel(0, 400);
      return false;
    }, `${name} stands in the history`);
    return entry;
  };

  const screens: [RegExp, string][] = [
    [/published news/, 'News details'],
    [/announced an event/, 'Event details'],
    [/published an ad/, 'Ad details'],
    [/wrote in the forum/, 'Post'],
    [/reported an incident/, 'Incidents to validate'],
    [/wrote to the management/, 'Manager'],
  ];
  for (const [name, heading] of screens) {
    await (await findEntry(name)).click();
    await page.getByRole('heading', { name: heading, exact: true }).waitFor();
    await back();
  }

  const first = await findEntry(/accepted an occupant.*Théo Marchetti/s);
  await first.click();
  await page.getByRole('heading', { name: 'Occupant profile' }).waitFor();
  await back();
  await page.getByRole('heading', { name: 'Occupants' }).waitFor();
  await home(page).click();
  await page.getByRole('heading', { name: 'Recent activity' }).waitFor();
  assert.deepEqual(building.faults, []);
});
