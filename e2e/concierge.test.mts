/*
 * Orders from the concierge of a building in a browser: authorising it, choosing a day and time,
 * rating, and ordering while the connection fails. Each test signs in through `openConcierge`,
 * follows the rows to a product and checks the orders that result by their price or hour. `call`
 * acts on the server beside the page, which lets a test take a time that the form still offers.
 * The building is shared, so orders stay from one test to the next, and the test that stops the
 * server has to start it again.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { Building as Rows } from '../building-server/building/building.mts';
import { conciergeEntries, findSlots } from '../building-server/building/concierges/conciergerie.mts';
import { idOf } from '../building-server/building/ids.mts';
import {
  type Building,
  goBack,
  logIn,
  menu,
  openBuilding,
  openFromMenu,
  pageAddress,
  pressLast,
  startIn,
} from './harness.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
});
after(() => building.close());

const [lyon, showcase] = [idOf('Quai Lumière'), idOf('Showcase House')];
/**
 * Without `exact`, a string matches any part of a name, whatever its capitals.
 */
const press = (page: Page, name: string | RegExp) => pressLast(page.getByRole('button', { name }));

const openConcierge = async (email: string, condoId: string, prepare?: (page: Page) => Promise<void>) => {
  const { call } = await startIn(building, email, condoId);
  const page = await building.openDevice();
  // Whatever `prepare` sets up has to be there before the page loads, or its first connection
  // would escape it.
  await prepare?.(page);
  await page.goto(pageAddress);
  await logIn(page, email);
  await openFromMenu(page, 'concierge');
  return { page, call };
};
const authorise = (page: Page) => page.frameLocator('iframe').getByRole('button', { name: 'Authorise' }).click();
/** Follows the rows down to a product. */
const goDown = async (page: Page, ...names: string[]) => {
  for (const name of names) {
    await press(page, name);
    await page.getByRole('heading', { name, exact: true }).first().waitFor();
    await page.waitForTimeout(150); // nobody taps faster, and the second of two quick taps opens nothing
  }
};

/** What can be booked, as the building tells it before anybody has ordered. */
const findMassage = () => {
  const rows = new Rows();
  const massage = rows.find(conciergeEntries, ({ name }) => name === 'Massage assis');
  assert.ok(massage);
  // Groups the slots by day, leaves out the first day and takes the next one with at least two
  // times, as one is to be lost and another ordered. With 3, 1 and 2 slots on three days, the
  // third day is chosen. If none fits, the day and the slots are empty.
  const byDay = Object.entries(Object.groupBy(findSlots(rows, massage), ({ day }) => day)).slice(1);
  const [day = '', slots = []] = byDay.find(([, times = []]) => times.length > 1) ?? [];
  return { massage, day, slots };
};

const chooseDay = async (page: Page, day: string) => {
  await press(page, /^Date/);
  // A date without a time is parsed as midnight UTC; written in a zone west of that, it would name
  // the day before.
  const name = new Intl.DateTimeFormat('en-GB', { day: 'numeric', month: 'long', timeZone: 'UTC' }).format(
    Date.parse(day),
  );
  // The word boundary keeps 1 May from matching 11 May or 21 May.
  const cell = page.getByRole('radio', { name: new RegExp(`\\b${name}\\b`) });
  // `count` doesn't wait, so the calendar has to be open before the cells are counted. One step
  // forward is the most that is tried: the day must lie in the month shown or the next.
  await page.getByRole('heading', { name: 'Select a date' }).waitFor();
  if ((await cell.count()) === 0) await press(page, 'Next month');
  await cell.click();
};
const chooseTime = async (page: Page, time = '') => {
  await press(page, /^Available times/);
  await page.getByText(time).last().click();
};

test('the concierge is authorised once; a time that was taken meanwhile is told, and another one ordered', async () => {
  const { page, call } = await openConcierge('traveller@brightlane.test', lyon);
  await authorise(page);
  await goDown(page, 'Bien-être', 'Soins', 'Massages', 'Massage assis');
  const validate = page.getByRole('button', { name: 'Validate' });
  await validate.waitFor();
  assert.ok(await validate.isDisabled());

  const { massage, day, slots } = findMassage();
  // Written as the form lists them, start and end joined by a dash, because `chooseTime` finds
  // them by this text.
  const [first, second] = slots.map(({ start, end }) => `${start} - ${end}`);
  await chooseDay(page, day);
  await chooseTime(page, first);
  // The time is taken on the server after it was chosen in the form, so the page learns of it when
  // it validates. Both ends of `dateSlot` carry the start, in milliseconds as text.
  const start = slots[0]?.moment.getTime();
  const order = { id: massage._id, quantity: '1', dateSlot: { startDate: `${start}`, endDate: `${start}` } };
  await call('concierge.createOrder', 'beaIntegration', lyon, order);
  await validate.click();
  await page.getByText('This time has just been taken.').first().waitFor();
  await page.getByText('Select a time').waitFor();
  await chooseTime(page, second);
  // Two quick presses must make a single order, which the count below checks.
  await validate.dblclick();

  const hour = second?.slice(0, 5) ?? '';
  // The locator is looked up anew at each use, so it still finds the order after the rating and
  // the way back.
  const placed = page.getByRole('button', { name: new RegExp(`${hour}.*Massage assis`) });
  await placed.waitFor();
  assert.equal(await placed.count(), 1);
  await placed.click();
  await press(page, 'Your rating');
  await page.getByRole('radio').nth(3).click();
  await press(page, 'Submit');
  await page.getByRole('button', { name: 'Submit' }).waitFor({ state: 'detached' });
  await goBack(page);
  await goBack(page);
  await placed.getByRole('img', { name: 'Rated' }).waitFor();

  // After a full reload the entries appear without another authorisation.
  await page.goto(pageAddress);
  await openFromMenu(page, 'concierge');
  await page.getByText('Fleurs et cadeaux').waitFor();
  assert.deepEqual(building.faults, []);
});

