import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { idOf } from '../building-server/building/ids.mts';
import { serviceId } from '../building-server/building/marketServices.mts';
import { addPhoto, type Building, openBuilding, openLink } from './harness.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
});
after(() => building.close());

const occupant = 'occupant@brightlane.test';

const openOrder = (title: string) =>
  openLink(building, occupant, `market-place/service-details/${serviceId(title, idOf('Brightlane House'))}`);

/** A workday in the middle of next month. */
const chooseDay = async (page: Page) => {
  await page.getByRole('button', { name: /^Date/ }).click();
  await page.getByRole('button', { name: 'Next month' }).click();
  const now = new Date();
  const middle = new Date(now.getFullYear(), now.getMonth() + 1, 14);
  const untilMonday = (8 - middle.getDay()) % 7;
  const day = middle.getDay() % 6 === 0 ? 14 + untilMonday : 14;
  await page.getByText(`${day}`, { exact: true }).last().click();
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

test('a service is ordered for a slot with a photo and a code, and then stands in the basket', async () => {
  const page = await openOrder('Breakfast at your desk');
  const order = page.getByRole('button', { name: 'Add to basket' });
  await chooseDay(page);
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
  await page.getByText('Breakfast at your desk').last().waitFor();
  await page
    .getByText(/WELCOME10/)
    .last()
    .waitFor();
  assert.deepEqual(
    building.faults.filter((fault) => !fault.includes('ERR_FAILED')),
    [],
  );
});
