import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { idOf } from '../building-server/building/ids.mts';
import { type Building, openBuilding, openLink, pageAddress, pressLast, restingPlace } from './harness.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
});
after(() => building.close());

const everything = 'everything@brightlane.test';
const showcase = idOf('Showcase House');

const press = (page: Page, name: string | RegExp) => pressLast(page.getByRole('button', { name }));
const partner = (page: Page) => page.frameLocator('iframe').last();
const acceptTerms = (page: Page) => page.getByRole('checkbox').last().click();
const awaitOrders = (page: Page) => page.getByRole('tab', { name: 'My orders', selected: true }).waitFor();

/** Opens a product, and chooses how many. */
const chooseProduct = async (page: Page, service: string, search: string, product: string, quantity: number) => {
  await press(page, service);
  await page.getByText(product).waitFor();
  await page.getByPlaceholder('Search').last().fill(search);
  await press(page, product);
  const more = page.getByRole('button', { name: /^One more/ });
  await restingPlace(more); // the second of two taps doesn't count on a page that has just opened
  await more.click({ clickCount: quantity }); // in the same place, which the summary must not take meanwhile
};

test('products are found, ordered and paid, at once or later', async () => {
  const page = await openLink(building, everything, 'circles/catalogue');
  await page.setViewportSize({ width: 375, height: 667 });
  await page.getByPlaceholder('Search').first().fill('patisserie');
  await page.getByText('Dry cleaning').waitFor({ state: 'detached' });
  await chooseProduct(page, 'Café and pâtisserie', 'eclair', 'Éclair with coffee cream', 2);
  await page.getByText('Add a note').click();
  await page.getByPlaceholder('Add a note').fill('In one box');
  await press(page, 'Add to basket');
  await page.getByRole('heading', { name: 'My Circles basket' }).waitFor();
  await page.getByText('In one box').waitFor();
  await press(page, /^One more/);
  await page.getByText('£12.60').waitFor();
  await press(page, /^One less/);
  await page.getByText('£8.40').waitFor();

  assert.ok(await page.getByRole('button', { name: 'Pay', exact: true }).isDisabled());
  await page.getByText('Privacy Policy of the platform').click();
  await partner(page).getByText('Prices include all taxes').waitFor();
  await press(page, 'Close');
  await acceptTerms(page);
  await press(page, 'Pay');
  await partner(page).getByRole('button', { name: 'Pay by card' }).click();
  await page.getByRole('heading', { name: 'Thank you for your order' }).waitFor();
  await press(page, 'Go to my orders');
  await awaitOrders(page);
  await press(page, /£8\.40.*PROCESSING/s);
  await page.getByText('In one box').waitFor();
  await page.getByText(/^Order paid/).waitFor();
  await press(page, 'Back');

  await page.getByRole('tab', { name: 'Products and services' }).click();
  await chooseProduct(page, 'Café and pâtisserie', 'cake', 'Birthday cake for ten people', 1);
  await press(page, 'Add to basket');
  await acceptTerms(page);
  await press(page, 'Pay');
  await partner(page).getByRole('button', { name: 'Pay by card' }).waitFor();
  await press(page, 'Close');
  await awaitOrders(page);
  await page.getByRole('button', { name: /£38\.00.*PENDING/s }).click();
  await press(page, 'Finish payment');
  await partner(page).getByRole('button', { name: 'Pay by card' }).click();
  await partner(page).getByText('Thank you').waitFor();
  await press(page, 'Close');
  await page.getByRole('button', { name: /£38\.00.*PROCESSING/s }).waitFor();
  assert.deepEqual(building.faults, []);
});

test('links lead to the orders and the cart, where what costs nothing is ordered without a payment', async () => {
  const { call } = await building.actAs(everything);
  await call('externalCart.add', 'circlesIntegration', showcase, 'TASTING', 1, null);
  const page = await openLink(building, everything, 'circles/cart');
  await acceptTerms(page);
  await press(page, 'Confirm');
  await awaitOrders(page);
  await page.getByRole('button', { name: /£0\.00.*PROCESSING/s }).waitFor();

  const follow = (link: string) =>
    page.evaluate((detail) => dispatchEvent(new CustomEvent('link', { detail })), pageAddress + link);
  await page.getByRole('tab', { name: 'Products and services' }).click();
  await follow('circles/orders');
  await awaitOrders(page);
  await follow('circles/cart');
  await page.getByText('Your basket is empty').waitFor();

  await awaitOrders(await openLink(building, everything, 'circles/orders'));
});

test('a personalised request keeps its answers while the server is gone, and is confirmed by mail', async () => {
  const page = await openLink(building, everything, 'circles/catalogue');
  await press(page, 'Personalized requests');
  await press(page, 'Parties');
  await press(page, 'A farewell party');
  const submit = page.getByRole('button', { name: 'Submit request' });
  await page.getByLabel('Who leaves?').fill('Greta');
  await page.getByLabel('How many people come?').fill('12');
  await page.getByLabel('What else shall we think of?').fill('A speech');
  await page.getByRole('switch', { name: 'With music' }).click();
  await press(page, /^Where\?/);
  await page.getByText('Lounge').click();
  await acceptTerms(page);
  assert.ok(await submit.isDisabled(), 'the day is missing');
  await press(page, /^On which day\?/);
  await page.locator('input[type=date]').fill('2030-05-03');
  await page.getByText('Fri 3 May 2030').waitFor();

  await building.stop();
  await submit.click();
  await page.getByText('An error has occurred').waitFor();
  assert.equal(await page.getByLabel('Who leaves?').inputValue(), 'Greta');
  await building.start();
  await submit.click();
  await page.getByRole('heading', { name: 'Thank you!' }).waitFor();
  await press(page, 'Close');
  await page.getByText('Dry cleaning').waitFor();

  await page.goto(pageAddress.replace('brightlane', 'mail'));
  await page.getByText(/A farewell party.*Greta.*12.*A speech.*Lounge.*2030-05-03/).waitFor();
});
