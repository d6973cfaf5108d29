/*
 * Serves the contact, the partner links and the menu shortcuts of a condo. Links are put together
 * from the integration's id and the building's 'partners' address, while shortcuts are stored as
 * one set for each condo, which only a manager may replace.
 */
import { linksFor, type Shortcut, shortcutSets } from '../../building/homeLinks.mts';
import { refusal } from '../caller.mts';
import { answer, type Feature } from '../feature.mts';

/** Those that have a page of the web, and so count as installed in a browser. */
const pageApplications = ['glide', 'foodi', 'karos', 'twelve'];

const feature: Feature = {
  getBuildingEmergencyContact: answer(() => ({ phoneCode: '44', phoneNumber: '2079460999' })),
  getDeeplink: answer(({ integrationId }: { integrationId: string }, { building }) => {
    const partner = integrationId.replace('Integration', '');
    const page = `${building.addressOf('partners')}/application/${partner}`;
    return {
      deeplink: pageApplications.includes(partner) ? page : `${partner.toLowerCase()}://open`,
      store: `${building.addressOf('partners')}/store/${partner}`,
      dynamicUrl: partner === 'karos' ? `${page}?welcome=yes` : null,
    };
  }),
  getMenuShortcuts: answer(({ condoId }: { condoId: string }, { building }) => building.get(shortcutSets, condoId)),
  setMenuShortcuts: answer(
    ({ condoId, shortcuts }: { condoId?: string | null; shortcuts: Shortcut[] }, { building, user }) => {
      if (user.role !== 'manager') throw refusal('FORBIDDEN', 'Only managers choose the shortcuts');
      if (!condoId) throw refusal('BAD_REQUEST', 'Of which building?');
      // The condo's id serves as the key, which is how getMenuShortcuts finds the set again.
      return building.put(shortcutSets, { _id: condoId, shortcuts });
    },
  ),
  getUniqLinkByCondo: answer(({ condoId }: { condoId: string }, caller) =>
    linksFor(caller, condoId).map((link) => ({ ...link, active: true, isMobile: true, isWeb: true })),
  ),
};
export default feature;
