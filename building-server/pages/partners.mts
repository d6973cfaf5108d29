/*
 * Serves one fixed shop page that tells people to order by phone.
 */
import type { Route } from '../http/routes.mts';
import { pageOf } from './html.mts';

/**
 * Each text becomes a list item unescaped, price included, so write it as HTML.
 */
const boxes = ['Small, for two: 12.00', 'Large, for a family: 19.00', 'Only fruit: 14.00'];

/** Shops of others, to which the marketplace leads. */
export const partnerRoutes: Record<string, Route> = {
  'GET /greenfield': () =>
    pageOf(
      'Greenfield Farm',
      `<p>Leeks, carrots, apples and whatever else is ripe. We bring your box on Thursdays before noon.</p>
      <ul>${boxes.map((box) => `<li>${box}</li>`).join('')}</ul>
      <p>Call the farm to order: 020 7946 0042</p>`,
    ),
};
