import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { idOf } from '../building-server/building/ids.mts';
import {
  addPhoto,
  awaitNotifications,
  type Building,
  holdFor,
  logIn,
  menu,
  openBuilding,
  openLink,
  openService,
  pageAddress,
  waitUntil,
} from './harness.mts';

let building: Building;
/** The conversation of the occupant and the traveller. */
let pair: unknown;
before(async () => {
  building = await openBuilding();
  const { call } = await building.actAs(occupant);
  pair = await call('checkResidentRoomExist', [idOf(traveller)], condoId);
});
after(() => building.close());

const condoId = idOf('Brightlane House');
const [occupant = '', traveller = '', coordinator = ''] = ['occupant', 'traveller', 'coordinator'].map(
  (name) => `${name}@brightlane.test`,
);

const input = (page: Page) => page.getByPlaceholder('Write a message');
const message = (page: Page, text: string) => page.getByRole('article').getByText(text, { exact: true });
const send = async (page: Page, text: string) => {
  await input(page).fill(text);
  await page.getByRole('button', { name: 'Send' }).click();
};
const choose = async (page: Page, text: string, action: string) => {
  await holdFor(page.getByRole('button', { name: action, exact: true }), message(page, text));
};
const confirm = (page: Page) => page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).click();
const chooseOption = async (page: Page, option: string) => {
  await page.getByRole('button', { name: 'More options' }).click();
  await page.getByRole('button', { name: option, exact: true }).click();
};

const getLink = (id: unknown, home = condoId) => `messenger/personal/${id}?condoId=${home}`;
const openConversation = async (email: string) => {
  const page = await openLink(building, email, getLink(pair));
  await message(page, 'With pleasure, see you there.').waitFor();
  return page;
};

test('who writes about an ad is answered at once, and can change or take back what was written', async () => {
  const { call } = await building.actAs(coordinator);
  await call('module-classifieds-create-ad', { condoId, title: 'Reading lamp', description: 'Warm light', files: [] });
  const [writer, reader] = await Promise.all([
    openService(building, occupant, 'Classified ads'),
    awaitNotifications(building, coordinator),
  ]);
  await writer.getByText('Reading lamp').click();
  await writer.getByRole('button', { name: 'Write a message' }).click();
  await writer.getByRole('heading', { name: 'Messages' }).waitFor();
  await addPhoto(writer, 'corner.png');
  const uploading = Promise.withResolvers<void>();
  await writer.route(/upload/, (upload) => uploading.promise.then(() => upload.continue()));
  await send(writer, 'Would it fit in here?');
  await writer.getByRole('listitem', { name: 'corner.png' }).waitFor({ state: 'detached' });
  await writer.waitForTimeout(200); // presses that follow each other faster than people write are one
  await send(writer, 'Or is it too large?');
  assert.equal(await input(writer).inputValue(), '');
  await writer.waitForTimeout(500); // both are on their way, and there is no conversation yet
  uploading.resolve();

  await reader.getByRole('button', { name: /Olivia Bennett: Would it fit/ }).click();
  await reader.getByRole('button', { name: 'corner.png' }).waitFor();
  await input(reader).pressSequentially('Easily');
  await writer.getByText('is typing...').waitFor();
  await reader.getByRole('button', { name: 'Send' }).click();
  await message(writer, 'Easily').waitFor();
  await writer.getByText('is typing...').waitFor({ state: 'detached' });

  await input(writer).fill('And the colour?');
  await choose(writer, 'Would it fit in here?', 'Edit');
  await send(writer, 'Would it fit in this corner?');
  await reader.getByText('Would it fit in this corner? (edited)').waitFor();
  assert.equal(await input(writer).inputValue(), 'And the colour?', 'what was being written is there again');
  await reader.getByRole('button', { name: 'corner.png' }).waitFor();

  await choose(reader, 'Easily', 'Delete');
  await confirm(reader);
  await message(writer, 'Easily').waitFor({ state: 'detached' });
  for (const text of ['Or is it too large?', 'Would it fit in this corner? (edited)']) {
    await choose(writer, text, 'Delete');
    await confirm(writer);
    await message(reader, text).waitFor({ state: 'detached' });
  }
  await writer.getByRole('heading', { name: 'Ad details' }).waitFor();
  assert.deepEqual(building.faults, []);
});

