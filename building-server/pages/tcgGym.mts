/*
 * Lets somebody pay or decline an open gym offer, and describes where a film and its thumbnail
 * lie. The token in the query names the payment for both the GET that shows it and the POST that
 * ends it. The film's settings are the same whichever film the path names.
 */
import { addressOfFile } from '../building/files.mts';
import { endGymPayment, findOpenGymPayment } from '../building/gyms/tcgOffers.mts';
import { filmFile, pictureFile } from '../building/pictures.mts';
import { readForm } from '../http/answer.mts';
import type { Route } from '../http/routes.mts';
import { cardButtons, escapeHtml, pageOf, seeOther } from './html.mts';

const title = 'Gym';

/** The gym's page for payments, and the host of its films. */
export const tcgGymRoutes: Record<string, Route> = {
  'GET /gym/payment': (building, { url }) => {
    const offer = findOpenGymPayment(building, url.searchParams.get('token'));
    // Also what somebody sees who comes back with the token of a payment that is no longer open.
    if (!offer) return pageOf(title, '<p>Nothing is left to pay here.</p>');
    return pageOf(
      title,
      `<p>${escapeHtml(offer.name)}: ${offer.currency}${offer.totalPrice.toFixed(2)}</p>
      <form method="post">
        ${cardButtons}
      </form>`,
    );
  },
  // The application looks for its own name in the address, and closes the page then.
  'POST /gym/payment': async (building, { url, request }) => {
    const { card } = await readForm(request);
    // Only the exact value accepted counts as paid; any other, or none, ends the payment as not
    // paid.
    endGymPayment(building, url.searchParams.get('token'), card === 'accepted');
    return seeOther('/gym/back-to-dovra');
  },
  'GET /gym/back-to-dovra': () => pageOf(title, '<p>You can go back to the application.</p>'),

  'GET /gym/films/:film/config': (building) =>
    Response.json({
      video: { thumbs: { 640: addressOfFile(building, 'gym', pictureFile('beehives')._id) } },
      request: {
        files: {
          hls: { default_cdn: 'main', cdns: { main: { url: addressOfFile(building, 'gym', filmFile()._id) } } },
        },
      },
    }),
};
