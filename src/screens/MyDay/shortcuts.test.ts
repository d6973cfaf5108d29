import type { Condo } from '~/core/buildings';
import { occupantTabbar, type TabbarEntry } from '~/navigation/menus/tabbar';
import { findScreenId, registerModules } from '~/navigation/registry';
import { modules } from '~/screens/modules';
import { getScreenName } from './rootModules';
import { getShortcuts } from './shortcuts';

const condo = { id: 'house' } as Condo;
const there = { hidden: () => true };
const tab = (buildingModule: string, subscreens: TabbarEntry[]): TabbarEntry => ({
  screen: `${buildingModule}.menu`,
  buildingModule,
  subscreens,
});

test('the offers of partners come by their kinds: those of the tabs, then the links of the building', () => {
  const tabs = [
    tab('infos', [{ screen: 'guest.index', module: 'guestManagement', ...there }]),
    tab('services', [
      { screen: 'deeplink.chameleon', module: 'gym', ...there },
      { screen: 'soHappy.index', module: 'restaurant', ...there },
      { screen: 'exalt.index', module: 'restaurant', hidden: () => false },
      { screen: 'forum.index', ...there },
    ]),
  ];
  const links = [
    { screen: 'uniqueLink/1', module: 'restaurant' },
    { screen: 'samlIntegration/2', module: 'music' },
  ];
  expect(getShortcuts(tabs, links, condo).map(({ entry: { screen, title } }) => [screen, title])).toEqual([
    ['soHappy.index', 'Restaurant'],
    ['uniqueLink/1', 'Restaurant'],
    ['deeplink.regularchameleon', 'Gym'],
    ['guest.index', 'Invitation'],
  ]);
});

test('every offer has a screen that opens over My Day', () => {
  registerModules(modules);
  const tabs = occupantTabbar().map((one) => ({
    ...one,
    subscreens: one.subscreens?.map((entry) => ({ ...entry, ...there })),
  }));
  const links = ['uniqueLink/1', 'samlIntegration/2'].map((screen) => ({ screen, module: 'gym' }));
  const screens = getShortcuts(tabs, links, condo).map(({ entry }) => getScreenName(entry.screen));
  expect(screens.length).toBeGreaterThan(20);
  expect(screens.filter((screen) => !findScreenId(screen))).toEqual([]);
});
