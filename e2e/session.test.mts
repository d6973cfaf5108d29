import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page, WebSocketRoute } from 'playwright-core';
import { type Building, fillLogin, logIn, menu, openBuilding } from './harness.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
});
after(() => building.close());

/** Keeps the user's buildings back until the function that it gives is called. */
const holdBuildingsBack = async (page: Page) => {
  const kept: { device: WebSocketRoute; message: object }[] = [];
  await page.routeWebSocket(/websocket/, (device) => {
    const server = device.connectToServer();
    server.onMessage((text) => {
      const message = JSON.parse(`${text}`);
      if (message.collection === 'users' && message.fields?.condos) {
        const { condos, ...fields } = message.fields;
        kept.push({ device, message: { ...message, msg: 'changed', fields: { condos } } });
        message.fields = fields;
      }
      device.send(JSON.stringify(message));
    });
  });
  return () => {
    for (const { device, message } of kept) device.send(JSON.stringify(message));
  };
};

test('a user without a building is told, gets in as soon as there is one, and can sign out', async () => {
  const page = await building.openPage();
  await logIn(page, 'occupant@brightlane.test');
  await menu(page).waitFor();

  const giveBuildings = await holdBuildingsBack(page);
  await page.reload();
  await page.getByRole('heading', { name: 'Restricted access' }).waitFor();
  giveBuildings();
  await menu(page).waitFor();

  await page.reload();
  await page.getByRole('button', { name: 'Log out' }).click();
  await page.getByRole('button', { name: 'Log in' }).click();
  await fillLogin(page, 'traveller@brightlane.test');
  assert.deepEqual(building.faults, []);
});
