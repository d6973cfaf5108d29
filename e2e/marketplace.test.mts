import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { idOf } from '../building-server/building/ids.mts';
import { serviceId } from '../building-server/building/market/marketServices.mts';
import { type Building, goBack, openBuilding, openService, restingPlace } from './harness.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
});
after(() => building.close());

const house = idOf('Brightlane House');

/** On a phone that has the building's day: by its own, the list knows which orders are today's. */
const openMarket = async (name: string) => {
  const page = await openService(building, `${name}@brightlane.test`, 'Marketplace', { timezoneId: 'Europe/London' });
  await page.getByText('Breakfast at your desk').waitFor();
  return page;
};
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });
const tab = (page: Page, name: RegExp) => page.getByRole('tab', { name });

test('a variant is found through its categories, ordered and paid, and then stands among the orders', async () => {
  const page = await openMarket('coordinator');
  await page.getByTestId('search-bar-id').fill('LÜNCH');
  await page.getByText('Breakfast at your desk').waitFor({ state: 'detached' });
  await button(page, /^Lunch boxes From £7.90 \(incl. VAT\)/).click();
  await restingPlace(button(page, 'Warm')); // so soon after a tap, the next one counts as its second half
  await button(page, 'Warm').click();
  await button(page, /^Lasagne .*£11.00/).click();
  await button(page, 'Add to basket').click();
  await button(page, 'Confirm and pay').click();
  await button(page, "I've read and agree").click();
  await page.frameLocator('iframe').getByRole('button', { name: /^Pay/ }).click();
  await page.getByText('Thank you for your purchase').waitFor();
  await button(page, 'Close').last().click();

  await tab(page, /^My orders/)
    .and(page.locator('[aria-selected=true]'))
    .waitFor();
  await button(page, 'Skip').click();
  await button(page, /^Lasagne Paid £11.00/).waitFor();
  assert.deepEqual(building.faults, []);
});

const umbrella = {
  ...{ pick_up: true, drop_off: false, delivered_by_staff: false, picked_up_by_staff: false },
  ...{ special_request: '', quantity: '1', day_selected: null, time_slot: '', promoCode: null, filesId: [] },
  ...{ useCredits: false, useCompanyTab: false, usePersoCredits: false, use_recurring_service: false },
  ...{ recurring_frequency: '', recurring_frequency_nb: 1, recurring_days: [], recurring_month: '' },
  recurring_end_date: '',
};

test('orders come and go live: what a manager has served waits in the history for its stars', async () => {
  const page = await openMarket('occupant');
  await tab(page, /^My orders/).click();
  const question = page.getByRole('dialog', { name: 'Vegetable curry' });
  await question.getByRole('radio').nth(3).click();
  await button(page, 'Submit').click();
  await question.waitFor({ state: 'detached' });

  const [occupant, manager] = await Promise.all(
    ['occupant', 'manager'].map((name) => building.actAs(`${name}@brightlane.test`)),
  );
  const service = serviceId('Borrow an umbrella', house);
  const orderId = await occupant?.call('saveItemToBasket', service, house, umbrella, null, true);
  const open = button(page, /^Borrow an umbrella -/);
  await open.waitFor();
  await manager?.call('archiveMarketReservation', orderId, house);
  await open.waitFor({ state: 'detached' });

  await tab(page, /^History 2/).click();
  await button(page, /^Borrow an umbrella Pending rating Marion Keller/).click();
  await button(page, /^Your rating/).click();
  await page.getByRole('radio').nth(4).click();
  await button(page, 'Submit').click();
  await page.getByRole('heading', { name: 'Your rating (5/5)' }).waitFor();
  await goBack(page);
  await goBack(page);
  await button(page, /^Borrow an umbrella .* Marion Keller/)
    .getByRole('img', { name: /5/ })
    .waitFor();
  await tab(page, /^History 1/).waitFor();
  assert.deepEqual(building.faults, []);
});

test('the catalogue is where it was, though an order has changed it meanwhile', async () => {
  const page = await openMarket('everything');
  const umbrellaRow = button(page, /^Borrow an umbrella/);
  await page.getByText('Breakfast at your desk').hover();
  while (!(await umbrellaRow.isVisible())) {
    await page.mouse.wheel(0, 300);
    await page.waitForTimeout(100);
  }
  await umbrellaRow.scrollIntoViewIfNeeded();
  const place = await restingPlace(umbrellaRow);
  await umbrellaRow.click();
  await button(page, 'Validate').click();
  await page.getByRole('heading', { name: 'Order details' }).first().waitFor();
  await button(page, 'Back').click();
  await button(page, 'Skip').click();
  await tab(page, /^Services/).click();
  assert.equal(await restingPlace(umbrellaRow), place);
});
