import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { idOf } from '../building-server/building/ids.mts';
import { type Building, fillLogin, menu, openBuilding, openService } from './harness.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
});
after(() => building.close());

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });
const field = (page: Page) => page.getByPlaceholder('Search').last();

const openWallet = (who = 'occupant') => openService(building, `${who}@brightlane.test`, 'Wallet');

/** As a field for dates takes it. */
const write = (moment: number) => {
  const date = new Date(moment);
  return new Date(moment - date.getTimezoneOffset() * 60_000).toISOString().slice(0, 16);
};
const day = 86_400_000;

const startAt = async (page: Page, moment: number) => {
  await button(page, /^From/).last().click();
  await page.getByLabel('From', { exact: true }).fill(write(moment));
  await button(page, 'Confirm').click();
};

test('payments are found by what they were for, and their receipts lead back to them', async () => {
  const page = await openWallet();
  await button(page, 'Transaction history').click();
  for (const [search, row, line] of [
    ['SÀLAD', /^Market salad/, 'Market salad (x1)'],
    ['first round', /^Interviews, first round/, /^Lighthouse/],
    ['transac_error', /^Credits purchase/, 'Credits purchase (x1)'],
  ] as const) {
    await field(page).fill(search);
    await button(page, row).first().click();
    await page.getByRole('heading', { name: 'Summary' }).waitFor();
    await page.getByText(line).last().waitFor();
    await page.getByText('Transaction number').waitFor();
    await button(page, 'Close').last().click();
    await page.getByRole('heading', { name: 'Summary' }).waitFor({ state: 'detached' });
    assert.equal(await field(page).inputValue(), search);
  }

  await field(page).fill('');
  await button(page, /^Market salad/)
    .first()
    .waitFor();
  await startAt(page, Date.now() - 300_000);
  await page.getByText('No transactions yet').waitFor();
  assert.deepEqual(building.faults, []);
});

test('the figures follow the period, and lead to what they are made of', async () => {
  const page = await openWallet();
  const food = page.getByText(/^Food and drink \(£[1-9]/);
  await food.waitFor();
  await startAt(page, Date.now() - 300_000);
  await food.waitFor({ state: 'detached' });
  await page.getByText('£0.00', { exact: true }).waitFor();
  await startAt(page, Date.now() - 200 * day);
  await food.waitFor();

  await button(page, /^Transactions/).click();
  await page.getByRole('heading', { name: 'Transaction history' }).waitFor();
  await button(page, 'Close').last().click();
  await button(page, 'Rental payments').click();
  await page.getByText('Rent', { exact: true }).first().waitFor();
  await field(page).fill('HEATING');
  await page.getByText('Three days without heating').waitFor();
  await page.getByText('-£120.00').waitFor();
  await field(page).fill('castle');
  await page.getByText('No results').waitFor();
  assert.deepEqual(building.faults, []);
});

test('a narrow window cuts no title of a tab', async () => {
  const page = await openWallet();
  await page.setViewportSize({ width: 320, height: 568 });
  const title = await page.getByRole('tab').getByText('Payment method').elementHandle();
  await page.waitForFunction((text) => text instanceof Element && text.scrollWidth <= text.clientWidth, title);
});

test('saved cards are removed, but for the one that is needed', async () => {
  const page = await openWallet();
  await page.getByRole('tab', { name: 'Payment method' }).click();
  const remove = async (card: RegExp) => {
    await button(page, card).click();
    await button(page, 'Delete').click();
  };
  await remove(/^Delete, SEPA/);
  await page.getByRole('alert').getByText('Your rent is paid from this account.').waitFor();
  await button(page, /^Delete, SEPA/).waitFor();
  for (const card of [/^Delete, Visa/, /^Delete, Mastercard/]) {
    await remove(card);
    await button(page, card).waitFor({ state: 'detached' });
  }
  assert.equal(await page.getByRole('alert').count(), 0);
  await page.waitForTimeout(1500); // by then they have been read again
  assert.equal(await button(page, /^Delete, /).count(), 3);
  assert.deepEqual(building.faults, []);
});

const follow = (page: Page, data: object) =>
  page.evaluate((target) => {
    dispatchEvent(new CustomEvent('push', { detail: { isOpened: true, data: target } }));
  }, data);

test('a notification leads to its page of the open wallet, and to a card of the older store', async () => {
  const page = await openWallet();
  const selected = (name: string) => page.getByRole('tab', { name, selected: true });
  await selected('Statistics').waitFor();
  await follow(page, { type: 'wallet', initialPage: 2 });
  await selected('Payment method').waitFor();
  await page.getByRole('tab', { name: 'Statistics' }).click();
  await selected('Statistics').waitFor();
  await follow(page, { type: 'wallet', initialPage: 2 });
  await selected('Payment method').waitFor();

  const cardId = idOf(`former card true of ${idOf('occupant@brightlane.test')}`);
  await follow(page, { type: 'digitalWallet', path: 'cardDetails', cardId });
  await page.getByText('18 Brightlane,', { exact: true }).waitFor();
  assert.equal(await page.getByLabel('Card number').inputValue(), '**** **** 1881');
  await button(page, 'Delete').click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Delete' }).click();
  await page.getByLabel('Card number').waitFor({ state: 'detached' });
  await follow(page, { type: 'digitalWallet', path: 'cardDetails', cardId });
  await page.getByRole('heading', { name: 'Not found' }).waitFor();
  await follow(page, { type: 'digitalWallet', path: 'creditHistory' });
  await page.getByText('A lost badge').waitFor();
  assert.deepEqual(building.faults, []);
});

test('each building has a wallet of its own', async () => {
  const { call } = await building.actAs('traveller@brightlane.test');
  await call('set-last-privacy-policy-read', idOf('Quai Lumière')); // else the news about it may cover the screen
  const page = await openWallet('traveller');
  await page.getByText(/^£[1-9]/).waitFor();
  await button(page, 'Rental payments').waitFor();
  await menu(page).click();
  await button(page, 'Brightlane House').click();
  await page.getByText('Quai Lumière').last().click();
  await button(page, 'Wallet').click();
  await page.getByText(/^€[1-9]/).waitFor();
  await page.getByText('£').first().waitFor({ state: 'detached' });
  await button(page, 'Rental payments').waitFor({ state: 'detached' });
  await button(page, 'Transaction history').click();
  await page.getByText(/^-€/).first().waitFor();
  assert.equal(await page.getByText('£').count(), 0);
  assert.deepEqual(building.faults, []);
});

test('the next user finds nothing of the former one', async () => {
  const page = await openWallet();
  await page.getByRole('tab', { name: 'Payment method' }).click();
  await page.getByText('Olivia Bennett').first().waitFor();
  await menu(page).click();
  await button(page, 'Olivia Bennett').click();
  await button(page, 'Log out').click();
  await button(page, 'Log in').click();
  await fillLogin(page, 'coordinator@brightlane.test');
  await page.getByLabel('Password', { exact: true }).press('Enter');
  await menu(page).click();
  await button(page, 'Wallet').click();
  await page.getByRole('tab', { name: 'Payment method' }).click();
  await button(page, /^Delete, /)
    .first()
    .waitFor();
  assert.equal(await page.getByText('Olivia Bennett').count(), 0);
  assert.deepEqual(building.faults, []);
});
