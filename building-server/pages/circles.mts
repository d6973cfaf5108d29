/*
 * Serves the pages on which an order is paid. The token in the query finds the order; GET shows it
 * with two card buttons, and POST reads which one was pressed, tries to pay and redirects to a
 * page that tells the outcome. The form names no action, so it posts to its own address and the
 * token goes along.
 */
import type { Building } from '../building/building.mts';
import { type CirclesOrder, findByToken, payOrder, totalOf } from '../building/concierges/circlesOrders.mts';
import { condos } from '../building/condos.mts';
import { readForm } from '../http/answer.mts';
import type { Route } from '../http/routes.mts';
import { cardButtons, pageOf, seeOther } from './html.mts';

const title = 'Circles';

const amountOf = (building: Building, order: CirclesOrder) => {
  // The formatter takes whole units: 12.5 in EUR becomes €12.50. EUR also stands in when the condo
  // isn't found.
  const currency = building.get(condos, order.condoId)?.currency ?? 'EUR';
  return new Intl.NumberFormat('en', { style: 'currency', currency }).format(totalOf(order));
};

const findOrder = (building: Building, { searchParams }: URL) => findByToken(building, searchParams.get('token'));

/** The concierge's own pages: where an order is paid, and what holds for all of them. */
export const circlesRoutes: Record<string, Route> = {
  'GET /circles/payment': (building, { url }) => {
    const order = findOrder(building, url);
    if (!order) return pageOf(title, '<p>There is no such order.</p>');
    const { externalId, status } = order.placed ?? {};
    if (status !== 'pendingPayment') return pageOf(title, `<p>Nothing is left to pay for order ${externalId}.</p>`);
    return pageOf(
      title,
      `<p>Order ${externalId}: ${amountOf(building, order)}</p>
      <form method="post">
        ${cardButtons}
      </form>`,
    );
  },
  'POST /circles/payment': async (building, { url, request }) => {
    const order = findOrder(building, url);
    const { card } = await readForm(request);
    // The order of the conditions matters: `payOrder` runs only for an order that was found and a
    // card that is accepted. The chain can end in something other than a boolean, so it is turned
    // into one, and the success page looks for exactly `true`.
    const isPaid = order && card === 'accepted' && payOrder(building, order);
    return seeOther(`/circles/success-page?success=${Boolean(isPaid)}`);
  },
  'GET /circles/success-page': (_building, { url }) =>
    pageOf(title, url.searchParams.get('success') === 'true' ? '<p>Thank you.</p>' : '<p>Nothing was paid.</p>'),
  'GET /circles/terms': () =>
    pageOf(
      'Terms of sale',
      `<p>The concierge buys, fetches and repairs for the people of this building.</p>
      <p>1. Prices include all taxes. What has no price is agreed on at the desk before anything is done.</p>
      <p>2. An order is carried out once it is paid. Until then it can be left as it is.</p>
      <p>3. Food can't be given back. Anything else can, within fourteen days.</p>`,
    ),
};