test('another building has a concierge of its own, to be authorised by itself', async () => {
  const { page } = await openConcierge('manager@brightlane.test', lyon);
  await authorise(page);
  await page.getByText('Fleurs et cadeaux').waitFor();
  await menu(page).click();
  await press(page, 'Quai Lumière');
  await page.getByText('Showcase House').last().click();
  await page.getByTestId('concierge-sub-menu').click();
  // The authorisation given for the first building doesn't count here, so the frame asks again.
  await authorise(page);
  await page.getByText('Flowers and presents').waitFor();
  assert.equal(await page.getByText('Fleurs et cadeaux').count(), 0);
});

test('with the server gone, the order stays in the form and is sent once', async () => {
  const { page } = await openConcierge('everything@brightlane.test', showcase);
  await goDown(page, 'Flowers and presents', 'Bunch of the season');
  await press(page, /^Quantity/);
  await page.getByText('3', { exact: true }).last().click();
  // Three at 28.00 each.
  await page.getByText('84.00€').waitFor();
  // The server goes away once the form is filled, so the press below has nobody to answer it.
  await building.stop();
  await press(page, 'Validate');
  await page.getByText('You are disconnected.').first().waitFor();
  await building.start();
  await page.getByText('84.00€').waitFor();
  await page.getByRole('button', { name: 'Validate' }).dblclick();
  // The form writes the price without a space and the placed order with one, so this can't match
  // the form.
  const placed = page.getByText('84.00 €');
  await placed.waitFor();
  assert.equal(await placed.count(), 1);
});

/** The connection breaks before the page is told the answers to these methods, though the server has done them. */
const loseAnswers = (methods: Set<string>) => (page: Page) =>
  page.routeWebSocket(/\/websocket$/, (socket) => {
    // An answer carries the id of its call but not the method, so the ids of the chosen methods
    // are noted on the way out. The call itself still reaches the server; its result closes the
    // socket instead of being passed on. `methods` is read at each message, so a test can change
    // it while the page is open.
    const server = socket.connectToServer();
    const lost = new Set<string>();
    socket.onMessage((message) => {
      const { method, id } = JSON.parse(String(message));
      if (methods.has(method)) lost.add(id);
      server.send(message);
    });
    server.onMessage((message) => {
      const { msg, id } = JSON.parse(String(message));
      if (msg === 'result' && lost.has(id)) void socket.close();
      else socket.send(message);
    });
  });

test('an order whose answer was lost is found, and one that was changed since is another order', async () => {
  const methods = new Set(['concierge.createOrder']);
  const { page } = await openConcierge('everything@brightlane.test', showcase, loseAnswers(methods));
  await goDown(page, 'Car wash', 'Wash without water');
  await press(page, 'Validate');
  const wash = page.getByText('35.00 €');
  await wash.waitFor();
  // The page found the order after connecting again and didn't send a second one.
  assert.equal(await wash.count(), 1);

  await page.getByRole('tab').first().click();
  await goDown(page, 'Flowers and presents', 'Bunch of the season');
  const choose = async (quantity: string) => {
    await press(page, /^Quantity/);
    await page.getByText(quantity, { exact: true }).last().click();
  };
  await choose('4');
  // With the orders unanswered as well, the page can't find out whether its order arrived, and has
  // to say so.
  page.once('websocket', () => methods.add('concierge.getOrders')); // from the next connection on
  await press(page, 'Validate');
  await page.getByText('it may have been sent').first().waitFor();
  methods.clear();
  // Five instead of four makes it another order. The first press reports that the earlier one went
  // through, the second sends the new one, and both are listed: 5 × 28.00 and 4 × 28.00.
  await choose('5');
  await press(page, 'Validate');
  await page.getByText('Your earlier attempt went through').first().waitFor();
  await press(page, 'Validate');
  await page.getByText('140.00 €').waitFor();
  await page.getByText('112.00 €').waitFor();
});
