/*
 * Shows whether the light of a space is on, and switches it over. Both routes look the space up
 * through findLight and answer 404 without a space or a light. The POST redirects to the page, so
 * that reloading it does not switch the light again.
 */
import type { Building } from '../building/building.mts';
import { comfortSpaces, devicesIn, measurements, setMeasurement } from '../building/comfortSpaces.mts';
import type { Route } from '../http/routes.mts';
import { escapeHtml, pageOf, seeOther } from './html.mts';

export const tablePath = (spaceId: string) => `/tables/${spaceId}`;

const type = 'lighting_command';

const findLight = (building: Building, spaceId: string | undefined) => {
  const space = building.get(comfortSpaces, spaceId);
  const devices = space ? devicesIn(building, space._id).map(({ _id }) => _id) : [];
  // Takes the first lighting measurement of any device in the space; further ones are not touched.
  const light = building.find(measurements, (one) => one.type === type && devices.includes(one.deviceId));
  return space && light && { space, light, isOn: light.value === '1' };
};

const missing = () => new Response('No such table', { status: 404 });

/** Whoever sits at a table sets the room's light on this page. */
export const tableRoutes: Record<string, Route> = {
  'GET /tables/:id': (building, { path }) => {
    const found = findLight(building, path.id);
    if (!found) return missing();
    return pageOf(
      escapeHtml(found.space.label),
      `<p>The light is ${found.isOn ? 'on' : 'off'}.</p>
      <form method="post"><button>Switch it ${found.isOn ? 'off' : 'on'}</button></form>`,
    );
  },
  'POST /tables/:id': (building, { path, url }) => {
    const found = findLight(building, path.id);
    if (!found) return missing();
    const { space, light, isOn } = found;
    // The stored value is read as the text '1', but set as a number within the range. The new
    // value is the opposite of what was just read, not of what the page showed.
    setMeasurement(building, space.condoId, light._id, { type, range: [0, 1], value: isOn ? 0 : 1 });
    return seeOther(url.pathname);
  },
};
