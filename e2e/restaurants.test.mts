import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { Building as Rows } from '../building-server/building/building.mts';
import { todayIn } from '../building-server/building/condos.mts';
import { idOf } from '../building-server/building/ids.mts';
import type { Dish } from '../building-server/building/restaurants/restaurantDishes.mts';
import { cookedOn, plannedFrom } from '../building-server/building/restaurants/restaurants.mts';
import { type Building, openBuilding, openCondo, openFromMenu, pressLast } from './harness.mts';

let building: Building;
before(async () => {
  building = await openBuilding();
});
after(() => building.close());

const [lyon, showcase] = [idOf('Quai Lumière'), idOf('Showcase House')];

const press = (page: Page, name: string | RegExp) => pressLast(page.getByRole('button', { name }));
const search = (page: Page, text: string) => page.getByRole('searchbox').filter({ visible: true }).last().fill(text);
const dishCard = (page: Page, { names }: Dish) =>
  page.getByRole('button', { name: names.fr }).filter({ visible: true });

const planOf = (condoId: string) => plannedFrom(todayIn(new Rows(), condoId));
const [today = '', tomorrow = ''] = planOf(lyon);
const dishesOf = (day: string) => cookedOn(day).flatMap(({ dishes }) => dishes);
const dishesToday = dishesOf(today);
const withMilk = dishesToday.find(({ allergens }) => allergens.includes('milk'));
const withoutMilk = dishesToday.find(({ allergens, labels }) => labels && !allergens.includes('milk'));

test('a queue changes on the open list; a lunch without milk is found, and tomorrow’s menu', async () => {
  assert.ok(withMilk && withoutMilk);
  const page = await openCondo(building, 'traveller@brightlane.test', lyon);
  await openFromMenu(page, 'soHappy');
  const refectory = page.getByRole('button', { name: /^Le Réfectoire/ });
  const queue = refectory.getByText(/QUEUE|BUSY/);
  const before = await queue.innerText();
  await refectory.getByText(before, { exact: true }).waitFor({ state: 'detached' });
  await queue.waitFor();

  await search(page, 'refect');
  await page.getByRole('button', { name: /^La Terrasse/ }).waitFor({ state: 'detached' });
  await refectory.click();
  await page.getByRole('tab', { name: "Today's menu" }).click();
  await dishCard(page, withMilk).waitFor();
  await press(page, 'Allergens');
  await page.getByRole('checkbox', { name: 'Milk' }).click();
  await press(page, 'Done');
  await dishCard(page, withMilk).waitFor({ state: 'detached' });
  await search(page, withoutMilk.names.fr.toUpperCase());
  await page.getByRole('heading', { name: 'Desserts' }).waitFor({ state: 'detached' });
  await dishCard(page, withoutMilk).click();
  await page.getByRole('heading', { name: withoutMilk.names.fr }).waitFor();
  await page.getByText('Certifications').waitFor();
  await press(page, 'Back');

  await page.getByRole('tab', { name: 'Upcoming menus' }).click();
  const weekday = new Intl.DateTimeFormat('en-GB', { weekday: 'long', timeZone: 'UTC' }).format(Date.parse(tomorrow));
  await press(page, weekday);
  await page.getByRole('heading', { name: `Menu for ${weekday}` }).waitFor();
  const [soup] = dishesOf(tomorrow);
  assert.ok(soup);
  await dishCard(page, soup).waitFor(); // what was chosen for today doesn't hold here
  assert.deepEqual(building.faults, []);
});

test('a restaurant that was opened from My Day leads back there', async () => {
  const page = await openCondo(building, 'everything@brightlane.test', showcase);
  await page.getByRole('tab', { name: 'My day' }).click();
  await page.getByRole('button', { name: 'Restaurant', exact: true }).first().click();
  await press(page, /^The Roof Terrace/);
  await page.getByRole('heading', { name: 'The Roof Terrace' }).waitFor();
  await press(page, 'Back');
  await page.getByRole('heading', { name: 'Restaurant', exact: true }).waitFor();
  await press(page, 'Back');
  await page.getByRole('heading', { name: 'My day' }).waitFor();
});

test('with an empty account nothing can be ordered; once it is topped up, a meal waits at the counter', async () => {
  const page = await openCondo(building, 'everything@brightlane.test', showcase);
  await openFromMenu(page, 'serenest');
  await page.getByRole('tab', { name: 'Restaurants' }).click();
  await press(page, /^The Refectory/);
  await page.getByText('Please top up your balance').waitFor();
  await press(page, 'Top up');
  const partner = page.frameLocator('iframe').last();
  await partner.getByRole('button', { name: 'Pay by card' }).first().click();
  await partner.getByText('Thank you').waitFor();
  await press(page, 'Close');

  const [soup] = planOf(showcase).flatMap(dishesOf);
  assert.ok(soup);
  await partner.getByRole('checkbox', { name: soup.names.en }).check();
  await partner.getByRole('button', { name: 'Order' }).click();
  const ordered = partner.getByRole('status');
  await ordered.getByText(soup.names.en).waitFor();
  await press(page, 'New order');
  await partner.getByRole('checkbox', { name: soup.names.en, checked: false }).waitFor();
  assert.equal(await ordered.count(), 1);
});
