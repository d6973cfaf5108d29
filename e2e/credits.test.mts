/*
 * Buys credit packs and uses a promotional code in a browser, from the form through the payment
 * frame to the balance and the history. The tests share one building and the same occupant, so the
 * balance and purchases of one test are there for the next; the first one counts on the balance
 * that the building starts with. The lost payment is staged by replacing `fetch`, and the code is
 * made by a manager on one page and spent by the occupant on another.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { idOf } from '../building-server/building/ids.mts';
import { serviceId } from '../building-server/building/market/marketServices.mts';
import { type Building, menu, openBuilding, openLink, openSignedIn, pageAddress } from './harness.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
});
after(() => building.close());

const occupant = 'occupant@brightlane.test';
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });
const acceptTerms = (page: Page) => button(page, "I've read and agree").click();

/** Chooses the pack in the last slot. */
const choosePack = async (page: Page, name: string) => {
  // Each added pack has a button of its own with this name, so the last one is the slot added
  // latest. The list must be closed before the next press.
  await button(page, /^Select a credit pack/)
    .last()
    .click();
  await page.getByRole('radio', { name }).click();
  await page.getByRole('heading', { name: 'Select a credit pack', exact: true }).waitFor({ state: 'detached' });
};

test('credits are bought, the balance grows, and the history knows it', async () => {
  const page = await openLink(building, occupant, 'wallet/credits');
  await page.getByText('25.00', { exact: true }).waitFor();
  await button(page, 'Add credits').click();
  const pay = button(page, 'Confirm and pay');
  await choosePack(page, 'Ten coffees');
  await button(page, 'Add another pack').click();
  assert.ok(await pay.isDisabled(), 'a pack is still missing');
  await choosePack(page, 'Ten coffees');
  // Two packs at £20.00 each.
  await page.getByText('£40.00').waitFor();

  // Pressed twice, but bought once: 25.00 and two packs of 10.00 make 45.00 below, where a second
  // purchase would have made 65.00.
  await pay.dblclick();
  await acceptTerms(page);
  const frame = page.frameLocator('iframe');
  await frame.getByRole('radio', { name: 'Visa' }).check();
  await frame.getByRole('button', { name: /^Pay/ }).click();
  await page.getByText('Thank you for your purchase').waitFor();
  await page.getByText('Ten coffees').last().waitFor();
  await button(page, 'Close').last().click();

  await page.getByText('45.00', { exact: true }).waitFor();
  await button(page, 'Credit history').click();
  // The third such entry has to be there: two packs from now and the earlier one.
  await page.getByText('+10.00').nth(2).waitFor(); // one was bought long ago
  assert.deepEqual(building.faults, []);
});

test('credits whose payment got lost on its way back are paid again only by who wants more', async () => {
  const page = await openLink(building, occupant, 'wallet/credits');
  const frame = page.frameLocator('iframe');
  const pay = async () => {
    await frame.getByRole('radio', { name: 'Visa' }).check();
    await frame.getByRole('button', { name: /^Pay/ }).click();
  };
  const buy = async () => {
    await button(page, 'Confirm and pay').click();
    await acceptTerms(page);
  };
  // The page is already loaded, so this takes effect in documents that load from now on, such as
  // the payment frame.
  await page.addInitScript(() => {
    const { fetch } = window;
    window.fetch = async (address, options) => {
      // The request is let through first and its answer thrown away, so the payment has been made
      // although the frame sees a failure. The mark in the session storage outlasts a reload, so
      // this happens once.
      const answer = await fetch(address, options);
      if (sessionStorage.isLost || !`${address}`.includes('/payment-process/')) return answer;
      sessionStorage.isLost = true;
      throw new TypeError('Failed to fetch');
    };
  });
  await button(page, 'Add credits').click();
  await choosePack(page, 'Ten coffees');
  await buy();
  await pay();
  // An alert without text may be there from the start; one with text is the failure.
  await frame.getByRole('alert').filter({ hasText: /./ }).waitFor();
  await button(page, 'Back').last().click();

  // Buying again first reveals that the earlier payment counted. Agreeing to the terms once more
  // is what starts another purchase.
  await buy();
  await page.getByText('Your earlier attempt went through after all').waitFor();
  await acceptTerms(page);
  await pay();
  await page.getByText('Thank you for your purchase').waitFor();
  await button(page, 'Close').last().click();

  // Once a purchase has been completed, the next one leads to the payment without that notice.
  await button(page, 'Add credits').click();
  await choosePack(page, 'Ten coffees');
  await buy();
  await frame.getByRole('button', { name: /^Pay/ }).waitFor();
});

