import type { Right } from '~/core/buildings';
import type { FeatureModules } from '../registry';
import type { IconName, ModuleDescriptor, PerRole, Role, ScreenConfig } from '../types';
import type { RoleMenu } from './roleMenus';

/** An entry of the menus; whoever opens it gives all of it to the screen as properties. */
export interface MenuEntry extends Omit<ScreenConfig, 'load'> {
  /** A root screen's id, or the tab name of a partner link. */
  screen: string;
  title: string;
  icon?: IconName;
  badgeId?: string[];
  serviceId?: string;
}

/** What the user may see in the selected building. */
export interface Access {
  isAvailable(moduleKey: string): boolean;
  hasRight(right: Right): boolean;
}

type Guarded = Pick<ModuleDescriptor, 'menuConfig' | 'permissions' | 'hideWithPermission'>;

export const isVisible = ({ menuConfig, permissions, hideWithPermission }: Guarded, access: Access) =>
  (!menuConfig?.moduleToDisplay || access.isAvailable(menuConfig.moduleToDisplay)) &&
  (!permissions || permissions.some(access.hasRight)) &&
  !hideWithPermission?.some(access.hasRight);

/** The value for a role, of a value that may differ between the two. */
export const getValue = <Value extends string>(value: PerRole<Value> | undefined, role: Role = 'occupant') =>
  typeof value === 'object' ? value[role] : value;

/** The icon and the title under which a role knows a module. */
export const getHeading = ({ menuConfig }: ModuleDescriptor, role: Role) => ({
  icon: getValue(menuConfig?.icon, role),
  title: getValue(menuConfig?.title, role) ?? '',
});

/** The entry of a module, which opens this one of its screens. */
export const describeModule = (
  descriptor: ModuleDescriptor,
  path: string,
  { load, ...options }: ScreenConfig,
  role: Role,
): MenuEntry => ({
  testID: descriptor.menuConfig?.testID,
  badgeId: descriptor.menuConfig?.badge,
  screen: `${descriptor.module}.${path}`,
  ...options,
  ...getHeading(descriptor, role),
  buildingModule: descriptor.module,
});

const getModuleEntry = (descriptor: ModuleDescriptor, role: Role, access: Access): MenuEntry[] => {
  const { menuConfig = {}, screens } = descriptor;
  const path = getValue(menuConfig.menuItemPath, role) || 'index';
  const config = menuConfig.ignorePaths?.includes(path) ? undefined : screens[path];
  const permissions = (role === 'manager' && menuConfig.managerPermissions) || descriptor.permissions;
  return config && isVisible({ ...descriptor, permissions }, access)
    ? [describeModule(descriptor, path, config, role)]
    : [];
};

/** Modules of partner links have an entry for each screen. */
const getScreenEntries = ({ module, menuConfig, screens }: ModuleDescriptor, access: Access): MenuEntry[] =>
  Object.entries(screens)
    .filter(([key, { permissions }]) => !menuConfig?.ignorePaths?.includes(key) && isVisible({ permissions }, access))
    .map(([key, { menuIcon, menuTitle = '', testID, buildingModule }]) => ({
      screen: `${module}.${key}`,
      icon: menuIcon,
      testID,
      buildingModule,
      title: menuTitle,
    }));

interface Menus {
  modules: FeatureModules;
  roleMenu: RoleMenu;
  role: Role;
  access: Access;
}

const findModules = (modules: FeatureModules, names: string[]) =>
  names.flatMap((name) => (modules[name] ? [modules[name]] : []));

const getEntries = ({ modules, role, access }: Menus, slots: RoleMenu['menu']) =>
  slots.flatMap((slot) => {
    const members = findModules(modules, [slot].flat());
    const descriptor = typeof slot === 'string' ? members[0] : members.find((member) => isVisible(member, access));
    if (!descriptor || descriptor.module === 'floorMap') return [];
    return descriptor.menuConfig?.useAllRoot
      ? getScreenEntries(descriptor, access)
      : getModuleEntry(descriptor, role, access);
  });

export const getBarEntries = (menus: Menus) => getEntries(menus, menus.roleMenu.menu);

/** What the bar has no place for: the members of a shared slot that another one fills. */
const getLeftOut = ({ modules, roleMenu, role, access }: Menus) =>
  roleMenu.menu
    .filter((slot) => typeof slot !== 'string')
    .flatMap((slot) => {
      const members = findModules(modules, slot);
      const shown = members.find((member) => isVisible(member, access));
      return members.filter((member) => member !== shown && member.module !== 'overview');
    })
    .flatMap((descriptor) => getModuleEntry(descriptor, role, access));

export const getListEntries = (menus: Menus, uniqueLinks: MenuEntry[]) => {
  const main = getEntries(menus, menus.roleMenu.list);
  const leftOut = getLeftOut(menus).filter((entry) => !main.some(({ screen }) => screen === entry.screen));
  return [...main, ...leftOut, ...uniqueLinks].sort((a, b) => a.title.localeCompare(b.title));
};
