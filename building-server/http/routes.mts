import type { Building } from '../building/building.mts';

export interface Visit {
  request: Request;
  /** What stands in the places that the route names, such as `:id`. */
  path: Record<string, string | undefined>;
  url: URL;
}
type Answer = Response | Promise<Response>;
export type Route = (building: Building, visit: Visit) => Answer;

/** Finds what answers a request, if anything does. */
type Site = (method: string, url: URL) => ((request: Request) => Answer) | undefined;

/** A site of routes, which are written `GET /files/:id`. */
export const siteOf = (building: Building, routes: Record<string, Route>): Site => {
  const patterns = Object.entries(routes).map(([name, route]) => {
    const [method, pathname] = name.split(' ');
    return { method, pattern: new URLPattern({ pathname }), route };
  });
  return (method, url) => {
    for (const { pattern, route } of patterns.filter((candidate) => candidate.method === method)) {
      const path = pattern.exec(url)?.pathname.groups;
      if (path) return (request) => route(building, { request, path, url });
    }
  };
};
