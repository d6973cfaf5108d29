/*
 * Lets the holder of an order token choose from today's dishes, takes the posted choice and hands
 * out restaurant pictures. Both order routes begin with seat, which ties the token in the query to
 * the restaurant in the path; when it finds nothing they answer with the same plain page. The POST
 * stores an order and redirects to its own address, so the GET that follows shows the result among
 * the meals ordered.
 */
import type { Building } from '../building/building.mts';
import { todayIn } from '../building/condos.mts';
import { wordsFor } from '../building/examples.mts';
import { newId } from '../building/ids.mts';
import { pictureFile } from '../building/pictures.mts';
import { findAccount, type RestaurantAccount } from '../building/restaurants/restaurantAccounts.mts';
import type { Dish } from '../building/restaurants/restaurantDishes.mts';
import { cookedOn, listMeals, orderMeal, type Restaurant, restaurants } from '../building/restaurants/restaurants.mts';
import { readForm } from '../http/answer.mts';
import type { Route, Visit } from '../http/routes.mts';
import { documentOf, escapeHtml, pageOf, seeOther } from './html.mts';

/** How the caterers' pages look. */
export const restaurantStyle = `<style>
  body { margin: 0; background: #fff; color: #1c1c1e; font: 16px/1.4 system-ui, sans-serif }
  main { max-width: 440px; margin: auto; padding: 16px }
  h1 { margin: 0 0 8px; font-size: 22px }
  label { display: flex; align-items: center; gap: 12px; min-height: 48px; border-bottom: 1px solid #e1e3e3 }
  label span { flex: 1 }
  input { width: 20px; height: 20px; margin: 0; accent-color: #2f6d5b }
  button { width: 100%; min-height: 48px; margin-top: 16px; border: 0; border-radius: 24px; background: #2f6d5b;
    color: #fff; font: 600 16px/1.2 system-ui, sans-serif; cursor: pointer }
  [role=status] { margin: 0 0 16px; padding: 12px; border-radius: 8px; background: #e3f2ec }
</style>`;

interface Table {
  account: RestaurantAccount;
  restaurant: Restaurant;
  dishes: Dish[];
}

/** Whom the page serves, and what there is today. */
const seat = (building: Building, { path, url }: Visit): Table | undefined => {
  const account = findAccount(building, url.searchParams.get('token'), 'order');
  // Operator and condo come from the account and the id from the path, so a token finds nothing
  // under another operator's restaurant. The path holds text, hence String() around the id.
  const restaurant = building.find(
    restaurants,
    ({ operator, condoId, restaurantId }) =>
      operator === account?.operator && condoId === account.condoId && String(restaurantId) === path.id,
  );
  if (!account || !restaurant?.takesOrders) return;
  // Today is the day in the restaurant's condo. The POST works this out anew, so a page left open
  // overnight can order only dishes whose names are cooked again today.
  return { account, restaurant, dishes: cookedOn(todayIn(building, restaurant.condoId)).flatMap((one) => one.dishes) };
};

const nobody = () => pageOf('Click &amp; Collect', '<p>Please open the restaurant again.</p>');

const showOrders: Route = (building, visit) => {
  const table = seat(building, visit);
  if (!table) return nobody();
  const { account, restaurant, dishes } = table;
  // Picks the condo's language and escapes the result, so its text can go straight into the
  // markup.
  const say = (en: string, fr: string) => escapeHtml(wordsFor(building, restaurant.condoId, { en, fr }));
  const ordered = listMeals(building, account, restaurant).map(
    ({ number, dishes: names }) =>
      `<p role="status">${say('Order', 'Commande')} ${number}: ${escapeHtml(names.join(', '))}.
      ${say('It waits for you at the counter.', 'Elle vous attend au comptoir.')}</p>`,
  );
  // The box carries the English name in either language, because takeOrder looks for that one. A
  // price of 4.5 is shown as 4.50, a missing one as 0.00.
  const rows = dishes.map(
    ({ names, price = 0 }) =>
      `<label><input type="checkbox" name="${escapeHtml(names.en)}"><span>${say(names.en, names.fr)}</span>
      ${price.toFixed(2)} €</label>`,
  );
  // Each drawing gets a new formId, so sending the same drawn form twice hands orderMeal the same
  // id.
  return documentOf(
    'Click &amp; Collect',
    wordsFor(building, restaurant.condoId, { en: 'en', fr: 'fr' }),
    `${restaurantStyle}<main><h1>${escapeHtml(restaurant.name)}</h1>${ordered.join('')}
    <form method="post"><input type="hidden" name="formId" value="${newId()}">
    ${rows.join('')}<button>${say('Order', 'Commander')}</button></form></main>`,
  );
};

const takeOrder: Route = async (building, visit) => {
  const table = seat(building, visit);
  if (!table) return nobody();
  const chosen = await readForm(visit.request);
  // Browsers leave unticked boxes out of a form, so the mere presence of a name means that the
  // dish was chosen.
  const names = table.dishes
    .filter(({ names }) => names.en in chosen)
    .map(({ names }) => wordsFor(building, table.restaurant.condoId, names));
  if (names.length > 0) orderMeal(building, table.account, table.restaurant, String(chosen.formId), names);
  // The query holds the token, without which seat would find nobody after the redirect.
  return seeOther(visit.url.pathname + visit.url.search);
};

/** The caterers' own pages for meals that are collected at the counter, and the pictures that one of them only names. */
export const restaurantOrderRoutes: Record<string, Route> = {
  'GET /restaurants/:id/order': showOrders,
  'POST /restaurants/:id/order': takeOrder,
  'GET /width/:width/n/:name': (building, { path }) => {
    // Only a picture that some restaurant uses is found; the width in the path has no effect.
    const picture = building
      .list(restaurants)
      .find(({ picture: one }) => one && pictureFile(one)._id === path.name)?.picture;
    if (!picture) return new Response('No such picture', { status: 404 });
    const { content, mime } = pictureFile(picture);
    return new Response(content as BodyInit, {
      headers: { 'content-type': mime, 'cache-control': 'public, max-age=86400' },
    });
  },
};
