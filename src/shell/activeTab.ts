import type { MenuEntry } from '~/navigation/menus/menuItems';
import { isHome } from '~/navigation/rootTab';

/** The tab to light: the three home screens share one, and what has none of its own belongs to the menu. */
export const getActiveTab = (items: MenuEntry[], currentTab: string) =>
  items.find(({ screen }) => screen === currentTab || (isHome(screen) && (!currentTab || isHome(currentTab)))) ??
  items.find(({ screen }) => screen === 'menu.index');
