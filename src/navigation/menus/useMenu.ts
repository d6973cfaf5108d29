import { useMemo } from 'react';
import { useUser } from '~/core/buildings';
import type { UserDocument } from '~/server/meteor/documents';
import { isInOnboarding } from '../firstScreen';
import { getFeatureModules } from '../registry';
import { getBarEntries, getListEntries } from './menuItems';
import { MenuItemsManager, MenuItemsOccupant, MenuItemsOnboarding } from './roleMenus';
import { useAccess } from './useAccess';
import { useUniqueLinks } from './useUniqueLinks';

const getRoleMenu = (user: Partial<UserDocument>) => {
  if (isInOnboarding(user)) return MenuItemsOnboarding;
  return user.role === 'manager' ? MenuItemsManager : MenuItemsOccupant;
};

/** The tabs of the bottom bar, or the services of the menu screen, that the user may open in the selected building. */
export const useMenu = (kind: 'menu' | 'list') => {
  const user = useUser();
  const access = useAccess();
  const uniqueLinks = useUniqueLinks();

  const items = useMemo(() => {
    const { role } = user;
    if (role !== 'occupant' && role !== 'manager') return [];
    const menus = { modules: getFeatureModules(), roleMenu: getRoleMenu(user), role, access };
    return kind === 'menu' ? getBarEntries(menus) : getListEntries(menus, uniqueLinks);
  }, [kind, user, access, uniqueLinks]);
  return { items };
};
