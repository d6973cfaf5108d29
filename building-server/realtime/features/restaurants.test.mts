/*
 * Checks restaurants, allergens and meal orders through a test building, as an app and a browser
 * would meet them. Records arrive by subscription and are read from what the device holds, while
 * order pages are fetched over HTTP.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { RestaurantRecord } from '../../../src/screens/Restaurants/restaurantRecords.ts';
import { idOf } from '../../building/ids.mts';
import { restaurantOperators } from '../../building/restaurants/restaurantOperators.mts';
import { openForTests } from '../testBuilding.mts';

const local = await openForTests();
const showcase = idOf('Showcase House');

test('each operator has restaurants of its own, and one kind of ids for allergens', async () => {
  const { call, subscribe, held } = await local.signIn('everything');
  for (const operator of restaurantOperators) {
    await subscribe('RIE-get-restaurants', operator, showcase);
    // Every operator has a restaurant 101, and it is the one with menus.
    await subscribe('RIE-get-restaurant', operator, showcase, 101);
  }
  const restaurants = held('rie') as unknown as RestaurantRecord[];
  for (const operator of restaurantOperators) {
    const own = restaurants.filter(({ typeRIE }) => typeRIE === operator);
    const { menus = [] } = own.find(({ restaurantId }) => restaurantId === 101) ?? {};
    // Three restaurants for each operator, of which one has menus: both subscriptions have filled
    // the same records without doubling any.
    assert.deepEqual([own.length, own.filter((one) => one.menus).length], [3, 1]);
    const known = (await call<{ id: string }[]>('RIE-get-allergens', operator, showcase, null)).map(({ id }) => id);
    // The set holds whether an id is a single letter. Size 1 means that all ids are letters or
    // none is; an empty list would give 0 and fail as well.
    assert.equal(new Set(known.map((id) => id.length === 1)).size, 1);
    const used = menus.flatMap(({ menu }) =>
      menu.flatMap(({ plats }) => plats.flatMap((dish) => dish.allergenes ?? [])),
    );
    // Comparing with an empty list, instead of checking a length, makes a failure show the ids
    // that are missing.
    assert.deepEqual(
      used.filter((id) => !known.includes(id)),
      [],
    );
  }
});

test('nobody sees the restaurants of another building, or orders in another name', async () => {
  const stranger = await local.signIn('occupant');
  await assert.rejects(stranger.subscribe('RIE-get-restaurants', 'sodexo', showcase));
  await assert.rejects(stranger.call('RIE-get-click-connect-link', 'sodexo', showcase, 101));
  // A wrong token gives a readable page and no failed request, so the text is what gets checked.
  const page = await fetch(`http://partners.localhost:${local.port}/restaurants/101/order?token=guessed`);
  assert.match(await page.text(), /open the restaurant again/);
});

test('a form for a meal orders once, however often its button is pressed', async () => {
  const { call } = await local.signIn('everything');
  const address = await call<string>('RIE-get-click-connect-link', 'serenest', showcase, 101);
  // Each match fills one of the two groups: the form's id or the name of a dish. The first two
  // matches are taken, so the id must come before the checkboxes on the page.
  const [formId = '', dish = ''] = (await (await fetch(address)).text())
    .matchAll(/name="formId" value="(.+?)"|type="checkbox" name="(.+?)"/g)
    .map(([, id, name]) => id ?? name);
  const order = async () =>
    (await fetch(address, { method: 'POST', body: new URLSearchParams({ formId, [dish]: 'on' }) })).text();
  const [, page] = await Promise.all([order(), order()]);
  // Both posts carry the same formId, so the page must show one order and not two.
  assert.equal(page.match(/role="status"/g)?.length, 1);
});
