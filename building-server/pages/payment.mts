/*
 * Shows a page on which a payment is made by card, and takes the card that is chosen there. Both
 * handlers look up what is due from the token in the address, so a page left open can't pay for
 * something that has changed since. The page's script posts the form to its own address, which
 * carries token and language along, and passes the answer's message to the application around it.
 * After a refusal the form stays; when the answer says isOver, a closing line replaces it.
 */
import type { Building } from '../building/building.mts';
import { condos, palettes } from '../building/condos.mts';
import { defaultPalette } from '../building/files.mts';
import { findDuePayment, refusePayment, takePayment } from '../building/money/cardPayments.mts';
import { billingOf } from '../building/money/payments.mts';
import { pageTokens } from '../building/pageTokens.mts';
import { nameOf, users } from '../building/people.mts';
import { readForm } from '../http/answer.mts';
import type { Route } from '../http/routes.mts';
import { documentOf, escapeHtml } from './html.mts';
import { paymentWordsIn } from './paymentWords.mts';

/**
 * The rules with var(--primary) need the body tag from coloursOf. The closing page goes without
 * that tag, since its one line uses no such colour.
 */
const style = `<style>
  * { box-sizing: border-box }
  body { margin: 0; background: #fff; color: #1c1c1e; font: 16px/1.4 system-ui, sans-serif }
  main { max-width: 480px; margin: auto; padding: 24px 16px }
  h1 { margin: 0 0 4px; font-size: 36px; line-height: 1.15; font-variant-numeric: tabular-nums }
  p { margin: 0 }
  small, .quiet { color: #5c5f66; font-size: 14px; overflow-wrap: anywhere }
  fieldset { margin: 24px 0 16px; padding: 0; border: 0; min-width: 0 }
  legend { margin-bottom: 8px; padding: 0; font-weight: 600 }
  label { display: flex; align-items: center; gap: 12px; min-height: 64px; margin-bottom: 8px; padding: 8px 16px;
    border: 1px solid #d5d7db; border-radius: 12px; cursor: pointer }
  label:has(:checked) { border-color: var(--primary); box-shadow: inset 0 0 0 1px var(--primary) }
  label:has(:focus-visible), button:focus-visible { outline: 3px solid var(--primary); outline-offset: 2px }
  label span { flex: 1 }
  label small { display: block }
  input { width: 20px; height: 20px; margin: 0; accent-color: var(--primary) }
  svg { flex: none }
  .refused small, [role=alert] { color: #b3261e }
  [role=alert]:not(:empty) { margin-top: 16px }
  button { width: 100%; min-height: 48px; margin-top: 24px; border: 0; border-radius: 24px; background: var(--primary);
    color: #fff; font: 600 16px/1.2 system-ui, sans-serif; cursor: pointer }
  button:disabled { opacity: .6; cursor: default }
  .end { padding-top: 64px; text-align: center; font-size: 18px }
</style>`;

/** Tells the application what has become of the payment. A refused card stays on the page, and the next one can follow. */
const script = `<script>
  const form = document.querySelector('form');
  const button = form.querySelector('button');
  const news = form.querySelector('[role=alert]');
  form.addEventListener('submit', async (event) => {
    event.preventDefault();
    if (button.disabled) return;
    const card = form.querySelector(':checked').closest('label');
    const label = button.textContent;
    const body = new URLSearchParams(new FormData(form));
    button.disabled = true;
    button.textContent = form.dataset.paying;
    news.textContent = '';
    try {
      const response = await fetch(location.href, { method: 'POST', body });
      const { message, isOver } = await response.json();
      if (!isOver) {
        card.classList.add('refused');
        card.querySelector('small').textContent = form.dataset.refused;
      } else {
        const end = document.createElement('p');
        end.className = 'end';
        end.setAttribute('role', 'status');
        end.textContent = message.name === 'success' ? form.dataset.paid : message.data;
        document.querySelector('main').replaceChildren(end);
      }
      window.ReactNativeWebView?.postMessage(JSON.stringify(message));
    } catch {
      news.textContent = form.dataset.offline;
    }
    button.disabled = false;
    button.textContent = label;
  });
</script>`;

const drawCard = (color: string) => `<svg width="40" height="28" viewBox="0 0 40 28" aria-hidden="true">
  <rect width="40" height="28" rx="4" fill="${color}"/><rect y="6" width="40" height="5" fill="#fff" opacity=".35"/>
  <rect x="5" y="18" width="14" height="3" rx="1.5" fill="#fff" opacity=".8"/></svg>`;

/**
 * The value is what the server reads as the card, and "accepted" is the one chosen at first. Name
 * and hint go in as HTML, which lets a name hold &nbsp;, so anything a user has typed must be
 * escaped before it comes here.
 */
const offerCard = (value: string, name: string, color: string, hint: string) =>
  `<label><input type="radio" name="card" value="${value}"${value === 'accepted' ? ' checked' : ''}>
    <span>${name}<small>${hint}</small></span>${drawCard(color)}</label>`;

