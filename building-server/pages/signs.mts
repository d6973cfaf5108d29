import type { Building } from '../building/building.mts';
import { condos, condosWith } from '../building/condos.mts';
import { signs } from '../building/signs.mts';
import type { Route } from '../http/routes.mts';
import { drawCode } from './drawCode.mts';
import { escapeHtml, pageOf } from './html.mts';
import { tablePath } from './tables.mts';

const draw = async ({ address, label, text }: { address: string; label: string; text: string }) => {
  const title = escapeHtml(`${label} ${text}`.trim());
  return `<figure><img alt="${title}" src="${await drawCode(address)}"><figcaption>${title}</figcaption></figure>`;
};

/** The signs of a building, and the codes on the tables where the light can be set. */
const listCodes = (building: Building, condoId: string) => {
  // Phones know a region by the domain of its links.
  const site = building.addressOf(building.region ? '' : 'brightlane');
  const here = building.list(signs).filter((sign) => sign.condoId === condoId);
  const tables = condosWith(building, 'remote').includes(condoId) ? here : [];
  return [
    ...here.map(({ _id, label }) => ({ address: `${site}/qr/${_id}`, label, text: _id })),
    ...tables.flatMap(({ comfortSpaceId, label }) =>
      comfortSpaceId
        ? { address: building.addressOf('partners') + tablePath(comfortSpaceId), label: `Table in ${label}`, text: '' }
        : [],
    ),
  ];
};

/** Every code that hangs in the buildings of a region, to be read from the screen. */
export const signRoutes: Record<string, Route> = {
  'GET /signs': async (building, { url }) => {
    const parts = building.list(condos).map(async ({ _id, name }) => {
      const codes = await Promise.all(listCodes(building, _id).map(draw));
      return `<h2>${escapeHtml(name)}</h2><section>${codes.join('')}</section>`;
    });
    const other = building.region
      ? '<a href="/signs">The first region</a>'
      : `<a href="/signs?server=second.localhost:${url.port}">The second region</a>`;
    return pageOf(
      'Signs',
      `<style>
        section { display: flex; flex-wrap: wrap; gap: 24px }
        figure { width: 180px; margin: 0; text-align: center }
      </style>
      <p>Hold a phone to a code, or type its short text. ${other}</p>${(await Promise.all(parts)).join('')}`,
    );
  },
};