test('a manager creates a code, and an occupant uses it until its limit refuses', async () => {
  const desk = await openSignedIn(building, 'manager@brightlane.test');
  await menu(desk).waitFor();
  // Opens the screen for codes as an opened push notification would, by the event that the
  // application listens for.
  await desk.evaluate(() => {
    const data = { type: 'trombi', path: 'createPromo' };
    window.dispatchEvent(new CustomEvent('push', { detail: { isOpened: true, data } }));
  });
  await button(desk, 'Add another promo code').click();
  const name = desk.getByLabel('Promo code', { exact: true }).last();
  // This name is taken already, so the form has to object before a free one is entered.
  await name.fill('WELCOME10');
  await desk.getByText('Another code has this name').first().waitFor();
  await name.fill('HONEYDAY');

  await button(desk, /^For/).last().click();
  await desk.getByRole('checkbox', { name: 'All marketplace services' }).click();
  await button(desk, 'Done').click();
  // Waits for a second match, as a single one could belong to a code that was there before.
  await button(desk, /^For.*All marketplace services/)
    .nth(1)
    .waitFor();
  await button(desk, /^Discount/)
    .last()
    .click();
  // With the whole price taken off there is nothing to pay, so the purchase further down ends
  // right after the terms, without a payment frame.
  await desk.getByLabel('Discount value').fill('100');
  await desk.getByRole('radio', { name: 'Percents' }).click();
  await button(desk, 'Save').last().click();
  await button(desk, /^Discount.*100 %/).waitFor();
  await button(desk, /^Limit/)
    .last()
    .click();
  await desk.getByRole('switch', { name: 'Use limit' }).click();
  // One use for each user: the occupant's first purchase uses it up.
  await desk.getByLabel('Limit value').fill('1');
  await desk.getByRole('radio', { name: 'User' }).click();
  await button(desk, 'Save').last().click();
  await button(desk, /^Limit.*1 \/ User/)
    .nth(1)
    .waitFor();
  const save = button(desk, 'Save');
  assert.ok(await save.isDisabled(), 'its last day is still missing');
  // Opening the field is enough to give it a day; the click on Save waits until the button is
  // enabled.
  await button(desk, /^Valid until/)
    .last()
    .click();
  await save.click();
  await desk.getByRole('heading', { name: 'Promotional codes' }).waitFor({ state: 'detached' });

  const service = `market-place/service-details/${serviceId('Honey from our roof', idOf('Brightlane House'))}`;
  const page = await openLink(building, occupant, service);
  const useCode = async () => {
    await page.getByLabel('Promotional code').fill('HONEYDAY');
    // Leaving the field is what hands the code in.
    await page.getByLabel('Promotional code').blur();
  };
  await useCode();
  await page.getByText('Promo: HONEYDAY').waitFor();
  await button(page, 'Add to basket').click();
  await button(page, 'Confirm and pay').click();
  await acceptTerms(page);
  await page.getByText('Thank you for your purchase').waitFor();

  // Loading the service again gives an empty form, so the refusal comes from the use that was
  // recorded and not from what the page remembers.
  await page.goto(pageAddress + service);
  await useCode();
  await page.getByText('The code HONEYDAY is invalid').waitFor();
  assert.deepEqual(building.faults, []);
});
