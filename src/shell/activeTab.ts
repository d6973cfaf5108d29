import type { MenuEntry } from '~/navigation/menus/menuItems';

const homes = ['feed.index', 'kesu.index', 'overview.index'];

export const isHome = (screen: string) => homes.includes(screen);

/** The tab to light: the three home screens share one, and what has none of its own belongs to the menu. */
export const getActiveTab = (items: MenuEntry[], currentTab: string | null) =>
  items.find(({ screen }) => screen === currentTab || (isHome(screen) && (!currentTab || isHome(currentTab)))) ??
  items.find(({ screen }) => screen === 'menu.index');
