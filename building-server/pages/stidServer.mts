/*
 * Gives a phone its card by id, with 404 for an unknown card and 410 for an expired one.
 */
import { stidCards } from '../building/doors/stidCards.mts';
import type { Route } from '../http/routes.mts';

/** From here phones get their cards. */
export const stidServerRoutes: Record<string, Route> = {
  'GET /stid/cards/:id': (building, { path }) => {
    const card = building.get(stidCards, path.id);
    if (!card) return new Response('No such card', { status: 404 });
    if (card.hasExpired) return new Response('The card has expired', { status: 410 });
    const { number } = card;
    // The number is hexadecimal text: 000000FF gives DEC: 255, and its pid reads 0000 00FF.
    const idDisplayName = `HEX: ${number} \n DEC: ${Number.parseInt(number, 16)}`;
    return Response.json({ type: 3, pid: `${number.slice(0, 4)} ${number.slice(4)}`, idDisplayName });
  },
};
