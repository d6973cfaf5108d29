/*
 * Keeps one row of notes for each environment, with the environment's name as its id, and lists
 * them all as one object keyed by that name.
 */
import { type Row, table } from '../building/building.mts';
import type { Route } from '../http/routes.mts';

/** What the developers wrote about an environment, for the phone and for the web application. */
interface Notes extends Row {
  mobile?: string;
  web?: string;
}
const notes = table<Notes>();

interface NewNote {
  environment: string;
  description: string;
  platform?: 'mobile' | 'web';
}

export const developerRoutes: Record<string, Route> = {
  'GET /devEnvironment': (building) =>
    Response.json(Object.fromEntries(building.list(notes).map(({ _id, ...texts }) => [_id, texts]))),
  'POST /devEnvironment': async (building, { request }) => {
    const { environment, description, platform }: NewNote = await request.json();
    // Without a platform both texts are replaced. With one, the old row spread below keeps the
    // other text.
    const texts = platform ? { [platform]: description } : { mobile: description, web: description };
    building.put(notes, { ...building.get(notes, environment), ...texts, _id: environment });
    return new Response();
  },
};
