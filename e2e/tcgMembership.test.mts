import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { idOf } from '../building-server/building/ids.mts';
import { type Building, openBuilding, openCondo, openFromMenu, pressLast } from './harness.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
});
after(() => building.close());

const lyon = idOf('Quai Lumière');
const press = (page: Page, name: string | RegExp) => pressLast(page.getByRole('button', { name }));
const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true });

const openGym = async (person: string) => {
  const email = `${person}@brightlane.test`;
  const page = await openCondo(building, email, lyon);
  const { call } = await building.actAs(email);
  await openFromMenu(page, 'tcg');
  const book = async () => {
    const start = new Date(Date.now() + 86_400_000).toISOString().slice(0, 10);
    const end = new Date(Date.now() + 2 * 86_400_000).toISOString().slice(0, 10);
    const span = { start: `${start}T00:00:00`, end: `${end}T00:00:00`, page: 1, perPage: 10 };
    const [first] = await call<{ classId: string }[]>('gym.getClasses', 'tcgIntegration', lyon, span);
    await call('gym.createBooking', 'tcgIntegration', lyon, first?.classId);
  };
  return { page, book };
};

/** On the profile; calendars behind it are full of numbers. */
const credits = (page: Page, count: number) => page.getByText(new RegExp(`^Credits ?${count}$`));

const waiting = { reason: 'The gym has not confirmed your account yet' };

const pay = async (page: Page, offer: string, card: string, outcome: string) => {
  await press(page, offer);
  await page.frameLocator('iframe').getByRole('button', { name: card, exact: true }).click();
  await page.getByText(outcome).waitFor();
  await page.getByText(outcome).waitFor({ state: 'detached' });
};

test('somebody joins the gym, pays for a subscription at the second try, and can book', async () => {
  const { page, book } = await openGym('coordinator');
  await press(page, 'Sign up');
  const submit = page.getByRole('button', { name: 'Submit' });
  await press(page, /^Gender/);
  await page.getByText('Male', { exact: true }).last().click();
  await page.getByLabel('Phone number').fill('06 12 34 56 78');
  await page.getByLabel('Address').last().fill('3 rue Casimir-Perier');
  await page.getByLabel('Town').fill('Lyon');
  await page.getByLabel('Post code').fill('96002');
  assert.ok(await submit.isDisabled());
  await page.getByLabel('Post code').fill('69002');
  await submit.click();
  await page.getByText('Another member has this telephone number').waitFor();
  assert.equal(await page.getByLabel('Town').inputValue(), 'Lyon');
  await page.getByLabel('Phone number').fill('06 12 34 56 79');
  await submit.click();

  await press(page, 'My gym profile');
  await page.getByText('Pending').first().waitFor();
  await assert.rejects(book, waiting);
  await press(page, 'Subscriptions');
  await pay(page, '39 € - Un mois, 4 crédits', 'Pay by a card that is refused', 'Payment unsuccessful');
  await assert.rejects(book, waiting);
  await pay(page, '39 € - Un mois, 4 crédits', 'Pay by card', 'Payment successful');
  await press(page, 'Back');
  await heading(page, 'My gym profile').waitFor();
  await credits(page, 4).waitFor();
  await page.getByText('Pending').first().waitFor({ state: 'detached' });
  await book();
  assert.deepEqual(building.faults, []);
});

test('the club presents itself, its films play, and a pack adds to the credits', async () => {
  const { page } = await openGym('traveller');
  await page.getByText(/^Currently: (Open|Closed)$/).waitFor();
  await press(page, /^Le Ponton/);
  await press(page, /^Yoga$/);
  await page.getByText('Des postures au rythme du souffle.').waitFor();
  await press(page, 'See the schedule');
  await page.getByText('Yoga', { exact: true }).first().waitFor();

  await page.getByText('Videos', { exact: true }).click();
  await press(page, 'Bien-être');
  await page.getByText('5 videos').waitFor();
  await press(page, 'Video 1');
  await page.waitForFunction(() => [...document.querySelectorAll('video')].some((film) => film.currentTime > 0.5));
  await press(page, 'Close');
  await press(page, 'Back');

  await press(page, 'My gym profile');
  await credits(page, 6).waitFor();
  await press(page, 'Credit packs');
  await pay(page, '54 € - 5 crédits', 'Pay by card', 'Payment successful');
  await press(page, 'Back');
  await credits(page, 11).waitFor();
  assert.deepEqual(building.faults, []);
});
