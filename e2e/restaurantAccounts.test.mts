/*
 * Tries the accounts of three restaurant modules: linking and topping up a badge, reading a
 * purchase with its invoice, and logging in at a partner. The partner's pages run in a frame
 * inside the application, so steps switch between the page and the partner helper. Money is
 * checked by what the screen shows before and after a payment. The tests share one building but
 * open different modules.
 */
import assert from 'node:assert/strict';
import { readFile } from 'node:fs/promises';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { idOf } from '../building-server/building/ids.mts';
import { restaurantBadge } from '../building-server/building/restaurants/restaurantAccounts.mts';
import { type Building, openBuilding, openCondo, openFromMenu, pressLast } from './harness.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
});
after(() => building.close());

const everything = 'everything@brightlane.test';
const [lyon, showcase] = [idOf('Quai Lumière'), idOf('Showcase House')];

const press = (page: Page, name: string | RegExp) => pressLast(page.getByRole('button', { name }));
/** Opens a screen. */
const go = async (page: Page, name: string | RegExp, title: string) => {
  await press(page, name);
  await page.getByRole('heading', { name: title, exact: true }).waitFor();
  await page.waitForTimeout(150); // nobody taps faster, and the second of two quick taps opens nothing
};
/**
 * Frames of earlier screens may still be in the document, so the newest one is taken. It is looked
 * up at each use and so also finds a frame that opens later.
 */
const partner = (page: Page) => page.frameLocator('iframe').last();

const openRestaurants = async (email: string, condoId: string, module: string) => {
  const page = await openCondo(building, email, condoId);
  await openFromMenu(page, module);
  return page;
};

test('a badge is linked, topped up, and tells what it was used for', async () => {
  const page = await openRestaurants('traveller@brightlane.test', lyon, 'soHappy');
  await page.getByRole('tab', { name: 'My badge' }).click();
  await page.getByLabel('Name on the badge').fill('Théo Marchetti');
  // A wrong number comes first: it must be refused with a message and leave the form usable for
  // the right one.
  await page.getByLabel('Badge number').fill('1234');
  await press(page, 'Add badge');
  await page.getByText('Badge name or number is invalid').waitFor();
  await page.getByLabel('Badge number').fill(restaurantBadge);
  await press(page, 'Add badge');
  await page.getByText('12.40 €').waitFor();

  await press(page, 'Top up');
  await partner(page).getByRole('radio', { name: '20' }).check();
  await partner(page).getByRole('button', { name: 'Pay by card' }).first().click();
  await partner(page).getByText('Thank you').waitFor();
  await press(page, 'Close');
  // 12.40 and the 20 just paid make 32.40. The new balance has to show after the partner's page is
  // closed, without a reload.
  await page.getByText('32.40 €').waitFor();

  await go(page, 'My preferences', 'My preferences');
  await page.getByText('20.00  €').waitFor();
  // Matches a text that is nothing but an amount with the sign behind it, such as "12.40 €" or a
  // negative one, and so skips amounts within sentences.
  const amounts = page.getByText(/^-?[\d.]+\s+€$/);
  // Screens beneath this one hold amounts too, so only the visible ones are counted.
  assert.equal(await amounts.filter({ visible: true }).count(), 5);
  await go(page, 'Full history', 'Transaction history');
  await page.getByPlaceholder('Search').last().fill('cafe');
  // "cafe" has to find "Café" and drop the other entries. The wait for one to go shows that the
  // search has taken effect.
  await page.getByText('Déjeuner').filter({ visible: true }).first().waitFor({ state: 'detached' });
  await page.getByText('Café').last().waitFor();
  await go(page, 'Back', 'My preferences');
  await press(page, 'General terms');
  await partner(page).getByText('Tell the desk at once').waitFor();
  assert.deepEqual(building.faults, []);
});

test('a purchase has its ticket, and an invoice that opens', async () => {
  const page = await openRestaurants(everything, showcase, 'serenest');
  // A handle keeps to this one element, which can then be passed into the page and measured there.
  const balance = await page.getByText('€0.00').elementHandle();
  // The account comes first, though its page lies beside that of the restaurants.
  await page.waitForFunction((element) => element && element.getBoundingClientRect().left < innerWidth, balance);
  await press(page, /^Order #60412/);
  await page.getByText('Till # 60412').waitFor();
  await page.getByText('Billed to Greta Holm').waitFor();
  // The wait starts before the press, as a download that begins at once would otherwise be missed.
  const saving = page.waitForEvent('download');
  await press(page, 'Open invoice in PDF');
  const invoice = await saving;
  assert.equal(invoice.suggestedFilename(), 'The Refectory 60412.pdf');
  // Latin-1 turns each byte into one character, so a binary file can be searched as text. The s
  // flag lets the dot run across line breaks between the header and the number.
  assert.match(await readFile(await invoice.path(), 'latin1'), /^%PDF.*Invoice 60412/s);
});

test('exalt shows the balance after its own login, and forgets it with the visit', async () => {
  const page = await openRestaurants(everything, showcase, 'exalt');
  const openBadge = () => page.getByRole('tab', { name: 'My badge' }).click();
  // Only describes where the button is, so it can be used again after the module has been opened a
  // second time.
  const logInThere = partner(page).getByRole('button', { name: 'Log in as Greta Holm' });
  await openBadge();
  await logInThere.click();
  await page.getByText('12.40 €').waitFor();
  // Topping up opens a page of its own, and the wait for it has to be in place before the press.
  const opening = page.context().waitForEvent('page');
  await press(page, 'Top up');
  await (await opening).getByText('foodi is open').waitFor();
  await openFromMenu(page, 'exalt');
  await openBadge();
  // The login is asked for again, so the earlier one didn't outlast the visit.
  await logInThere.waitFor();
});
