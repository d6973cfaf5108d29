import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { idOf } from '../building-server/building/ids.mts';
import { type Building, logIn, menu, openBuilding, pageAddress } from './harness.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
});
after(() => building.close());

const occupant = 'occupant@brightlane.test';

const write = async (message: string) => {
  const { call } = await building.actAs('traveller@brightlane.test');
  const condoId = idOf('Brightlane House');
  await call('addMessage', { target: 'occupant', condoId, message, files: [], destinataires: [idOf(occupant)] });
};

const isRegistered = (page: Page) =>
  page.waitForEvent('websocket', (socket) => socket.url().includes('/push/')).then(() => page.waitForTimeout(1000));

test('a notification comes to the browser, open or closed, and a press opens what it names', async () => {
  const page = await building.openPage();
  const registered = isRegistered(page);
  await logIn(page, occupant);
  await registered;
  await write('Coffee at ten?');
  await page.getByRole('button', { name: 'Brightlane House Théo Marchetti: Coffee at ten?' }).click();
  await page.getByRole('heading', { name: 'Occupant' }).waitFor();

  await page.goto('about:blank');
  await write('Or at eleven?');
  await page.goto(pageAddress);
  await menu(page).waitFor();
  await page.getByText('Or at eleven?').waitFor();
});
