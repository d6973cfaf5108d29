import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { idOf } from '../building-server/building/ids.mts';
import { serviceId } from '../building-server/building/market/marketServices.mts';
import { type Building, openBuilding, openLink, openService } from './harness.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
});
after(() => building.close());

const [occupant = '', manager = ''] = ['occupant', 'manager'].map((name) => `${name}@brightlane.test`);

/** On a phone that has the building's day: by its own, the list knows which orders are today's. */
const openDesk = async () => {
  const desk = await openService(building, manager, 'Marketplace', { timezoneId: 'Europe/London' });
  await desk
    .getByText(/^Food and drink/)
    .first()
    .waitFor();
  return desk;
};

test('an order reaches the managers at once, and its occupant sees and rates what became of it', async () => {
  const umbrella = serviceId('Borrow an umbrella', idOf('Brightlane House'));
  const [desk, page] = await Promise.all([
    openDesk(),
    openLink(building, occupant, `market-place/service-details/${umbrella}`),
  ]);
  await page.getByRole('button', { name: 'Validate' }).click();
  await page.getByText('Borrow an umbrella x1').waitFor();
  await page.getByText('Upcoming', { exact: true }).waitFor();

  await desk.getByRole('button', { name: /Borrow an umbrella \(x1\)/ }).click();
  await desk.getByText('Olivia Bennett').last().waitFor();
  await desk.getByRole('button', { name: 'Mark as completed' }).click();
  await desk.getByRole('button', { name: 'Completed', exact: true }).click();
  await desk.getByRole('button', { name: /Borrow an umbrella \(x1\)/ }).waitFor({ state: 'detached' });
  await desk.getByRole('tab', { name: 'History' }).click();
  await desk.getByPlaceholder('Search').last().fill('UMBRELLA');
  await desk.getByText('Borrow an umbrella (x1)').first().waitFor();

  await page.getByText('Complete', { exact: true }).waitFor();
  await page.getByText('Marion Keller').waitFor();
  await page.getByText('Your rating').click();
  await page.getByRole('radio', { name: 'Your rating (4/5)' }).click();
  await page.getByRole('button', { name: 'Submit' }).click();
  await page.getByRole('img', { name: 'Your rating (4/5)' }).last().waitFor();
  assert.deepEqual(building.faults, []);
});

const openOwnOrders = async () => {
  const page = await openService(building, occupant, 'Marketplace');
  // The latest order that was served may wait for its rating.
  await page.addLocatorHandler(page.getByRole('button', { name: 'Skip' }), (skip) => skip.click());
  await page.getByRole('tab', { name: 'My orders' }).click();
  return page;
};
const back = (page: Page) => page.getByRole('button', { name: 'Back' }).last().click();

test('a refused payment is made with another card, and a subscription goes on once its card is confirmed', async () => {
  const page = await openOwnOrders();
  const unpaid = page.getByRole('button', { name: /To be paid/ });
  await unpaid.filter({ hasText: 'Breakfast' }).first().click();
  await page.getByText('Payment has failed').waitFor();
  await page.getByRole('button', { name: 'Change payment method' }).dblclick();
  const bank = page.frameLocator('iframe');
  await bank.getByRole('button', { name: 'Pay £8.50' }).click();
  await page.getByText('Thank you for your purchase').waitFor();
  await page.getByRole('button', { name: 'Close' }).last().click();
  await page.getByText(/^Payment has already been .* \(£8.50\)$/).waitFor();
  await bank.getByRole('button').waitFor({ state: 'detached' });
  await back(page);

  await unpaid.filter({ hasText: 'Chair massage' }).first().click();
  const confirm = page.getByRole('button', { name: 'Confirm the payment' });
  await page.getByLabel('Security code (CVC)').fill('12');
  assert.ok(await confirm.isDisabled());
  await page.getByLabel('Security code (CVC)').fill('123');
  await confirm.click();
  await page.getByText(/^Payment is scheduled on/).waitFor();
  await confirm.waitFor({ state: 'detached' });
  assert.deepEqual(building.faults, []);
});

test('of a subscription one day is cancelled, then all, with a warning once it is too late', async () => {
  const page = await openOwnOrders();
  const days = page.getByRole('button', { name: /Breakfast/ });
  await days.nth(1).click();
  await page.getByRole('button', { name: 'Find out more (6)' }).click();
  await page.getByRole('heading', { name: 'Recurring schedule' }).last().waitFor();
  await page.getByRole('button', { name: 'Close' }).last().click();

  const confirm = page.getByRole('button', { name: 'Confirm', exact: true });
  const cancel = async (what: string) => {
    await page.getByRole('button', { name: 'Cancel order' }).click();
    await page.getByRole('button', { name: what }).click();
    assert.ok(await confirm.isDisabled(), 'a reason is missing');
  };
  const dayOf = async () => (await page.getByText(/^Due on/).innerText()).replace('Due on ', '').split(',')[0] ?? '';
  const cancelled = await dayOf();
  await cancel('Cancel this order only');
  await page.getByLabel('Reason for cancelling').fill('I am away');
  await confirm.dblclick();
  await days.first().click();
  await page.getByText(/^Due on/).waitFor();
  await back(page);
  await days.nth(1).click();
  assert.notEqual(await dayOf(), cancelled);

  await cancel('Cancel the whole subscription');
  const tooLate = page.getByText(/the time limit for a cancellation has been reached/);
  assert.equal(await tooLate.count(), 0);
  await page.clock.setFixedTime(Date.now() + 60 * 86_400_000);
  await page.getByLabel('Reason for cancelling').fill('I am moving');
  await tooLate.waitFor();
  await confirm.click();
  await days.first().waitFor({ state: 'detached' });
  assert.deepEqual(building.faults, []);
});
