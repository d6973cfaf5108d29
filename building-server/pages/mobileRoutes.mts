/*
 * Answers with the default colours as JSON, and with a logo drawn in the primary one.
 */
import { drawLogo } from '../building/drawings.mts';
import { defaultPalette } from '../building/files.mts';
import type { Route } from '../http/routes.mts';

/**
 * The content type says SVG, whatever the path ends in.
 */
const giveLogo: Route = () =>
  new Response(drawLogo('Bright Lane', defaultPalette.primary), { headers: { 'content-type': 'image/svg+xml' } });

export const mobileRoutes: Record<string, Route> = {
  'GET /client-data.json': () => Response.json({ defaultColorPalette: defaultPalette }),
  'GET /logo/enterprise.png': giveLogo,
};
