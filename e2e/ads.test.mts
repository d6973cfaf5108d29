/*
 * Follows classified ads through two browser pages on one shared building: what the seller does in
 * one page has to reach the buyer in the other, and the buyer's answer has to come back. The
 * helpers press the controls of whichever page they are given, so that page must already be on the
 * right screen. The second test stops the server under an open page, and starts it again before it
 * repeats the deletion.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { addPhoto, type Building, openBuilding, openService } from './harness.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
});
after(() => building.close());

const [author, colleague] = ['occupant', 'traveller'].map((name) => `${name}@brightlane.test`);

const openAds = async (email = '') => {
  const page = await openService(building, email, 'Classified ads');
  await page.getByTestId('ads-title-label').first().waitFor();
  return page;
};

const card = (page: Page, title: string) => page.getByTestId('ads-title-label').filter({ hasText: title });
const describe = async (page: Page, text: string) => {
  await page.getByTestId('ad-description-button').click();
  const field = page.getByTestId('description-screen-textbox');
  await field.fill(text);
  await page.getByTestId('done-button-id').click();
  // What follows belongs to the form underneath, so the description screen has to be gone first.
  await field.waitFor({ state: 'detached' });
};
const choose = async (page: Page, action: string) => {
  await page.getByTestId('ellipsis-button').click();
  await page.getByRole('button', { name: action, exact: true }).click();
};
const answer = async (page: Page, text: string) => {
  await page.getByTestId('comment-textbox').fill(text);
  await page.getByTestId('new-comment-button').click();
};

test('a colleague finds an ad, answers it and writes to its author, who changes it and takes it away', async () => {
  const [seller, buyer] = await Promise.all([openAds(author), openAds(colleague)]);
  await seller.getByTestId('new-ad-button').click();
  await seller.getByTestId('ad-title-textbox').fill('Espresso machine');
  await describe(seller, 'Two cups at a time');
  const save = seller.getByTestId('post-new-ad-button');
  // Three decimals are refused and hold the save button back; "12,5", with a comma and a single
  // decimal, is accepted and shown as £12.50.
  await seller.getByTestId('price-textbox').fill('12,345');
  await seller.getByText('The price is incorrect').waitFor();
  // The same button, but matched only while it is disabled, so waiting for this locator waits for
  // that state.
  const waitingSave = save.and(seller.getByRole('button', { disabled: true }));
  await waitingSave.waitFor();
  await seller.getByTestId('price-textbox').fill('12,5');
  await addPhoto(seller, 'espresso.png');
  await addPhoto(seller, 'cups.png');
  await save.click();
  await seller.getByTestId('ad-price-label').getByText('£12.50').waitFor();

  await card(buyer, 'Espresso machine').waitFor();
  // Neither case nor accent counts: "ESPRÉSSO" has to keep "Espresso machine". The monitor's
  // leaving shows that the filter has taken effect before the card is clicked.
  await buyer.getByTestId('search-bar-id').first().fill('ESPRÉSSO');
  await card(buyer, '24-inch monitor').waitFor({ state: 'detached' });
  await card(buyer, 'Espresso machine').click();
  await answer(buyer, 'Does it grind, too?');
  await seller.getByText('Does it grind, too?', { exact: true }).waitFor();
  await buyer.getByRole('button', { name: 'Write a message' }).click();
  await buyer.getByRole('heading', { name: 'Occupant' }).waitFor();
  await buyer.getByRole('button', { name: 'Back' }).click();

  await choose(seller, 'Edit');
  // The field gives back the price as it was typed, not the formatted £12.50.
  assert.equal(await seller.getByTestId('price-textbox').inputValue(), '12,5');
  await waitingSave.waitFor(); // nothing has changed
  // A price of 0 can be saved and is shown as "-". The buyer's page, still open on the ad, has to
  // show that and the "(edited)" mark.
  await seller.getByTestId('price-textbox').fill('0');
  await save.click();
  await buyer.getByTestId('ad-price-label').getByText('-', { exact: true }).waitFor();
  await buyer.getByTestId('ad-date-label').getByText('(edited)').waitFor();

  await choose(seller, 'Delete');
  await seller.getByRole('alertdialog').getByRole('button', { name: 'Delete' }).click();
  await buyer.getByRole('heading', { name: 'Not found' }).waitFor();
  await seller.getByTestId('new-ad-button').waitFor();
  await card(seller, 'Espresso machine').first().waitFor({ state: 'detached' }); // from both tabs
  assert.deepEqual(building.faults, []);
});

test('a deletion that fails is told, and works at the next press', async () => {
  const page = await openAds(author);
  await page.getByTestId('my-ads-tab').click();
  // By its role, since all ads are on the page beside.
  const own = page.getByRole('button').getByTestId('ads-title-label').first();
  // Read before the deletion, since the title is what tells at the end that this ad has gone.
  const title = await own.innerText();
  await own.click();
  await page.getByRole('heading', { name: title }).waitFor();
  const remove = async () => {
    await choose(page, 'Delete');
    await page.getByRole('alertdialog').getByRole('button', { name: 'Delete' }).click();
  };
  await building.stop();
  await remove();
  await page.getByText('An error has occurred').waitFor();
  await building.start();
  // The building is up again before the page has reconnected. A press while the notice still
  // stands could meet the cut connection and fail a second time.
  await page.getByRole('status').getByText('No connection').waitFor({ state: 'detached' });
  await remove();
  await page.getByTestId('new-ad-button').waitFor();
  await page.getByText(title).first().waitFor({ state: 'detached' });
});
