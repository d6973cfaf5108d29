import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { type Building, logIn, menu, openBuilding, openSignedIn, pageAddress, pressLast } from './harness.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
});
after(() => building.close());

const press = (page: Page, name: string) => pressLast(page.getByRole('button', { name, exact: true }));

/** What stands around the phone: its buttons act on the application in the other tab. */
const openReaders = async (page: Page) => {
  const readers = await page.context().newPage();
  await readers.goto(`${pageAddress}readers`);
  return (reader: string) => readers.getByRole('button', { name: reader, exact: true }).click();
};

test('the phone opens doors once its cards are there, also after a reload, and only for their owner', async () => {
  const page = await openSignedIn(building, 'occupant@brightlane.test');
  await press(page, 'Badge');
  await page.getByText('Number of entry passes: 0').waitFor();
  const holdTo = await openReaders(page);
  await press(page, 'Download my e-badge');
  await page.getByText('Number of entry passes: 2').waitFor();
  await holdTo('that opens');
  await page.getByText('Door open').waitFor();
  await page.getByText('Number of entry passes: 2').waitFor();
  await holdTo('that refuses');
  await page.getByText('Access denied').waitFor();

  await page.reload();
  await press(page, 'Badge');
  await page.getByText('Number of entry passes: 2').waitFor();
  await building.stop();
  await press(page, 'Refresh');
  await page.getByRole('alert').waitFor();
  await page.getByText('Number of entry passes: 2').waitFor();
  await menu(page).click();
  await building.start();

  await page.getByRole('button', { name: 'Olivia Bennett' }).click();
  await press(page, 'Log out');
  await logIn(page, 'coordinator@brightlane.test');
  await press(page, 'Badge');
  await page.getByText('Number of entry passes: 0').waitFor();
  await holdTo('that opens');
  await page.waitForTimeout(1000);
  assert.equal(await page.getByText(/^(Opening|Door open)/).count(), 0);
  await press(page, 'Download my e-badge');
  await page.getByText('This badge has expired').waitFor();
  await page.getByText('Number of entry passes: 1').waitFor();
  await holdTo('that opens');
  await page.getByText('Door open').waitFor();
});
