import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page, WebSocketRoute } from 'playwright-core';
import { type Building, fillLogin, logIn, menu, openBuilding, openService, pageAddress } from './harness.mts';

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

test('a server that says nothing at a start is asked again, and gets the user in', async () => {
  const page = await building.openPage();
  await logIn(page, 'occupant@brightlane.test');
  await menu(page).waitFor();

  let isSilent = true;
  await page.routeWebSocket(/websocket/, (device) => {
    const server = device.connectToServer();
    device.onMessage((text) => {
      if (!isSilent || JSON.parse(`${text}`).method !== 'login') server.send(text);
    });
  });
  await page.reload();
  await page.getByText('No connection').waitFor();
  isSilent = false;
  await page.getByRole('button', { name: 'Retry' }).click();
  await menu(page).waitFor();
});

test('a session that the server refuses leaves nothing of its user to the next one', async () => {
  const page = await building.openPage();
  await logIn(page, 'occupant@brightlane.test');
  await menu(page).waitFor();
  const untilTraces = (count: number) =>
    page.waitForFunction(
      (expected) => Object.keys(localStorage).filter((key) => /session\.|selectedCondo/.test(key)).length === expected,
      count,
    );
  await untilTraces(2);

  await page.routeWebSocket(/websocket/, (device) => {
    const server = device.connectToServer();
    device.onMessage((text) => {
      const { method, id } = JSON.parse(`${text}`);
      if (method === 'login') device.send(JSON.stringify({ msg: 'result', id, error: { error: 403 } }));
      else server.send(text);
    });
  });
  await page.reload();
  await page.getByRole('button', { name: 'Log in' }).waitFor();
  await untilTraces(0);
});

test('with the servers away nobody is stuck: what is known stays, and there is a way back', async () => {
  const page = await openService(building, 'occupant@brightlane.test', 'Forum');
  const back = page.getByTestId('navigation-back-button-id');
  const notice = page.getByRole('status').getByText('No connection');
  const visible = (text: RegExp | string) => page.getByText(text).filter({ visible: true }).first();
  await visible(/^Running group/).click();
  await visible('I am slow. Really slow.').waitFor();
  await building.stop();
  await notice.waitFor();
  await visible('I am slow. Really slow.').waitFor();
  await back.click();
  await building.start();
  await notice.waitFor({ state: 'detached' });

  await visible(/^Running group/).click();
  await back.waitFor();
  await page.context().setOffline(true);
  await visible('Please check your internet connection and try again.').waitFor();
  await back.click();
  await back.waitFor({ state: 'detached' });
  await page.context().setOffline(false);
  await visible(/^Running group/).waitFor();
});

test('a forgotten second page ends nobody else’s login, and follows whoever has signed in since', async () => {
  const forgotten = await building.openDevice();
  let device: WebSocketRoute | undefined;
  await forgotten.routeWebSocket(/websocket/, (opened) => {
    device = opened;
    opened.connectToServer();
  });
  await forgotten.goto(pageAddress);
  await logIn(forgotten, 'occupant@brightlane.test');
  await menu(forgotten).waitFor();

  const page = await forgotten.context().newPage();
  await page.goto(pageAddress);
  await menu(page).click();
  await page.getByRole('button', { name: 'Olivia Bennett' }).click();
  await page.getByRole('button', { name: 'Log out' }).click();
  await logIn(page, 'traveller@brightlane.test');
  await menu(page).waitFor();

  const restart = forgotten.waitForEvent('load');
  await device?.close();
  await restart;
  for (const open of [forgotten, page]) {
    await open.reload();
    await menu(open).click();
    await open.getByRole('button', { name: 'Théo Marchetti' }).waitFor();
  }
});
