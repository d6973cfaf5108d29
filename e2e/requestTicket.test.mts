/*
 * Follows single tickets through conversations, status changes, failed sending and links, with up
 * to two browser pages open on one shared building. What colleagues do is either played on a
 * second page or asked of the server directly through actAs, so that the page under test has to
 * find out by itself. Helpers that take the last match cope with screens that stay in the document
 * beneath the current one. Checks that something is absent count at once, so they come after a
 * wait for something that arrives with it or later.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { idOf } from '../building-server/building/ids.mts';
import { addPhoto, awaitNotifications, type Building, openBuilding, openService, pageAddress } from './harness.mts';
import { writeTicket } from './writeTicket.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
});
after(() => building.close());

/**
 * These come out of a mapped array, which a strict compiler may type as possibly undefined. The
 * template strings around them and the default of openList turn them into plain strings.
 */
const [occupant, traveller, manager, assistant] = ['occupant', 'traveller', 'manager', 'assistant'].map(
  (name) => `${name}@brightlane.test`,
);
const [home, yard] = [idOf('Brightlane House'), idOf('Canal Yard')];

const openList = (email = '', service = 'Request Center') => openService(building, email, service);

const row = (page: Page, title: string) =>
  page.getByTestId('scroll-view-request-center').getByRole('button', { name: title });
const conversation = (page: Page) => page.getByTestId('ticket-conversation').last();
/**
 * Exact, so that a short status such as "New" isn't found inside a longer name.
 */
const status = (page: Page, name: string) => page.getByRole('img', { name, exact: true }).last();
const back = (page: Page) => page.getByRole('button', { name: 'Back' }).click();
const reply = (page: Page) => page.getByPlaceholder('Write a reply');
/**
 * The placeholder tells a reply from an internal note, so the matching tab has to be open before
 * this is called.
 */
const write = async (page: Page, text: string, placeholder = 'Write a reply') => {
  await page.getByPlaceholder(placeholder).fill(text);
  await page.getByRole('button', { name: 'Send' }).last().click();
};

test('a ticket is open once a manager answers, and the occupant gets the answers but not the notes', async () => {
  const title = 'The blind is stuck';
  await writeTicket(building, `${occupant}`, { title });
  const desk = await openList(manager);
  await row(desk, title).click();
  await status(desk, 'New').waitFor();
  await addPhoto(desk, 'blind.png');
  await write(desk, 'Is it this one?');
  // Nobody touched the status: the manager's first answer alone moves the ticket from "New" to
  // "Open".
  await conversation(desk).getByText('changed the status from "New" to "Open"').waitFor();
  await conversation(desk).getByText('Is it this one?').waitFor();
  await status(desk, 'Open').waitFor();
  await desk.getByRole('tab', { name: 'Internal note' }).click();
  await write(desk, 'The third one this year', 'Write an internal note');
  await conversation(desk).getByText('The third one this year').waitFor();
  await back(desk);

  const asker = await openList(occupant, 'My Requests');
  await row(asker, title).click();
  await conversation(asker).getByText('Is it this one?').waitFor();
  await conversation(asker).getByRole('button', { name: 'blind.png' }).waitFor();
  // Both counts come after the public answer and its photo have arrived, so an empty result isn't
  // just a page that is still loading.
  assert.equal(await asker.getByText('The third one this year').count(), 0);
  assert.equal(await asker.getByRole('tab', { name: 'Internal note' }).count(), 0);
  await write(asker, 'Yes, that one');
  await conversation(asker).getByText('Yes, that one').waitFor();
  await back(asker);

  // The locator is looked up at each use, so the same constant first finds nothing and later finds
  // the mark.
  const mark = row(desk, title).getByRole('img', { name: 'New', exact: true });
  assert.equal(await mark.count(), 0);
  // The occupant has answered meanwhile, but the row doesn't show it yet. Opening another ticket
  // and coming back is what brings the list up to date.
  await row(desk, 'A lamp flickers').click();
  await conversation(desk).waitFor();
  await back(desk);
  await mark.waitFor();

  await row(desk, title).click();
  await desk.getByRole('button', { name: 'Open Status' }).click();
  await desk.getByRole('radio', { name: 'Archived' }).click();
  await status(desk, 'Archived').waitFor();
  // The occupant opens the ticket again and waits for the status first, because isEditable tells
  // the state of that moment.
  await row(asker, title).click();
  await status(asker, 'Archived').waitFor();
  assert.equal(await reply(asker).isEditable(), false);
  assert.deepEqual(building.faults, []);
});

test('what colleagues did meanwhile shows once the application is back, and a ticket that they opened stays open', async () => {
  const title = 'The door sings';
  const id = await writeTicket(building, `${occupant}`, { title });
  const desk = await openList(manager);
  await row(desk, title).click();
  // The page has to hold the old status before the colleague changes it, otherwise there is
  // nothing outdated to test.
  await status(desk, 'New').waitFor();
  const colleague = await building.actAs(`${assistant}`);
  const setStatus = (value: number) =>
    colleague.ask(
      'mutation ($in: String!, $id: ObjectID!, $value: Int!) { changeRequestTicketStatus(condoId: $in, ticketId: $id, statusValue: $value) { _id } }',
      { in: home, id, value },
    );
  // The ticket is opened behind the manager's back, while the page has last shown "New". The reply
  // that follows must leave it open.
  await setStatus(2);
  await write(desk, 'Which song?');
  await status(desk, 'Open').waitFor();
  await conversation(desk).getByText('Which song?').waitFor();
  assert.equal(await desk.getByText('Not from here').count(), 0);

  // Plays the application going to the background and coming back. Defining the property doesn't
  // notify anybody, so the event is sent by hand.
  const show = (visibility: string) =>
    desk.evaluate((value) => {
      // An own property on the document hides the browser's getter. It has to be configurable, or
      // the second call, for "visible", would throw.
      Object.defineProperty(document, 'visibilityState', { value, configurable: true });
      document.dispatchEvent(new Event('visibilitychange'));
    }, visibility);
  await show('hidden');
  // The change falls between hidden and visible, so the return is what must fetch it: 3 turns
  // "Open" into "Pending".
  await setStatus(3);
  await show('visible');
  await status(desk, 'Pending').waitFor();
  await conversation(desk).getByText('from "Open" to "Pending"').waitFor();
  await back(desk);
  await row(desk, title).getByRole('img', { name: 'Pending' }).waitFor();
  await row(desk, title).getByRole('img', { name: 'New', exact: true }).waitFor({ state: 'detached' });
  assert.deepEqual(building.faults, []);
});

