/*
 * Plays the restaurant accounts through a running test building, both by calling methods as a
 * signed-in person and by fetching the partner pages that those methods link to. The tests share
 * one building and run in order, so what one changes the next one finds. The top-up test counts on
 * this: it expects exactly 20 euros on an account that an earlier test has found at 0.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { idOf } from '../../building/ids.mts';
import { restaurantBadge } from '../../building/restaurants/restaurantAccounts.mts';
import { openForTests, type SignedIn } from '../testBuilding.mts';

const local = await openForTests();
const showcase = idOf('Showcase House');
const lyon = idOf('Quai Lumière');

interface Entry {
  id: string;
  amount: string;
  ticketId?: string;
}
interface Ticket {
  lines: { priceIncVat: number }[];
  admission: number;
  subTotal: number;
  subsidy: number;
  participation: number;
  totalIncVAT: number;
  oldBalance: number;
  newBalance: number;
}

/**
 * Fixes the person, operator and building, so that a test names just the method and its own
 * arguments: 'get-user-badge' is called as 'RIE-get-user-badge'. The invoice can't be asked for
 * this way, since its arguments come in another order.
 */
const askOf =
  ({ call }: SignedIn, operator: string, condoId: string) =>
  <Answer,>(method: string, ...args: unknown[]) =>
    call<Answer>(`RIE-${method}`, operator, condoId, ...args);

/**
 * Rounds each amount before adding, because euros are inexact fractions: 1.1 * 100 gives
 * 110.00000000000001, which would fail a strict comparison with 110.
 */
const cents = (...amounts: number[]) => amounts.reduce((sum, amount) => sum + Math.round(amount * 100), 0);

test('only the badge in one’s own name can be linked, and then pays', async () => {
  const ask = askOf(await local.signIn('traveller'), 'sodexo', lyon);
  assert.equal(await ask('get-user-badge', null), null);
  const holder = 'theo marchetti';
  // Each pair has one half right: first a good badge under a wrong name, then the right name with
  // an unknown badge. Both must fail with the same error.
  for (const [name, badge] of [
    ['Somebody Else', restaurantBadge],
    [holder, '1'],
  ]) {
    await assert.rejects(ask('set-user-badge', name, badge), { error: 20000 });
  }
  // The refused attempts must have left nothing behind, so there is still no balance to tell.
  assert.equal(await ask('get-user-balance', null), null);
  await ask('set-user-badge', holder, restaurantBadge);
  assert.ok(await ask('get-user-badge', null));
  assert.equal(await ask('get-user-balance', null), 12.4);
  // Somebody without a right to these restaurants is refused outright instead of getting the null
  // that means no badge.
  await assert.rejects(askOf(await local.signIn('occupant'), 'sodexo', lyon)('get-user-badge', null));
});

test('tickets add up to what is left, and only their owner gets their invoice', async () => {
  const owner = await local.signIn('everything');
  const ask = askOf(owner, 'serenest', showcase);
  const entries = await ask<Entry[]>('get-user-balance-history');
  // The whole history adds up to 0, which must agree with the balance asked for next.
  assert.equal(cents(...entries.map(({ amount }) => Number(amount))), 0);
  assert.equal(await ask('get-user-balance', null), 0);
  const purchases = entries.filter(({ ticketId }) => ticketId);
  for (const entry of purchases) {
    const ticket = await ask<Ticket>('get-ticket-infos', entry);
    const { admission, subTotal, subsidy, participation, totalIncVAT, oldBalance, newBalance } = ticket;
    assert.equal(cents(admission, ...ticket.lines.map(({ priceIncVat }) => priceIncVat)), cents(subTotal));
    assert.equal(cents(subTotal, subsidy, participation), cents(totalIncVAT));
    // The ticket's total is positive while the entry's amount is negative, hence the minus signs
    // here and in the next check.
    assert.equal(cents(oldBalance, -totalIncVAT), cents(newBalance));
    assert.equal(cents(Number(entry.amount)), cents(-totalIncVAT));
  }

  const [purchase] = purchases;
  const other = await local.signIn('manager');
  const invoice = (asker: SignedIn) =>
    asker.call<Uint8Array>('RIE-get-invoice-PDF', owner.id, showcase, 'serenest', purchase, 'fr');
  // Reading the bytes as latin1 turns each into one character, so a binary PDF can be searched as
  // text. The s flag lets the dot cross line breaks, and the French word shows that the language
  // was passed on.
  assert.match(Buffer.from(await invoice(owner)).toString('latin1'), /^%PDF.*Facture/s);
  // The two refusals differ. Here the manager sends the owner's user id and is told 403; below
  // they ask under their own name, and the purchase isn't in their account, hence 404.
  await assert.rejects(invoice(other), { error: 403 });
  await assert.rejects(askOf(other, 'serenest', showcase)('get-ticket-infos', purchase), { error: 404 });
});

test('a top-up is paid once, however often its button is pressed', async () => {
  const ask = askOf(await local.signIn('everything'), 'serenest', showcase);
  const page = await ask<string>('get-recharge-link', null, null);
  const pay = async () =>
    (await fetch(page, { method: 'POST', body: new URLSearchParams({ card: 'accepted', amount: '20' }) })).text();
  // Both presses go out before either is answered and carry the same token. Each is thanked, yet
  // the balance below rises by 20 and not by 40.
  for (const answer of await Promise.all([pay(), pay()])) assert.match(answer, /Thank you/);
  assert.equal(await ask('get-user-balance', null), 20);
});

test('exalt tells the balance only to whoever has logged in there', async () => {
  const ask = askOf(await local.signIn('everything'), 'exalt', showcase);
  assert.equal(await ask('get-user-balance', null), null);
  await assert.rejects(ask('get-user-balance', 'made up'), { error: 401 });
  const page = await ask<string>('get-login-link');
  for (const press of ['first', 'second']) {
    // The redirect isn't followed, because the access token stands in its location header. Without
    // one the token would be undefined and the balance null, which fails the check.
    const { headers } = await fetch(page, { method: 'POST', redirect: 'manual' });
    const token = headers.get('location')?.match(/access_token=(.+?)&/)?.[1];
    assert.equal(await ask('get-user-balance', token), 12.4, `the ${press} press`);
  }
});

test('nobody opens the page of another’s account with a token of their own', async () => {
  const [owner, other] = [await local.signIn('everything'), await local.signIn('manager')];
  const page = new URL(await askOf(owner, 'serenest', showcase)<string>('get-recharge-link', null, null));
  const read = async () => (await fetch(page)).text();
  // Shows first that the page opens with its own token, so the refusal below can only come from
  // the changed one.
  assert.match(await read(), /You have €/);
  // The purpose names the owner, but the token is made out to the other person. The page has to
  // notice that the two don't match.
  const purpose = `restaurant top-up ${owner.id} ${showcase} serenest`;
  page.searchParams.set('token', await other.call<string>('generate-user-token', showcase, purpose, null));
  assert.match(await read(), /no longer good/);
});
