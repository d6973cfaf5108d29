import { modules } from '~/screens/modules';
import type { Role } from '../types';
import { getBarEntries, getListEntries, type MenuEntry } from './menuItems';
import { MenuItemsManager, MenuItemsOccupant, MenuItemsOnboarding, type RoleMenu } from './roleMenus';
import { toMenuEntry } from './uniqueLinkEntry';

const roleMenus: Record<Role, RoleMenu> = { occupant: MenuItemsOccupant, manager: MenuItemsManager };

/** The menus of a user with these rights, in a building that has every module but the missing ones. */
const menusOf = (role: Role, rights: string[], missing: string[] = [], roleMenu = roleMenus[role]) => ({
  modules,
  roleMenu,
  role,
  access: { hasRight: (right: string) => rights.includes(right), isAvailable: (key: string) => !missing.includes(key) },
});

const screensOf = (entries: MenuEntry[]) => entries.map(({ screen }) => screen);

test.each<[Role, string[], string[], string[]]>([
  ['occupant', ['myDay.see', 'reservation.see'], [], ['feed', 'myDay', 'menu']],
  ['occupant', ['reservation.see', 'messenger.writeToManager'], [], ['feed', 'reservations', 'messenger', 'menu']],
  ['occupant', ['messenger.writeToManager', 'kesu.see'], ['messenger'], ['feed', 'menu']],
  ['manager', ['kesu.see', 'myDay.see'], ['kesu'], ['kesu', 'myDay', 'menu']],
  ['manager', ['messenger.seeAllMsgEnterprise'], [], ['overview', 'messenger', 'menu']],
  ['manager', ['messenger.writeToResident'], [], ['overview', 'menu']],
])('the bar of an %s with %j, without %j', (role, rights, missing, expected) => {
  expect(screensOf(getBarEntries(menusOf(role, rights, missing)))).toEqual(expected.map((module) => `${module}.index`));
});

test('somebody in onboarding has the home, the messages and the menu', () => {
  const menus = menusOf('occupant', ['myDay.see', 'messenger.writeToManager'], [], MenuItemsOnboarding);
  expect(screensOf(getBarEntries(menus))).toEqual(['feed.index', 'messenger.index', 'menu.index']);
  expect(getListEntries(menus, [])).toEqual([]);
});

test('the list holds what the user may see, by title, and each screen once', () => {
  const rights = ['myDay.see', 'reservation.see', 'trombi.see', 'actuality.see', 'foodi.see', 'timeChef.see'];
  const list = getListEntries(menusOf('manager', rights, ['qrCodeOccupant']), []);
  expect([...screensOf(list)].sort()).toEqual([
    'deeplink.foodi',
    'events.index',
    'informations.index',
    'myDay.index',
    'reservations.index',
    'trombi.managerIndex',
    'uniqueLink.timeChef',
  ]);
  const titles = list.map(({ title }) => title);
  expect(titles).toEqual([...titles].sort((a, b) => a.localeCompare(b)));
  expect(list.find(({ screen }) => screen === 'trombi.managerIndex')).toMatchObject({
    icon: 'module-occupants',
    badgeId: ['newUser'],
    buildingModule: 'trombi',
    statsModuleName: 'occupants',
  });
});

test('the news leave the list of those who read the building posts', () => {
  const list = getListEntries(menusOf('occupant', ['actuality.see', 'kesu.see'], ['qrCodeOccupant']), []);
  expect(screensOf(list)).toEqual(['events.index']);
});

test('a partner link becomes an entry of its own', () => {
  const link = {
    _id: 'L1',
    label: 'My Gym Pass',
    link: 'https://gym.example',
    isSSO: false,
    service: { key: 'RIE', label: 'Canteen', 'value-fr': 'Cantine' },
  } as unknown as Parameters<typeof toMenuEntry>[0];
  const entry = toMenuEntry(link);
  expect(entry).toMatchObject({
    screen: 'uniqueLink/L1',
    title: 'Canteen',
    icon: 'module-restaurant',
    module: 'restaurant',
    testID: 'mygympass-rie-sub-menu',
  });
  expect(toMenuEntry({ ...link, isSSO: true }).screen).toBe('samlIntegration/L1');
  // American English seldom has a title of its own.
  expect(toMenuEntry({ ...link, service: { ...link.service, 'value-en': 'Lunch room' } }).title).toBe('Lunch room');
  expect(getListEntries(menusOf('occupant', [], ['qrCodeOccupant']), [entry])).toEqual([entry]);
  const unnamed = { key: null, label: null } as unknown as typeof link.service;
  expect(toMenuEntry({ ...link, service: unnamed })).toMatchObject({
    title: 'My Gym Pass',
    icon: 'module-universal',
    module: '',
  });
});

test('every module of the role menus is registered', () => {
  const names = [MenuItemsOccupant, MenuItemsManager, MenuItemsOnboarding].flatMap(({ menu, list }) => [
    ...menu.flat(),
    ...list,
  ]);
  expect(names.filter((name) => !modules[name])).toEqual([]);
});
