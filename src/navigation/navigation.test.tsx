import { act, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { type MainNavigatorProps, NavigationRoot, setMainNavigator } from './NavigationRoot';
import { newNavigationObject } from './navigationObject';
import { container, countClosable, goBack } from './navigator';
import * as operations from './operations';
import { registerModules } from './registry';
import { getRootTab } from './rootTab';
import type { LoadedScreen, ScreenConfig } from './types';

const { dismissAllModals, dismissModal, getStackSize, popScreen, popToRoot, showActionModal, tabChangedObserver } =
  operations;
// The table of the feature modules doesn't know this test's own screens: here their ids are plain texts.
const { navigateTo, navigateToTab, popToScreen, pushScreen, showModal, startSinglePageApp } =
  operations as unknown as operations.Navigator;
const loadedScreen = operations.loadedScreen as (screen: string) => boolean;

let opened: MainNavigatorProps[] = [];

const Drawn = (props: MainNavigatorProps) => {
  opened.push(props);
  return <Text>{props.opening.screen.id}</Text>;
};

const load = async (): Promise<LoadedScreen> => ({ default: () => null });
const tab: ScreenConfig = { load, isRoot: true };
const slow = { finish: () => {} };
const loadSlowly = () =>
  new Promise<LoadedScreen>((resolve) => {
    slow.finish = () => resolve({ default: () => null });
  });
let homeLoads: Promise<void> | undefined;

beforeAll(() => {
  setMainNavigator(Drawn);
  registerModules({
    Login: {
      module: 'login',
      screens: { home: { ...tab, load: () => Promise.resolve(homeLoads).then(load) }, login: { load } },
    },
    Test: {
      module: 'test',
      permissions: ['kesu.see'],
      screens: {
        tab,
        one: { load, permissions: ['kesu.add', 'kesu.see'] },
        two: { load },
        three: { load },
        broken: { load: () => Promise.reject(new Error('no network')) },
        slow: { load: loadSlowly },
        slowTab: { isRoot: true, load: loadSlowly },
      },
    },
    Overview: { module: 'overview', screens: { index: tab } },
    Kesu: { module: 'kesu', screens: { index: tab } },
    Links: { module: 'uniqueLink', screens: { index: { ...tab, regularScreen: true } } },
  });
});

/** The pause after an opening, in which the same screen can't be opened again. */
const pause = () => act(() => new Promise((resolve) => setTimeout(resolve, 110)));

beforeEach(async () => {
  await render(<NavigationRoot />);
  await act(() => startSinglePageApp('login.home'));
  await pause();
  opened = [];
});

const isOnTop = (id: string) => screen.queryByText(id) !== null;

test('a push goes beneath an open modal, or into it when it is named', async () => {
  await act(() => showModal({ screen: 'test.one' }));
  await act(() => pushScreen({ screen: 'test.two' }));
  expect(isOnTop('test.one')).toBe(true);
  expect(getStackSize()).toBe(2);

  await act(() => pushScreen({ screen: 'test.three', forModal: 'test.one' }));
  expect(isOnTop('test.three')).toBe(true);
  expect(getStackSize()).toBe(2);
  expect(await act(() => popScreen('active'))).toBe(true);
  expect(await act(() => popScreen('active'))).toBe(false);

  await act(() => dismissModal());
  expect(isOnTop('test.two')).toBe(true);
  await pause();
  await act(() => pushScreen({ screen: 'test.three', forModal: 'test.one' }));
  expect(getStackSize()).toBe(3);
});

test('a modal closes by the id of any screen in it, and no other one in its place', async () => {
  await act(() => showModal({ screen: 'test.one' }));
  await act(() => pushScreen({ screen: 'test.two', forModal: 'test.one' }));
  const { componentId } = opened.findLast(({ opening }) => opening.screen.id === 'test.two') ?? {};
  await act(() => showModal({ screen: 'test.three' }));
  expect(await act(() => dismissModal(componentId))).toBe(true);
  expect(await act(() => dismissModal(componentId))).toBe(false);
  expect(loadedScreen('test.one')).toBe(false);
  expect(isOnTop('test.three')).toBe(true);
});

test('a picker that was closed opens again at once', async () => {
  await act(() => showModal({ screen: 'test.one' }));
  await act(() => dismissModal());
  expect(await act(() => showModal({ screen: 'test.one' }))).toBe(true);
});

test('a second tap opens nothing, a later one does', async () => {
  const taps = await act(() => Promise.all([1, 2].map(() => pushScreen({ screen: 'test.one' }))));
  expect(taps).toEqual([true, false]);
  expect(await act(() => pushScreen({ screen: 'test.one' }))).toBe(false);
  await pause();
  expect(await act(() => pushScreen({ screen: 'test.one' }))).toBe(true);
  expect(getStackSize()).toBe(3);

  const end = performance.now() + 110;
  while (performance.now() < end); // a busy phone, where timers come late
  expect(await act(() => pushScreen({ screen: 'test.one' }))).toBe(true);
});

test('what the user closes by a swipe or the back key is closed for the operations too', async () => {
  await act(() => pushScreen({ screen: 'test.one' }));
  await act(() => showModal({ screen: 'test.two' }));
  await act(async () => container.goBack());
  expect(loadedScreen('test.two')).toBe(false);
  expect(await act(() => dismissModal())).toBe(false);
  await act(async () => container.goBack());
  expect(getStackSize()).toBe(1);
  expect(await act(() => popScreen())).toBe(false);
});

test('who goes back while a tab or a screen still loads stays', async () => {
  const tabs: string[] = [];
  const subscription = operations.tabChangedObserver.subscribe((name) => tabs.push(name));
  for (const open of [() => navigateToTab({ screen: 'test.slowTab' }), () => showModal({ screen: 'test.slow' })]) {
    const opening = open();
    await pause();
    await act(async () => goBack());
    slow.finish();
    await act(async () => void (await opening));
    expect(isOnTop('login.home')).toBe(true);
  }
  subscription.unsubscribe();
  expect(tabs).toEqual(['login.home', 'test.slowTab', 'login.home', 'login.home']);
});

test('what loads can be left by the back key, and takes the place of its screen there', async () => {
  const opening = pushScreen({ screen: 'test.slow' });
  await pause();
  expect(countClosable()).toBe(1);
  slow.finish();
  await act(() => opening);
  expect(countClosable()).toBe(1);
});

test('who goes back while the tab of a screen loads gets neither', async () => {
  const opening = operations.pushScreenFromTab({ tab: 'test.slowTab', screen: 'test.one' } as never);
  await pause();
  await act(async () => goBack());
  slow.finish();
  expect(await act(() => opening)).toBe(false);
  expect(getStackSize()).toBe(1);
});

test('what the user has given up can be asked for again at once', async () => {
  void showModal({ screen: 'test.slow' });
  await pause();
  await act(async () => goBack());
  const opening = showModal({ screen: 'test.slow' });
  await pause();
  slow.finish();
  expect(await act(() => opening)).toBe(true);
  expect(isOnTop('test.slow')).toBe(true);
});

test('a screen is gone back to when it is open, else pushed', async () => {
  await act(() => pushScreen({ screen: 'test.one' }));
  await act(() => pushScreen({ screen: 'test.two' }));
  await act(() => pushScreen({ screen: 'test.three' }));
  await act(() => navigateTo({ screen: 'test.one' }));
  expect(isOnTop('test.one')).toBe(true);
  expect(getStackSize()).toBe(2);
  await pause();
  await act(() => navigateTo({ screen: 'test.two' }));
  expect(getStackSize()).toBe(3);
  await act(() => popToScreen({ screen: 'test.three' }));
  expect(isOnTop('login.home')).toBe(true);
});

test('everything above the root can be closed at once', async () => {
  await act(() => pushScreen({ screen: 'test.one' }));
  await act(() => pushScreen({ screen: 'test.two' }));
  await act(() => showModal({ screen: 'test.three' }));
  await act(() => showModal({ screen: 'login.login' }));
  await act(() => Promise.all([dismissAllModals(), popToRoot()]));
  expect(isOnTop('login.home')).toBe(true);
  expect(getStackSize()).toBe(1);
});

test('a modal answers its opener, and may wait for the end of its work', async () => {
  const { result, close } = showActionModal<string>({
    screen: 'uniqueLink.regularindex',
    passProps: { serviceId: 'a' },
  });
  await pause();
  const properties = opened.at(-1)?.opening.properties as { serviceId: string; onDone(value: string): Promise<void> };
  expect(properties).toMatchObject({ serviceId: 'a', isModal: true });
  let isClosed = false;
  const closed = properties.onDone('answer').then(() => {
    isClosed = true;
  });
  expect(await result).toBe('answer');
  expect(isClosed).toBe(false);
  close();
  await closed;
});

test('tabs take turns in the root screen, and only the last one asked for is shown', async () => {
  const shown = () => getRootTab((opened[0] as MainNavigatorProps).opening).opening.screen.id;
  await act(() => startSinglePageApp('login.home'));
  expect(await act(() => pushScreen({ screen: 'test.tab' }))).toBe(false);

  await act(() => navigateToTab({ screen: 'uniqueLink/42' }));
  expect(shown()).toBe('uniqueLink.index');
  let currentTab = '';
  tabChangedObserver.subscribe((name) => {
    currentTab = name;
  });
  expect(currentTab).toBe('uniqueLink/42');

  const slowTab = navigateToTab({ screen: 'test.slowTab' });
  await act(() => navigateToTab({ screen: 'test.tab' }));
  slow.finish();
  await act(() => slowTab);
  expect(shown()).toBe('test.tab');
});

test('the home screens share a tab, so that going back leads through it once', async () => {
  const counts: number[] = [];
  for (const screen of ['overview.index', 'test.tab', 'kesu.index']) {
    await act(() => navigateToTab({ screen }));
    counts.push(countClosable());
  }
  expect(counts).toEqual([1, 2, 1]);
});

test('a tab and a push wait for a root that still loads', async () => {
  let finish = () => {};
  homeLoads = new Promise((resolve) => {
    finish = resolve;
  });
  const home = startSinglePageApp('login.home');
  const [tab, pushed] = [navigateToTab({ screen: 'test.tab' }), pushScreen({ screen: 'test.one' })];
  await pause();
  expect(opened).toEqual([]);
  expect(goBack()).toBe(true); // in vain
  finish();
  await act(() => Promise.all([home, tab, pushed]));
  expect(getRootTab((opened[0] as MainNavigatorProps).opening).opening.screen.id).toBe('test.tab');
  expect(isOnTop('test.one')).toBe(true);
  expect(getStackSize()).toBe(2);
});

test('a screen opens further ones in its own stack', async () => {
  const pushFrom = (request: operations.OpeningRequest) =>
    act(() => {
      const { push } = newNavigationObject((opened.at(-1) as MainNavigatorProps).opening).navigation;
      return (push as operations.Navigator['pushScreen'])(request);
    });
  await act(() => showModal({ screen: 'test.one' }));
  await pushFrom({ screen: 'test.two' });
  await pushFrom({ screen: 'test.three' });
  expect(getStackSize()).toBe(1);
  await act(() => dismissModal());
  expect(isOnTop('login.home')).toBe(true);
  await pause();
  await act(() => pushScreen({ screen: 'test.one' }));
  await pushFrom({ screen: 'test.two' });
  expect(getStackSize()).toBe(3);
});

test('an address to sign in with opens the sign-in page over the first one', async () => {
  await act(() => startSinglePageApp('login.home', { email: 'a@b.test' }));
  expect(isOnTop('login.login')).toBe(true);
  expect(opened.at(-1)?.opening.properties).toEqual({ email: 'a@b.test' });
  await act(() => popScreen());
  expect(isOnTop('login.home')).toBe(true);
});

test('a screen that could not be loaded opens all the same, to be loaded again there', async () => {
  expect(await act(() => pushScreen({ screen: 'test.broken' }))).toBe(true);
  expect(opened.at(-1)?.opening.loaded).toBeUndefined();
});

test('a screen asks for its own rights or those of its module, and its pushable twin for the same', async () => {
  await act(() => pushScreen({ screen: 'test.one' }));
  expect(opened.at(-1)?.opening.screen.permissions).toEqual(['kesu.see', 'kesu.add']);
  await act(() => pushScreen({ screen: 'uniqueLink.regularindex' }));
  expect(opened.at(-1)?.opening.screen).toMatchObject({ isRoot: false, isCtxRoot: true, module: 'uniqueLink' });
});
