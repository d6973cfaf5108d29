/*
 * Draws the same ground floor for two map viewers, from one picture made when the module loads.
 * The first viewer is a whole page; the second is a style sheet and a script that another page
 * loads.
 */
import { drawPlan } from '../building/drawings.mts';
import type { Route } from '../http/routes.mts';
import { escapeHtml, pageOf } from './html.mts';

/**
 * Percent-encoding keeps a # in the drawing from cutting the address short, and a double quote
 * from ending the src attribute.
 */
const picture = `data:image/svg+xml,${encodeURIComponent(drawPlan())}`;

/** The two outside services that draw maps of buildings, as far as the application talks with them. */
export const mapViewerRoutes: Record<string, Route> = {
  'GET /visioweb/latest/application/mapviewer/mapviewer.html': (_building, { url }) =>
    pageOf(
      'Building map',
      `<img alt="The ground floor" src="${picture}" style="width: 100%"><p>Map ${escapeHtml(url.searchParams.get('hash') ?? '')}</p>`,
    ),
  'GET /web2/release/mappedin-web.css': () =>
    new Response('#mappedin-map { font: 16px/1.5 sans-serif; text-align: center }', {
      headers: { 'content-type': 'text/css' },
    }),
  'GET /web2/release/mappedin-web.js': () => {
    // The page that loads this must have set window.mappedin and hold the element mappedin-map
    // before the script runs.
    const script = `
      const { venue, miKey } = window.mappedin;
      const plan = Object.assign(new Image(), { src: ${JSON.stringify(picture)}, alt: 'The ground floor' });
      plan.style.width = '100%';
      const name = document.createElement('h1');
      name.textContent = miKey.id && miKey.key ? 'Map of ' + venue : 'This key is not known';
      document.getElementById('mappedin-map').append(name, plan);`;
    return new Response(script, { headers: { 'content-type': 'text/javascript' } });
  },
};