test('whoever is blocked can write no more, until they may again', async () => {
  const [blocking, blocked] = await Promise.all([openConversation(occupant), openConversation(traveller)]);
  await chooseOption(blocking, 'Block user');
  await confirm(blocking);
  await input(blocked).waitFor({ state: 'detached' });
  await input(blocking).waitFor({ state: 'detached' });
  const { call } = await building.actAs(traveller);
  await assert.rejects(call('addComment', pair, 'Hello?', []), { reason: 'Blocked' });

  await confirm(blocking); // that it is done
  await chooseOption(blocking, 'Unblock user');
  await confirm(blocking);
  await input(blocked).waitFor();
  await send(blocked, 'Sorry about the cake');
  await message(blocking, 'Sorry about the cake').waitFor();
});

test('somebody who joins is greeted by all, and reads along', async () => {
  const [inviting, other] = await Promise.all([openConversation(occupant), openConversation(traveller)]);
  await chooseOption(inviting, 'Add a participant');
  await inviting.getByRole('heading', { name: 'Participants' }).waitFor();
  await inviting.getByPlaceholder('Search').last().fill('ruben');
  await inviting.getByText('Ruben Castellanos').click();
  await inviting.getByRole('button', { name: 'Save' }).click();
  for (const page of [inviting, other]) await page.getByText('Ruben Castellanos has been added').waitFor();
  const joined = await openConversation(coordinator);
  await send(joined, 'Is there any cake left?');
  await message(other, 'Is there any cake left?').waitFor();
});

test('a message whose answer is lost with the connection is there once, and nobody hears of a failure', async () => {
  const page = await building.openDevice();
  let isLost = false;
  await page.routeWebSocket(/websocket/, (socket) => {
    const server = socket.connectToServer();
    socket.onMessage((text) => {
      server.send(text);
      if (isLost || !String(text).includes('addComment')) return;
      isLost = true;
      server.onMessage(() => {});
      setTimeout(() => socket.close(), 300);
    });
  });
  await page.goto(pageAddress);
  await logIn(page, occupant);
  await menu(page).waitFor();
  await page.goto(pageAddress + getLink(pair));
  await message(page, 'With pleasure, see you there.').waitFor();
  await send(page, 'See you');
  await message(page, 'See you').waitFor();
  await page.waitForTimeout(2000);
  assert.equal(isLost, true);
  assert.equal(await message(page, 'See you').count(), 1);
  assert.equal(await page.getByRole('alertdialog').count(), 0);
  await waitUntil(async () => (await input(page).inputValue()) === '', 'the message has left the input');
});

test('a message that finds no server is in the input again, with its photo', async () => {
  const page = await openConversation(occupant);
  await addPhoto(page, 'menu.png');
  await input(page).fill('Leek tart today');
  await building.stop();
  await page.getByRole('button', { name: 'Send' }).click();
  await page.getByRole('alertdialog').getByRole('button').click();
  await page.getByRole('listitem', { name: 'menu.png' }).waitFor();
  assert.equal(await input(page).inputValue(), 'Leek tart today');
  await building.start();
});

test('a link finds its conversation in another building too, and says when there is none', async () => {
  const page = await openConversation(traveller);
  const { call } = await building.actAs(traveller);
  const lyon = idOf('Quai Lumière');
  const found = await call('checkResidentRoomExist', [idOf('aiko.yamamoto@brightlane.test')], lyon);
  await page.goto(pageAddress + getLink(found, lyon));
  await message(page, 'Oui, près de la fenêtre. Je vous la garde avec mon écharpe.').waitFor();
  await page.goto(pageAddress + getLink('nowhere'));
  await page.getByRole('heading', { name: 'Not found' }).waitFor();
});