test('what the server does not get comes back into the input with its files', async () => {
  const desk = await openList(manager);
  await row(desk, 'Coffee on the carpet').click();
  await conversation(desk).getByText('Who has the big machine?').waitFor();
  await addPhoto(desk, 'carpet.png');
  // The photo is added while the server still runs, and the server stops before Send, so both the
  // file and the text fail to go out.
  await building.stop();
  await write(desk, 'It comes tomorrow');
  // Each failure has a dialog of its own, and they are dismissed in this order.
  for (const name of ['File error', 'Not sent']) {
    await desk.getByRole('alertdialog', { name }).getByRole('button').click();
  }
  await desk.getByRole('listitem', { name: 'carpet.png' }).waitFor();
  assert.equal(await reply(desk).inputValue(), 'It comes tomorrow');
  await building.start();
  // Nothing is typed or attached again: what came back into the input is sent as it is.
  await desk.getByRole('button', { name: 'Send' }).last().click();
  await conversation(desk).getByRole('button', { name: 'carpet.png' }).waitFor();
  assert.equal(await reply(desk).inputValue(), '');
});

test('a ticket of another building opens there, where its own rights count', async () => {
  // The page is ready for notifications before the ticket is written, so the one pressed below
  // arrives while the application is open.
  const page = await awaitNotifications(building, `${assistant}`);
  const inYard = await writeTicket(building, `${traveller}`, { title: 'The gate squeaks', condoId: yard });
  const { ask } = await building.actAs(`${manager}`);
  const watch =
    'mutation ($in: String!, $data: RequestCenterTicketUpdateInput!) { updateRequestTicket(condoId: $in, ticketData: $data) { _id } }';
  await ask(watch, { in: yard, data: { _id: inYard, watchersIds: ['all'] } });
  const say =
    'mutation ($id: String!, $text: String!, $to: String) { addComment(module: "requestCenter", postId: $id, text: $text, channel: $to) { _id } }';
  // The internal note goes first. Once the public answer is visible, the note would be too if the
  // assistant were allowed to see it.
  await ask(say, { id: inYard, text: 'Whoever complains gets the oil can', to: 'internal' });
  await ask(say, { id: inYard, text: 'Oil is on its way' });

  // Serves both ways in, the notification and the link, which must show the same ticket with the
  // same limits.
  const checkYard = async () => {
    await page.getByRole('heading', { name: 'The gate squeaks' }).waitFor();
    await page.getByText('Canal Yard', { exact: true }).last().waitFor();
    await conversation(page).getByText('Oil is on its way').waitFor();
    assert.equal(await page.getByText('Whoever complains').count(), 0);
    assert.equal(await page.getByRole('tab', { name: 'Internal note' }).count(), 0);
  };
  await page.getByRole('button', { name: /Oil is on its way/ }).click();
  await checkYard();

  const open = (ticketId = '') => page.goto(`${pageAddress}request-center?ticketId=${ticketId}`);
  // The same assistant does get the internal tab on a ticket of Brightlane House, so its absence
  // in the yard comes from the building and not from the person.
  await open(idOf(`ticket ${home} 0`));
  await page.getByText('Brightlane House', { exact: true }).last().waitFor();
  await page.getByRole('tab', { name: 'Internal note' }).waitFor();
  await open(inYard);
  await checkYard();
  await open('0'.repeat(24));
  await page.getByRole('heading', { name: 'Not found' }).waitFor();
});

test('tickets opened one after the other keep their own conversations', async () => {
  const page = await openList(manager);
  // Has to be the ticket that is opened first below. With another id no request would be held
  // back, and the wait for answered would not end.
  const slowId = idOf(`ticket ${home} 0`);
  const answered = Promise.withResolvers<void>();
  await page.route(/graphql/, async (route) => {
    const body = route.request().postData() ?? '';
    // Only the comments of that one ticket are delayed. Other requests go on untouched, and a
    // request without a body counts as an empty text.
    if (!body.includes(slowId) || !body.includes('GetComments')) return route.fallback();
    await page.waitForTimeout(3000);
    await route.continue();
    // At this point the request has been sent on, but its answer may still be under way. The half
    // second further down leaves time for it to arrive.
    answered.resolve();
  });
  await row(page, 'The meeting room').click();
  await reply(page).waitFor();
  await back(page);
  await row(page, 'Coffee on the carpet').click();
  // The second conversation is on screen before the three seconds are over, so the first one's
  // comments come in late, when they could replace or join it.
  await conversation(page).getByText('Who has the big machine?').waitFor();
  await answered.promise;
  await page.waitForTimeout(500);
  assert.equal(await page.getByText('Thank you for your patience').count(), 0);
  assert.equal(await conversation(page).getByText('Who has the big machine?').count(), 1);
});
