import { type Condo, isModuleAvailable } from '~/core/buildings';
import { StoreTestBuildings } from '~/core/config';
import { Meteor } from '~/server/meteor';
import { t } from '~/translations';
import { getFeatureModules } from '../registry';
import type { Role } from '../types';
import { describeModule, isVisible, type MenuEntry } from './menuItems';
import { tabCategories, tabGroups } from './tabTables';
import { getAccess } from './useAccess';

/** A tab of a role, or an entry of a tab that groups several. */
export interface TabbarEntry extends Partial<Omit<MenuEntry, 'icon'>> {
  screen: string;
  icon?: string;
  /** A tab's title. */
  label?: string;
  /** The category under which My Day offers the entry. */
  module?: string;
  /** Despite its name: whether the entry is there in the building. An entry without it always is. */
  hidden?: (condo: Condo) => boolean;
  subscreens?: TabbarEntry[];
}

/** The building's module on which an entry depends, where it isn't named like the entry's own; null for none. */
const modulesNeeded: Partial<Record<string, string | null>> = {
  'events.index': 'informations',
  'qrCode.index': 'qrCodeOccupant',
  'managerList.index': null,
};

const findScreen = (screen: string) => {
  const [module = '', ...path] = screen.split('.');
  const key = path.join('.');
  const descriptor = Object.values(getFeatureModules()).find((one) => one.module === module && one.screens[key]);
  const config = descriptor?.screens[key];
  if (!descriptor || !config) throw new Error(`There is no screen "${screen}"`);
  return { descriptor, key, config };
};

const getEntry = (screen: string, role: Role): TabbarEntry => {
  const { descriptor, key, config } = findScreen(screen);
  const { buildingModule = descriptor.module, menuTitle, menuIcon } = config;
  const entry = { ...describeModule(descriptor, key, config, role), buildingModule };
  const needed = screen in modulesNeeded ? modulesNeeded[screen] : buildingModule;
  const permissions = descriptor.permissions ?? config.permissions;
  return {
    ...entry,
    ...(menuTitle && { title: menuTitle, icon: menuIcon }),
    module: Object.keys(tabCategories).find((category) => tabCategories[category]?.includes(screen)),
    hidden: ({ id }) => {
      const access = getAccess(id);
      const { hideWithPermission } = descriptor;
      return (!needed || access.isAvailable(needed)) && isVisible({ permissions, hideWithPermission }, access);
    },
  };
};

const getTab = (screen: string, role: Role, more?: Partial<TabbarEntry>): TabbarEntry => {
  const { title: label, icon, testID, buildingModule, badgeId } = getEntry(screen, role);
  return { label, screen, icon, testID, buildingModule, badgeId, ...more };
};

const getGroupTabs = (role: Role): TabbarEntry[] => [
  {
    label: t('INFOS'),
    screen: 'information.menu',
    icon: 'tabInfo',
    testID: 'information-button',
    buildingModule: 'infos',
    subscreens: tabGroups[role].infos.map((screen) => getEntry(screen, role)),
  },
  {
    label: t('SERVICES'),
    screen: 'service.menu',
    icon: 'module-services',
    testID: 'service-button',
    buildingModule: 'services',
    subscreens: tabGroups[role].services.map((screen) => getEntry(screen, role)),
  },
];

const getMessengerTab = (role: Role) =>
  getTab('messenger.index', role, { hidden: ({ id }) => isModuleAvailable('messenger', id) });

/** The tabs of occupants. My Day finds its partners in them, whatever the user's role. */
export const occupantTabbar = (): TabbarEntry[] => [
  getTab('feed.index', 'occupant'),
  ...getGroupTabs('occupant'),
  getMessengerTab('occupant'),
];

export const managerTabbar = (): TabbarEntry[] => [
  getTab('overview.index', 'manager'),
  getTab('kesu.index', 'manager', { hidden: getEntry('kesu.index', 'manager').hidden }),
  ...getGroupTabs('manager'),
  getMessengerTab('manager'),
];

const tabbars = { occupant: occupantTabbar, manager: managerTabbar, admin: () => [] };

/** The tabs of the user's role; where the stores review the application, the notifications have one too. */
export const getTabs = (condoId: string): TabbarEntry[] => {
  const { role } = Meteor.user;
  const tabs = role ? tabbars[role]() : [];
  if (tabs.length === 0 || !StoreTestBuildings.includes(condoId)) return tabs;
  return [...tabs, { label: t('NOTIFICATIONS'), screen: 'notificationCenter.index', icon: 'tabNotifs' }];
};
