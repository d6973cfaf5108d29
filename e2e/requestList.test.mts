/*
 * Drives the Request Center list in a browser against one building that is started before the
 * tests and closed after them. The locator helpers take a page and are resolved anew at each use,
 * so one helper serves before and after the list changes. Filters, sorting and text search are
 * worked through the page, while some tickets are changed or written past it, to see what the list
 * makes of that. The tests share the building's data, so what one of them changes is there for the
 * next. Most end by checking that the building has gathered no faults.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { idOf } from '../building-server/building/ids.mts';
import { ticketExamples } from '../building-server/building/requests/ticketExamples.mts';
import {
  awaitNotifications,
  type Building,
  menu,
  openBuilding,
  openService,
  openSignedIn,
  pageAddress,
  restingPlace,
  untilLastIn,
  waitUntil,
} from './harness.mts';
import { writeTicket } from './writeTicket.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
});
after(() => building.close());

const [manager, portfolio] = ['manager@brightlane.test', 'portfolio@brightlane.test'];
const home = idOf('Brightlane House');

/**
 * Waits for a known ticket, so that a test starts on a filled list and a later wait for a ticket
 * to go can't pass on an empty one.
 */
const openList = async () => {
  const page = await openService(building, manager, 'Request Center');
  await ticket(page, 'Water under the sink').waitFor();
  return page;
};

const list = (page: Page) => page.getByTestId('scroll-view-request-center');
/**
 * A string name matches any part of the button's name, whatever the case, so the start of a title
 * is enough to find its row.
 */
const ticket = (page: Page, title: string) => list(page).getByRole('button', { name: title });
const chip = (page: Page, name: string) => page.getByRole('button', { name: `${name}:` });
const back = (page: Page) => page.getByRole('button', { name: 'Back' }).click();

/**
 * Waits until the button is gone, so that the next press doesn't land on the closing filter.
 */
const apply = async (page: Page) => {
  const button = page.getByRole('button', { name: 'Apply' });
  await button.click();
  await button.waitFor({ state: 'detached' });
};
/** Opens a filter, presses some of its values, and applies them. */
const choose = async (page: Page, filter: string, ...values: string[]) => {
  await chip(page, filter).click();
  for (const name of values) await page.getByRole('checkbox', { name }).click();
  await apply(page);
};
/**
 * A ticket that isn't drawn gives NaN. Comparing with NaN is false, so the wait for the order goes
 * on instead of passing too early.
 */
const topOf = async (page: Page, title: string) => (await ticket(page, title).boundingBox())?.y ?? Number.NaN;

test('managers find tickets by what they are about, where and whose they are, the urgent ones first', async () => {
  const page = await openList();
  await choose(page, 'Category', 'Lighting', 'Heating');
  await ticket(page, 'Coffee on the carpet').waitFor({ state: 'detached' });
  await chip(page, 'Sort by').click();
  await page.getByRole('radio', { name: 'Priority' }).click();
  await page.getByRole('radio', { name: 'Priority' }).waitFor({ state: 'detached' });
  // A smaller y is higher on the page. The list may still be sorting, hence a repeated look and
  // not a single assertion.
  await waitUntil(
    async () => (await topOf(page, 'Sensor reports')) < (await topOf(page, 'The meeting room')),
    'the urgent one comes first',
  );

  await chip(page, 'Assignee').click();
  // The list has a search box of its own, so the filter's box is taken as the last one. Capitals
  // must still find the name.
  await page.getByRole('searchbox').last().fill('KELLER');
  await page.getByRole('checkbox', { name: 'Beatriz' }).waitFor({ state: 'detached' });
  await page.getByRole('checkbox', { name: 'Marion Keller' }).click();
  await apply(page);
  await ticket(page, 'Sensor reports').waitFor({ state: 'detached' });
  await ticket(page, 'The meeting room').waitFor();

  await page.getByRole('searchbox').fill('MEETING');
  await ticket(page, 'A draught').waitFor({ state: 'detached' });
  await ticket(page, 'The meeting room').waitFor();
  // The category and assignee filters still hold here, and the text narrows what they left to one
  // row.
  assert.equal(await list(page).getByRole('button').count(), 1);
  await page.getByRole('searchbox').fill('no such thing');
  await page.getByText('There is nothing to show').waitFor();
  await page.getByRole('searchbox').fill('the');
  await page.getByRole('button', { name: 'Reset the filter' }).click();
  await ticket(page, 'Water under the sink').waitFor();
  assert.deepEqual(building.faults, []);
});

