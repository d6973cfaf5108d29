import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { idOf } from '../building-server/building/ids.mts';
import { serviceId } from '../building-server/building/market/marketServices.mts';
import { addPhoto, type Building, openBuilding, openLink, openService } from './harness.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
});
after(() => building.close());

const occupant = 'occupant@brightlane.test';

const openOrder = (title: string) =>
  openLink(building, occupant, `market-place/service-details/${serviceId(title, idOf('Brightlane House'))}`);

const openMarket = (email: string) => openService(building, email, 'Marketplace');

/** A workday in the middle of next month: "14 January". */
const chooseDay = async (page: Page) => {
  await page.getByRole('button', { name: /^Date/ }).click();
  await page.getByRole('button', { name: 'Next month' }).click();
  const now = new Date();
  const day = new Date(now.getFullYear(), now.getMonth() + 1, 14);
  while (day.getDay() % 6 === 0) day.setDate(day.getDate() + 1);
  const date = day.toLocaleDateString('en-GB', { day: 'numeric', month: 'long' });
  await page.getByRole('radio', { name: new RegExp(`\\b${date}`) }).click();
  return date;
};

/** How often the page calls a method of the realtime server, from its next load on. */
const countCalls = (page: Page, method: string) => {
  let count = 0;
  page.on('websocket', (socket) =>
    socket.on('framesent', ({ payload }) => {
      if (payload.includes(method)) count++;
    }),
  );
  return () => count;
};

test('a free service is booked at once, and only once', async () => {
  const page = await openOrder('Borrow an umbrella');
  const countOrders = countCalls(page, 'saveItemToBasket');
  await page.reload();
  await page.getByRole('button', { name: 'Validate' }).dblclick();
  await page.getByRole('heading', { name: 'Order details' }).first().waitFor();
  await page.getByText('Borrow an umbrella').last().waitFor();
  assert.equal(countOrders(), 1);
  assert.deepEqual(building.faults, []);
});

test('a service is ordered for a slot with a photo and a code, paid, served by a manager beside, and rated', async () => {
  const [page, desk] = await Promise.all([openMarket(occupant), openMarket('manager@brightlane.test')]);
  await desk.getByRole('button', { name: 'Filter by' }).click();
  await desk.getByText('Upcoming orders').click();

  await page.getByRole('button', { name: /^Breakfast at your desk/ }).click();
  const order = page.getByRole('button', { name: 'Add to basket' });
  const day = await chooseDay(page);
  assert.ok(await order.isDisabled(), 'a slot is still missing');
  await page.getByRole('button', { name: /^Available times/ }).click();
  await page.getByText('08:30').click();

  await page.getByLabel('Special request').fill('Tea, please');
  await addPhoto(page, 'my-desk.png', 'Take a photo');
  await page.getByLabel('Promotional code').fill('SUMMER');
  await page.getByLabel('Promotional code').blur();
  await page.getByText('The code SUMMER is invalid').waitFor();
  await page.getByLabel('Promotional code').fill('WELCOME10');
  await page.getByLabel('Promotional code').blur();
  await page.getByText('Promo: WELCOME10').waitFor();
  await page.getByText('£7.65').waitFor();

  const uploads = '**/files/upload';
  await page.route(uploads, (request) => request.abort());
  await order.click();
  await page
    .getByText(/my-desk.png/)
    .last()
    .waitFor();
  await page.getByRole('button', { name: 'OK' }).click();
  await page.getByText(/nothing has been ordered/).waitFor();

  await page.unroute(uploads);
  await order.click();
  await page.getByRole('heading', { name: 'Basket' }).waitFor();
  await page
    .getByText(/WELCOME10/)
    .last()
    .waitFor();
  await page.getByRole('button', { name: 'Confirm and pay' }).click();
  await page.getByRole('button', { name: "I've read and agree" }).click();
  const bank = page.frameLocator('iframe');
  await bank.getByRole('button', { name: 'Pay £7.65' }).dblclick();
  await page.getByText('Thank you for your purchase').waitFor();
  await page.getByText('Code: WELCOME10 (£0.85)').waitFor();
  await page.getByRole('button', { name: 'Close' }).last().click();
  await page.getByRole('button', { name: 'Skip' }).click(); // the stars of an earlier order
  await page.getByPlaceholder('Search').nth(1).fill('7.65'); // its day may lie far down
  const paid = page.getByRole('button', { name: /Breakfast at your desk Paid £7.65/ });
  await paid.click();
  await page.getByText('Upcoming', { exact: true }).waitFor();

  await desk.getByPlaceholder('Search').fill(day);
  const served = desk.getByRole('button', { name: /^08:30 .*Olivia Bennett Breakfast at your desk \(x1\) £7.65/ });
  await served.click();
  await desk.getByText('Tea, please').waitFor();
  await desk.getByRole('button', { name: 'my-desk.png' }).and(desk.locator(':not([aria-busy=true])')).waitFor();
  await desk.getByRole('button', { name: 'Mark as completed' }).click();
  await desk.getByRole('button', { name: 'Completed', exact: true }).click();
  await served.waitFor({ state: 'detached' });

  await page.getByText('Complete', { exact: true }).waitFor();
  await page.getByText('Marion Keller').last().waitFor();
  await page.getByText('Your rating').last().click();
  await page.getByRole('radio', { name: 'Your rating (5/5)' }).click();
  await page.getByRole('button', { name: 'Submit' }).click();
  await page.getByRole('img', { name: 'Your rating (5/5)' }).last().waitFor();
  assert.deepEqual(
    building.faults.filter((fault) => !fault.includes('ERR_FAILED')),
    [],
  );
});
