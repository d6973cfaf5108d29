/*
 * Serves the pages on which a restaurant account is topped up or logged in to, each opened with a
 * token in the address. The GET route shows a form without an action, so the browser posts to the
 * same address and the token reaches the POST route. Topping up gives the token another purpose,
 * while logging in makes a new access token and hands it on in an address.
 */
import { newId } from '../building/ids.mts';
import { pageTokens } from '../building/pageTokens.mts';
import { nameOf, users } from '../building/people.mts';
import { balanceAfter, findAccount, topUp } from '../building/restaurants/restaurantAccounts.mts';
import { readForm } from '../http/answer.mts';
import type { Route } from '../http/routes.mts';
import { cardButtons, documentOf, escapeHtml, seeOther } from './html.mts';
import { restaurantStyle } from './restaurantOrders.mts';

const title = 'Restaurant account';
const pageOf = (content: string) =>
  documentOf(title, 'en', `${restaurantStyle}<main><h1>${title}</h1>${content}</main>`);

const nobody = () => pageOf('<p>This page is no longer good. Please open it again.</p>');

/**
 * Both this and the limit below are in euros; the limit holds for one top-up, not for the balance.
 */
const amounts = [10, 20, 50];
const most = 500;

/** What a page's token is good for once the account is topped up. */
const paid = 'restaurant paid';

/** The pages of the catering operators on which people log in and top up their account. */
export const restaurantAccountRoutes: Record<string, Route> = {
  'GET /restaurants/top-up': (building, { url }) => {
    const account = findAccount(building, url.searchParams.get('token'), 'top-up');
    if (!account) return nobody();
    // With amount=30 the page offers just that. A missing amount gives 0 and a word gives NaN, and
    // both lead to the three usual choices. Being a number, it needs no escaping in the page.
    const given = Number(url.searchParams.get('amount'));
    return pageOf(
      `<p>You have €${(balanceAfter(account) / 100).toFixed(2)}.</p>
      <form method="post">
        ${(given ? [given] : amounts)
          .map(
            (amount, place) =>
              `<p><label><input type="radio" name="amount" value="${amount}" ${place ? '' : 'checked'}> €${amount}</label>`,
          )
          .join('')}
        ${cardButtons}
      </form>`,
    );
  },
  'POST /restaurants/top-up': async (building, { url, request }) => {
    const { card, amount } = await readForm(request);
    const token = url.searchParams.get('token') ?? '';
    const account = findAccount(building, token, 'top-up');
    // Rounding is needed because 19.99 * 100 comes out just below 1999. Text that isn't a number
    // gives NaN, which fails both comparisons below.
    const cents = Math.round(Number(amount) * 100);
    if (account && card === 'accepted' && cents > 0 && cents <= most * 100) {
      // Nothing is awaited between finding the account and this change, so a second press can't
      // slip in between and pay again.
      building.update(pageTokens, token, { purpose: paid });
      topUp(building, account, cents);
    }
    // Whoever presses twice pays once, and isn't told that nothing was paid.
    const isPaid = building.get(pageTokens, token)?.purpose === paid;
    return seeOther(`/restaurants/success-page?success=${isPaid}`);
  },
  'GET /restaurants/success-page': (_building, { url }) =>
    pageOf(
      url.searchParams.get('success') === 'true'
        ? '<p>Thank you. Your account is topped up.</p>'
        : '<p>Nothing was paid.</p>',
    ),
  'GET /restaurants/login': (building, { url }) => {
    const user = building.get(users, findAccount(building, url.searchParams.get('token'), 'login')?.userId);
    if (!user) return nobody();
    return pageOf(`<form method="post"><button>Log in as ${escapeHtml(nameOf(user))}</button></form>`);
  },
  'POST /restaurants/login': (building, { url }) => {
    const account = findAccount(building, url.searchParams.get('token'), 'login');
    if (!account) return nobody();
    const { userId, condoId, _id } = account;
    // The purpose holds the account's id, so the access token says which account it is for.
    const access = building.put(pageTokens, { _id: newId(), userId, condoId, purpose: `restaurant access ${_id}` })._id;
    const end = `http://brightlane.localhost:${url.port}/external-authentification/`;
    // A browser keeps what follows the # to itself, so the token isn't sent to the server with the
    // request for that page.
    return seeOther(`${end}#access_token=${access}&token_type=bearer`);
  },
};

/** Where that login ends, on the client's own host: the application takes the token from the address. */
export const loginEndRoutes: Record<string, Route> = {
  'GET /external-authentification{/*}?': () => pageOf('<p>You are logged in.</p>'),
};
