/*
 * Watches a laundry machine count down in real time, asks to be told when it is free and follows
 * the notification back to the laundry room. On the way, a question skipped once must stay away in
 * the next room too. A second test makes direct calls as a user from elsewhere and expects them to
 * be rejected.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { idOf } from '../building-server/building/ids.mts';
import { awaitNotifications, type Building, menu, openBuilding, startIn } from './harness.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
});
after(() => building.close());

const traveller = 'traveller@brightlane.test';
const lyon = idOf('Quai Lumière');

test('a machine runs down, tells whoever waits for it that it is free, and a skipped question is gone everywhere', async () => {
  await startIn(building, traveller, lyon);
  const page = await awaitNotifications(building, traveller);
  await menu(page).click();
  await page.getByRole('button', { name: 'Laundry room' }).click();
  await page.getByRole('dialog').getByText('Skip').click();
  await page.getByRole('dialog').first().waitFor({ state: 'detached' });

  const running = page.getByRole('button', { name: /Time remaining: \d+ s/ });
  // Takes the digits before the unit: 'Time remaining: 42 s' gives 42.
  const readSeconds = async () => Number(/(\d+) s/.exec(await running.innerText())?.[1]);
  const seconds = await readSeconds();
  // Goes on only when the number has dropped, which proves that the page counts by itself.
  while ((await readSeconds()) >= seconds) await page.waitForTimeout(200);

  await running.click();
  await page.getByRole('button', { name: 'Notification' }).click();
  await page.getByText('When this machine is free').click();
  await page.getByRole('dialog').first().waitFor({ state: 'detached' });
  await page.goBack();
  await page.getByText('Aile Rhône', { exact: true }).click();
  await page.getByText('Rez-de-jardin').waitFor();
  // The other room is drawn by now, so a question that came back would be counted.
  assert.equal(await page.getByRole('dialog').count(), 0);

  await page.getByRole('tab', { name: 'Home' }).click();
  // The machine has to finish first, hence the long limit of a minute.
  await page.getByText(/, no\. 2, is free/).click({ timeout: 60_000 });
  await page.getByRole('heading', { name: 'Laundry room' }).waitFor();
  await page
    .getByRole('button', { name: /number: 2.*AVAILABLE/s })
    .first()
    .waitFor();
});

test('nobody waits for machines of a building where they have no business', async () => {
  const { call } = await building.actAs('occupant@brightlane.test');
  // Neither reading the machines nor registering for one may succeed.
  await assert.rejects(call('getListOfCentral', lyon));
  await assert.rejects(call('laundryRegisterUserAll', lyon, idOf(`laundry ${lyon} 0`), 'Dryer'));
});
