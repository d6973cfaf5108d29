import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { idOf } from '../building-server/building/ids.mts';
import { type Building, menu, openBuilding, openFromMenu, openSignedIn } from './harness.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
});
after(() => building.close());

const emailOf = (name: string) => `${name}@brightlane.test`;

const signIn = async (name: string) => {
  const page = await openSignedIn(building, emailOf(name));
  await menu(page).waitFor();
  return page;
};
/** What a partner's page says, in the application's frame. */
const inFrame = (page: Page, text: string | RegExp) => page.locator('iframe').last().contentFrame().getByText(text);
/** What opens in a tab of its own. */
const awaitTab = async (page: Page, run: () => Promise<unknown>) => {
  const opening = page.context().waitForEvent('page');
  await run();
  return opening;
};

test('links of the building open in the page, beside it, and signed in', async () => {
  const page = await signIn('occupant');
  await openFromMenu(page, 'canteen-timechef');
  await inFrame(page, /barley soup/).waitFor();
  const cleaning = await awaitTab(page, () => openFromMenu(page, 'drycleaning-washin'));
  await cleaning.getByText('Shirts are ready').waitFor();
  await cleaning.close();
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange'))); // without a window nobody tells it
  await page.getByRole('heading', { name: 'Menu' }).waitFor();
  await openFromMenu(page, 'intranet-mesespaces');
  await inFrame(page, 'Signed in: Olivia Bennett').waitFor();
  await inFrame(page, 'From: Brightlane House').waitFor();
  await menu(page).click();
  for (const hidden of ['houseledger-custom-sub-menu', /survey/])
    assert.equal(await page.getByTestId(hidden).count(), 0);
});

test('a partner’s application opens at once, or its store does', async () => {
  const page = await signIn('everything');
  const glide = await awaitTab(page, () => openFromMenu(page, 'glide'));
  await glide.getByText('glide is open').waitFor();
  await page.getByText('You have left Glide').waitFor();
  await openFromMenu(page, 'arval');
  const store = await awaitTab(page, () => page.getByRole('button', { name: 'Download Arval Mobility' }).click());
  await store.getByText('Get arval for your phone').waitFor();
  await openFromMenu(page, 'zenpark');
  await page.getByText('Download the Zenpark app').waitFor();
});

test('partners know who comes, also in the browser', async () => {
  const page = await signIn('everything');
  for (const entry of ['foodles', 'todotodayCommunity', 'todotodayConcierge', 'sezaam', 'b2ebike']) {
    await openFromMenu(page, entry);
    await inFrame(page, /^Signed in: /).waitFor();
  }
  const alfred = await awaitTab(page, () => openFromMenu(page, 'alfred'));
  await alfred.getByText('From: Showcase House').waitFor();
  await alfred.close();
  const again = await awaitTab(page, () => page.getByRole('button', { name: 'Go back to Alfred' }).click());
  await again.getByText('From: Showcase House').waitFor();
});

test('nobody gets into a partner’s page that their building doesn’t offer', async () => {
  const { call } = await building.actAs(emailOf('occupant'));
  const home = idOf('Brightlane House');
  await assert.rejects(call('uniqueLink.getURL', 'alfredIntegration', home));
  await assert.rejects(call('uniqueLink.getURL', 'alfredIntegration', idOf('Showcase House')));
  await assert.rejects(call('saml.getSamlResponse', 'https://elsewhere.example', home));
});
