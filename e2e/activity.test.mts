/*
 * Drives the activity feed in a browser page while a second account posts on the server, against
 * one building that the tests share. The first test follows new posts, scrolls through the other
 * kinds of entry, then changes the reader's role and sees the news go. That role stays changed in
 * the shared building; the second test signs in as somebody else and answers an event.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { idOf } from '../building-server/building/ids.mts';
import { giveRole } from './giveRole.mts';
import { type Building, openBuilding, openSignedIn, restingPlace } from './harness.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
});
after(() => building.close());

const condoId = idOf('Quai Lumière');
const reader = 'coordinator@brightlane.test';

const openHome = async () => {
  const { call } = await building.actAs(reader);
  await call('updateLastKnownCondo', condoId);
  const page = await openSignedIn(building, reader);
  await page.getByText('• News').first().waitFor();
  await page.getByRole('button', { name: 'Ok', exact: true }).click(); // the privacy policy has changed there
  return page;
};

const scrollTo = async (page: Page, text: string) => {
  // The loop has no limit of its own: a text that never appears keeps it turning until something
  // outside ends it. By turn, x goes 100, 200, 100, so the mouse really moves before each wheel.
  for (let turn = 0; !(await page.getByText(text).count()); turn++) {
    // A wheel keeps turning what it began with, such as a screen that was just leaving, until the mouse moves.
    await page.mouse.move(100 + 100 * (turn % 2), 400);
    await page.mouse.wheel(0, 400);
    await page.waitForTimeout(150);
  }
};

test('the activity of a building mixes every kind, and follows what is new and what its reader may see', async () => {
  const page = await openHome();
  const manager = await building.actAs('manager@brightlane.test');
  const title = 'Le marché ouvre samedi';
  await manager.call('module-actu-create-post', { type: 'information', condoId, title, description: 'Sur le quai' });
  await page.getByRole('button', { name: /1 new post/ }).click();
  await page.getByTestId('information-title-id').filter({ hasText: title }).click();
  await page.getByRole('heading', { name: 'News' }).waitFor();
  await page.getByRole('button', { name: 'Back' }).click();

  for (const kind of ['• Events', '• Incidents', '• Classified ads', '• Post', '• Poll']) await scrollTo(page, kind);

  const more = ['Un', 'Deux', 'Trois', 'Quatre'].map((name) => ({ type: 'information', condoId, title: name }));
  for (const post of more) await manager.call('module-actu-create-post', { ...post, description: 'Sur le quai' });
  await page.getByRole('button', { name: /4 new posts/ }).click();
  const newest = page.getByTestId('information-title-id').getByText('Quatre');
  // Pressing the button must bring the newest post into view, so its y at rest has to lie strictly
  // between 0 and 844.
  const { y } = JSON.parse(await restingPlace(newest));
  assert.ok(y > 0 && y < 844, `the newest post stands at ${y}`);

  // The page stays open meanwhile. The news has to leave it while the incidents stay, which tells
  // a changed right from a feed that has merely emptied.
  await giveRole(building, reader, 'assistant', condoId);
  await page.getByText('• News').first().waitFor({ state: 'detached' });
  await page.getByText('• Incidents').first().waitFor();
});

test('an event is answered from its card, and the answer taken back', async () => {
  const page = await openSignedIn(building, 'student@brightlane.test');
  // The pressed state is part of the locator, so waiting for the `true` variant waits until the
  // press has taken effect.
  const answer = (name: string, isSelected: boolean) =>
    page.locator(`button[aria-pressed=${isSelected}]`).getByText(name, { exact: true }).first();
  await answer('Going', false).click();
  await answer('Going', true).waitFor();
  await answer('Not going', false).click();
  await answer('Not going', true).waitFor();
});