/**
 * Gives an opening tag only; the content of the page has to follow it. A building without a
 * palette gets the default colour.
 */
const coloursOf = (building: Building, condoId: string) =>
  `<body style="--primary: ${building.get(palettes, condoId)?.primary ?? defaultPalette.primary}">`;

const tokenIn = ({ searchParams }: URL) => searchParams.get('usertoken') ?? '';

/** A token that is still there hasn't been paid: what it was for has gone, or costs something else now. */
const tellWhyNot = (building: Building, url: URL) => {
  const { words } = paymentWordsIn(url.searchParams.get('lang'));
  return building.get(pageTokens, tokenIn(url)) ? words.gone : words.closed;
};

/**
 * The page shows this number and takePayment gets the same object, so the card on the payment is
 * the one that was offered.
 */
const goodCard = { cardType: 'visa', cardDisplayableNumber: '4242' };

/** What is paid, who is billed, and two cards: one that pays, and one that the bank refuses. */
const givePage: Route = (building, { url }) => {
  const { words, language } = paymentWordsIn(url.searchParams.get('lang'));
  // A stored copy would bring the form back after the payment, when its token is no longer good.
  const headers = { 'cache-control': 'no-store' };
  const due = findDuePayment(building, tokenIn(url));
  if (!due) {
    const end = `${style}<main><p class="end">${tellWhyNot(building, url)}</p></main>`;
    return documentOf(words.title, language, end, { status: 410, headers });
  }
  const { userId, condoId } = due.token;
  const user = building.get(users, userId);
  // The currency is the building's own; one given in the address is not read.
  const currency = building.get(condos, condoId)?.currency ?? 'EUR';
  // The amount is held in hundredths: 4800 becomes "$48.00" in American English, and "48,00 £" in
  // German for a building that uses pounds.
  const amount = new Intl.NumberFormat(language, { style: 'currency', currency }).format(due.amount / 100);
  // The quantity shows from two on, as in "Honey × 2"; one, or something that isn't a number,
  // leaves the title alone.
  const items = due.bill.items.map(({ title, quantity }) => (Number(quantity) > 1 ? `${title} × ${quantity}` : title));
  const { companyName, address, zipCode, city } = user ? billingOf(building, user, condoId) : {};
  // Postcode and city make one part, so no comma comes between them. Empty parts are dropped
  // before the joining, and without a user none are left.
  const payer = [user && nameOf(user), companyName, address, [zipCode, city].filter(Boolean).join(' ')];
  // The data attributes hand the translated words to the script, which has none of its own.
  return documentOf(
    words.title,
    language,
    `${style}${coloursOf(building, condoId)}<main>
      <h1>${escapeHtml(amount)}</h1>
      <p class="quiet">${escapeHtml(items.join(', '))}</p>
      <form data-paying="${words.paying}" data-paid="${words.paid}" data-refused="${words.wasRefused}"
        data-offline="${words.offline}">
        <fieldset>
          <legend>${words.chooseCard}</legend>
          ${offerCard('accepted', `Visa ••••&nbsp;${goodCard.cardDisplayableNumber}`, '#1a4b9c', words.accepted)}
          ${offerCard('refused', 'Mastercard ••••&nbsp;0341', '#c2410c', words.refused)}
        </fieldset>
        <p class="quiet">${words.billedTo} ${escapeHtml(payer.filter(Boolean).join(', '))}</p>
        <p role="alert"></p>
        <button>${words.pay} ${escapeHtml(amount)}</button>
      </form>
    </main>${script}`,
    { headers },
  );
};

/** Answers with the message for the application, and says whether another card can follow. */
const takeCard: Route = async (building, { url, request }) => {
  // The form carries just the card, so the language has to come from the address here too.
  const { words } = paymentWordsIn(url.searchParams.get('lang'));
  const { card } = await readForm(request);
  // Looked up after the form has been read: from here on nothing is awaited, so no other request
  // can pay the same token between this check and the payment.
  const due = findDuePayment(building, tokenIn(url));
  if (due && card === 'refused') {
    // The token stays good after this, which is why isOver is false and the form can be sent
    // again.
    refusePayment(building, due);
    return Response.json({ message: { name: 'error', data: words.cardRefused }, isOver: false });
  }
  // Nothing is charged when nothing is due, or when the card is neither of the two offered.
  const payment = due && card === 'accepted' ? takePayment(building, due, goodCard) : undefined;
  // The script tells the two apart by name: the data of a success is an object for the
  // application, that of an error is a text that the page shows.
  const message = payment
    ? { name: 'success', data: { _id: payment._id, billingDetails: payment.billingDetails } }
    : { name: 'error', data: tellWhyNot(building, url) };
  // An error that gets this far ends the page as well, since another card wouldn't help.
  return Response.json({ message, isOver: true });
};

/**
 * Both share one path because the script posts to the address that the page was opened with.
 */
export const paymentRoutes: Record<string, Route> = {
  'GET /payment-process/mobile-view': givePage,
  'POST /payment-process/mobile-view': takeCard,
};
