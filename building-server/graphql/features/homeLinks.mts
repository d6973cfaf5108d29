import { type Shortcut, shortcutSets, uniqueLinks } from '../../building/homeLinks.mts';
import { refusal } from '../caller.mts';
import { answer, type Feature } from '../feature.mts';

const feature: Feature = {
  getBuildingEmergencyContact: answer(() => ({ phoneCode: '44', phoneNumber: '2079460999' })),
  getDeeplink: answer(({ integrationId }: { integrationId: string }) => ({
    deeplink: `${integrationId.toLowerCase()}://open`,
    store: `https://store.brightlane.test/${integrationId}`,
  })),
  getMenuShortcuts: answer(({ condoId }: { condoId: string }, { building }) => building.get(shortcutSets, condoId)),
  setMenuShortcuts: answer(
    ({ condoId, shortcuts }: { condoId?: string | null; shortcuts: Shortcut[] }, { building, user }) => {
      if (user.role !== 'manager') throw refusal('FORBIDDEN', 'Only managers choose the shortcuts');
      if (!condoId) throw refusal('BAD_REQUEST', 'Of which building?');
      return building.put(shortcutSets, { _id: condoId, shortcuts });
    },
  ),
  getUniqLinkByCondo: answer(({ condoId }: { condoId: string }, { building }) =>
    building
      .list(uniqueLinks)
      .filter((link) => link.condos.includes(condoId))
      .map((link) => ({ ...link, active: true, isMobile: true, isWeb: true })),
  ),
};
export default feature;
