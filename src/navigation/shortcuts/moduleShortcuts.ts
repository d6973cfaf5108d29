import { t } from '~/translations';
import { type Access, getHeading, getValue, isVisible, type MenuEntry } from '../menus/menuItems';
import type { FeatureModules } from '../registry';
import type { IconName, ModuleDescriptor, Role } from '../types';
import { callToActions } from './moduleCatalogue';

/** A shortcut as a building's managers choose it. */
export interface Shortcut {
  module: string;
  /** A screen of the module, a partner, or a partner link's id. */
  key?: string | null;
  /** The colour of its tile, a token of the design system. */
  color?: string | null;
}

/** What a shortcut opens, and how it is shown. */
export interface ShortcutTarget {
  module: string;
  /** The screen's key in the module. */
  path: string;
  icon?: IconName;
  title: string;
  props?: Record<string, unknown>;
}

export interface ShortcutContext {
  modules: FeatureModules;
  access: Access;
  role: Role;
  uniqueLinks: MenuEntry[];
  /** The selected building has a floor with a plan. */
  hasFloorMap: boolean;
}

/** Modules of partners have a screen for each, found by the partner's key. */
const findPartnerScreen = ({ screens }: ModuleDescriptor, key: string) =>
  Object.entries(screens).find(([, { buildingModule }]) => buildingModule === key);

const getPartnerTarget = (descriptor: ModuleDescriptor, key: string, access: Access): ShortcutTarget | undefined => {
  const [path, config] = findPartnerScreen(descriptor, key) ?? [];
  if (!path || !config || !isVisible({ permissions: config.permissions }, access)) return;
  return { module: descriptor.module, path, icon: config.menuIcon, title: config.menuTitle ?? '' };
};

const getScreenTarget = async (
  descriptor: ModuleDescriptor,
  { module, key }: { module: string; key: string },
  { access, role, hasFloorMap }: ShortcutContext,
): Promise<ShortcutTarget | undefined> => {
  const { redirectionConfig, screens } = descriptor;
  const { screenOverride, props } = (await redirectionConfig?.transform?.(module, key, {})) ?? {};
  const path = screenOverride || key;
  const config = screens[path];
  if (!config || !isVisible(descriptor, access) || !isVisible({ permissions: config.permissions }, access)) return;

  const floorMap = { icon: 'module-map', title: t('FLOORPLAN'), props } as const;
  if (module === 'reservations' && key === 'floorMapKiosk') return { ...floorMap, module: 'floorMap', path: 'index' };
  if (module === 'reservations' && path === 'floorMap') {
    return hasFloorMap ? { ...floorMap, module: descriptor.module, path } : undefined;
  }
  const { icon, title } = getHeading(descriptor, role);
  const action = callToActions[`${module}.${key}`];
  return { module: descriptor.module, path, icon, title: action ? t(action) : title, props };
};

const getModuleTarget = (
  descriptor: ModuleDescriptor,
  { access, role }: ShortcutContext,
): ShortcutTarget | undefined => {
  const { module, menuConfig = {} } = descriptor;
  if (menuConfig.useAllRoot || !isVisible(descriptor, access)) return;
  return { module, path: getValue(menuConfig.menuItemPath, role) || 'index', ...getHeading(descriptor, role) };
};

/** A partner link of the building, which the shortcut names by its id. */
const getUniqueLinkTarget = ({ module, key }: Shortcut, uniqueLinks: MenuEntry[]): ShortcutTarget | undefined => {
  const entry = module === 'uniqueLink' && key ? uniqueLinks.find(({ integrationId }) => integrationId === key) : null;
  if (!entry) return;
  const [linkModule = ''] = entry.screen.split('/');
  return { module: linkModule, path: 'index', icon: entry.icon, title: entry.title, props: { ...entry } };
};

/** What a shortcut opens; nothing when the user may not see that in the selected building. */
export const findShortcutTarget = async (
  { module, key }: Shortcut,
  context: ShortcutContext,
): Promise<ShortcutTarget | undefined> => {
  const { modules, access, uniqueLinks } = context;
  const all = Object.values(modules);
  // A partner may also stand in the module's place.
  const partners = all.find((descriptor) => descriptor.menuConfig?.useAllRoot && findPartnerScreen(descriptor, module));
  if (partners) return getPartnerTarget(partners, module, access);

  const descriptor = all.findLast((candidate) => candidate.module === module);
  if (!descriptor) throw new Error(`There is no module "${module}"`);
  if (!key) return getModuleTarget(descriptor, context);
  const target = descriptor.menuConfig?.useAllRoot
    ? getPartnerTarget(descriptor, key, access)
    : await getScreenTarget(descriptor, { module, key }, context);
  return target ?? getUniqueLinkTarget({ module, key }, uniqueLinks);
};