test('the list goes on to its end, and is as it was left after a look at a ticket, but for what has changed', async () => {
  const page = await openList();
  const last = ticket(page, 'Chairs for a reading on Friday');
  await list(page).hover();
  // Rows further down may not be there yet, so the wheel turns 600 pixels at a time, with a pause
  // for them to load. Only the last ticket coming into view ends the loop.
  while (!(await last.isVisible())) {
    await page.mouse.wheel(0, 600);
    await page.waitForTimeout(100);
  }
  await last.scrollIntoViewIfNeeded();
  const title = 'A draught at the east door';
  // The place is measured once the row has come to rest, to compare it with the place after the
  // return.
  const place = await restingPlace(ticket(page, title));
  await ticket(page, title).getByText('O', { exact: true }).waitFor();
  await ticket(page, title).click();
  await list(page).waitFor({ state: 'hidden' });

  const { ask } = await building.actAs(manager);
  // The id is derived from the building and the ticket's index among the examples, so the title
  // has to be spelled exactly as it is there.
  const ticketId = idOf(`ticket ${home} ${ticketExamples.findIndex((example) => example.title === title)}`);
  const solve =
    'mutation ($in: String!, $id: ObjectID!) { changeRequestTicketStatus(condoId: $in, ticketId: $id, statusValue: 4) { _id } }';
  // The status changes through the server while the ticket covers the list, so the list has to
  // pick it up by itself: the row's O turns into S.
  await ask(solve, { in: home, id: ticketId });
  await back(page);
  await ticket(page, title).getByText('S', { exact: true }).waitFor();
  assert.equal(await restingPlace(ticket(page, title)), place);
  // The far end is still loaded, so coming back didn't cut the list down to its first part.
  assert.ok(await last.isVisible());
  assert.deepEqual(building.faults, []);
});

test('with all buildings selected, one is asked for first', async () => {
  const page = await openSignedIn(building, portfolio);
  await menu(page).click();
  await page.getByRole('button', { name: /Canal Yard|Weaver Court/ }).click();
  await page.getByRole('button', { name: 'All Buildings' }).click();
  await page.getByText('9 Mill Lane, Leeds').waitFor(); // the menu asks too
  // The goto below loads the application anew, so the change of building has to be settled before
  // it.
  await untilLastIn(building, `${portfolio}`, null);
  await page.goto(`${pageAddress}request-center`);
  await page.getByRole('heading', { name: 'Request Center' }).waitFor();
  await page.getByRole('button', { name: /Weaver Court/ }).waitFor();
  // A count doesn't wait, so it is taken after the buildings to choose from have appeared.
  assert.equal(await page.getByRole('button', { name: 'All Buildings' }).count(), 0);
  await page.getByRole('button', { name: /Weaver Court/ }).click();
  await ticket(page, 'Water under the sink').waitFor();
  assert.deepEqual(building.faults, []);
});

test('in another building managers look for the same text, among what is not archived', async () => {
  const page = await awaitNotifications(building, manager);
  await menu(page).click();
  await page.getByRole('button', { name: 'Request Center', exact: true }).click();
  await page.getByRole('searchbox').fill('lamp');
  await ticket(page, 'The desk lamp hums').waitFor();
  await chip(page, 'Status').getByText('+4').waitFor();

  const condoId = idOf('Canal Yard');
  // The ticket belongs to the other building, and its notification is what takes the manager
  // there. Going back then leads to that building's list.
  await writeTicket(building, 'traveller@brightlane.test', { title: 'A lamp in the yard', condoId });
  await page.getByRole('button', { name: /A lamp in the yard/ }).click();
  await back(page);
  await ticket(page, 'A lamp in the yard').waitFor();
  // This one matches the text too, but belongs to the building that was left.
  await ticket(page, 'The desk lamp hums').waitFor({ state: 'detached' });
  // The text typed in the first building still narrows the list here, though nobody typed it
  // again.
  assert.equal(await ticket(page, 'Water under the sink').count(), 0);
  await chip(page, 'Status').getByText('+3').waitFor();
  assert.deepEqual(building.faults, []);
});
