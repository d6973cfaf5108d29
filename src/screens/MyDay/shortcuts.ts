import type { Condo } from '~/core/buildings';
import type { TabbarEntry } from '~/navigation/menus/tabbar';
import { t } from '~/translations';

/** What partners offer, in the order in which My Day has it. All of a kind look alike. */
const redirectionModules = [
  { module: 'restaurant', label: t('INTEGRATION_TITLE__RESTAURANT'), icon: 'reservationTypecatering' },
  { module: 'parking', label: t('INTEGRATION_TITLE__PARKING'), icon: 'details-9' },
  { module: 'gym', label: t('INTEGRATION_TITLE__GYM'), icon: 'dizEruveroruRar_2' },
  { module: 'guestManagement', label: t('GUEST'), icon: 'tabbarGuest' },
];

type Candidate = Pick<TabbarEntry, 'screen' | 'module' | 'hidden' | 'title'>;

const findEntries = (tabs: readonly TabbarEntry[], name: string) =>
  tabs.find(({ buildingModule }) => buildingModule === name)?.subscreens ?? [];

/** Screens of partner links have a name of their own in place of "index". */
const toRegularScreen = (screen: string) => screen.replace(/^(uniqueLink|deeplink)\.(?!regular)/, '$1.regular');

/** The partners' services that the building offers the user, from the tabs and from the building's own links. */
export const getShortcuts = (tabs: readonly TabbarEntry[], links: readonly Candidate[], condo: Condo) => {
  const candidates: Candidate[] = [
    ...findEntries(tabs, 'services'),
    ...findEntries(tabs, 'infos'),
    ...links.map((link) => ({ ...link, hidden: () => true })),
  ];
  return redirectionModules.flatMap(({ module, label: title, icon }) =>
    candidates
      .filter((entry) => entry.module === module && entry.hidden?.(condo))
      .map(({ hidden: _, title: partner, ...entry }) => ({
        partner,
        entry: { ...entry, screen: toRegularScreen(entry.screen), title, icon },
      })),
  );
};
