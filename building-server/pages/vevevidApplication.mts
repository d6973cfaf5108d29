/*
 * Shows the doors that a token gives access to, and answers a press on one of them. Both routes
 * end in draw, which reads the token anew and shows a hint instead of the doors when the token,
 * its access or its user is not found. Nothing is stored when a door opens; the outcome is only a
 * line on the page.
 */
import type { Building } from '../building/building.mts';
import { findAccess, readToken } from '../building/doors/vevevid.mts';
import { nameOf, users } from '../building/people.mts';
import { readForm } from '../http/answer.mts';
import type { Route } from '../http/routes.mts';
import { escapeHtml, pageOf } from './html.mts';

const title = 'VeveviD';

const draw = (building: Building, token: string, opened?: string) => {
  const access = readToken(token);
  const found = access && findAccess(building, access);
  const user = building.get(users, access?.userId);
  if (!found || !user) return pageOf(title, '<p>Come here from your building’s application: it brings your token.</p>');
  // Doors are listed even if they would stay shut now; that shows only after a press.
  const doors = found.doors.map(
    ({ _id, location }) =>
      `<li><button name="door" value="${_id}">Open</button> ${escapeHtml(location.name)}, ${location.address.streetComp}`,
  );
  return pageOf(
    title,
    `<p>These doors open for ${escapeHtml(nameOf(user))}:</p>
    ${opened ? `<p role="status">${escapeHtml(opened)}</p>` : ''}
    <form method="post"><ul>${doors.join('')}</ul></form>`,
  );
};

const open: Route = async (building, { url, request }) => {
  const token = url.searchParams.get('t') ?? '';
  const { door: doorId } = await readForm(request);
  const access = readToken(token);
  const found = access && findAccess(building, access);
  const door = found?.doors.find(({ _id }) => _id === doorId);
  const name = door?.location.name ?? 'This door';
  // A door opens only if the access holds now, the door belongs to it and is not broken. An
  // unknown id gives "This door stays shut".
  return draw(building, token, found?.isOpenNow && door && !door.isBroken ? `${name} is open` : `${name} stays shut`);
};

/** VeveviD's own application, in which every door of an access opens. */
export const vevevidApplicationRoutes: Record<string, Route> = {
  'GET /vevevid': (building, { url }) => draw(building, url.searchParams.get('t') ?? ''),
  'POST /vevevid': open,
};
