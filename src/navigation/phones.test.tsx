import { act, render, screen } from '@testing-library/react-native';
import { useMemo } from 'react';
import { DeviceEventEmitter, Linking, Text } from 'react-native';
import { watchLinks } from '~/platform/links';
import { openAlone } from '~/platform/modals';
import { useStream } from '~/server/meteor/hooks';
import { type MainNavigatorProps, NavigationRoot, setMainNavigator } from './NavigationRoot';
import { newNavigationObject } from './navigationObject';
import * as operations from './operations';
import { registerModules } from './registry';
import { allowAll } from './repeatGuard';
import { getRootTab } from './rootTab';
import type { LoadedScreen, NavigationObject } from './types';
import { useSwipeBack } from './useSwipeBack';

// The back key of an Android phone, which the iPhone that tests run on lacks.
jest.mock('react-native/Libraries/Utilities/BackHandler', () =>
  jest.requireActual('react-native/Libraries/Utilities/BackHandler.android'),
);

// The table of the feature modules doesn't know this test's own screens.
const { dismissModal, navigateToTab, popScreen, pushScreen, showModal, startSinglePageApp } =
  operations as unknown as operations.Navigator;

let navigations: Record<string, NavigationObject> = {};

const Drawn = ({ opening }: MainNavigatorProps) => {
  const { opening: shown } = getRootTab(opening);
  const { chrome, navigation } = useMemo(() => newNavigationObject(shown), [shown]);
  navigations[shown.screen.id] = navigation;
  useSwipeBack(!useStream(chrome, () => chrome.value).closeFn);
  return <Text>{shown.screen.id}</Text>;
};

const load = async (): Promise<LoadedScreen> => ({ default: () => null });

beforeAll(() => {
  setMainNavigator(Drawn);
  registerModules({
    Login: { module: 'login', screens: { home: { load, isRoot: true }, login: { load, isRoot: true } } },
    Test: { module: 'test', screens: { tab: { load, isRoot: true }, form: { load }, list: { load }, other: { load } } },
  });
});

const getShown = () => screen.queryAllByText(/^\w+\.\w+$/).map(({ props }) => props.children);
const pressBack = () => act(async () => DeviceEventEmitter.emit('hardwareBackPress', {}));
const ask = async (id: string, closeFn = () => {}) => act(async () => navigations[id]?.setCloseFn(closeFn));

beforeEach(async () => {
  allowAll(); // also the screen that was opened just before
  navigations = {};
  await render(<NavigationRoot />);
  await act(() => startSinglePageApp('login.home'));
});

test("Android's back key asks before it closes a screen with unsaved changes", async () => {
  await act(() => pushScreen({ screen: 'test.form' }));
  const closeFn = jest.fn();
  await ask('test.form', closeFn);
  await pressBack();
  expect(closeFn).toHaveBeenCalledTimes(1);
  expect(getShown()).toEqual(['test.form']);
});

test('a new window of Android shows what was open, and the back key goes on from there', async () => {
  await act(() => navigateToTab({ screen: 'test.tab' }));
  await act(() => pushScreen({ screen: 'test.form' }));
  await act(() => showModal({ screen: 'test.list' }));
  await screen.unmount();
  await render(<NavigationRoot />);
  expect(getShown()).toEqual(['test.list']);
  await pressBack();
  expect(getShown()).toEqual(['test.form']);
  await pressBack();
  expect(getShown()).toEqual(['test.tab']);
});

test('a root that waits until a dialog has left is there, whatever closes meanwhile', async () => {
  await act(() => pushScreen({ screen: 'test.form' }));
  await act(() => openAlone(async () => {})); // it leaves now
  await act(async () => void startSinglePageApp('login.login'));
  await act(() => popScreen());
  expect(await screen.findByText('login.login')).toBeTruthy();
});

test('what opens while there is no window is in the next one', async () => {
  await screen.unmount();
  await pushScreen({ screen: 'test.form' });
  await render(<NavigationRoot />);
  expect(getShown()).toEqual(['test.form']);
});

test('a window that is taken away late leaves the new one alone', async () => {
  const { unmount } = screen;
  await render(<NavigationRoot />);
  await unmount();
  await act(() => pushScreen({ screen: 'test.form' }));
  expect(getShown()).toEqual(['test.form']);
  await pressBack();
  expect(getShown()).toEqual(['login.home']);
});

test('the link that made a new window opens, but not one that the program has heard', async () => {
  const opened = jest.fn();
  const first = jest.mocked(Linking.getInitialURL).mockResolvedValue('dovra://first');
  const hear = jest.spyOn(Linking, 'addEventListener');
  await act(async () => watchLinks(opened));
  for (const address of ['dovra://first', 'dovra://second']) {
    await screen.unmount();
    if (address === 'dovra://second') hear.mock.lastCall?.[1]({ url: address });
    first.mockResolvedValue(address);
    await render(<NavigationRoot />);
  }
  expect(opened.mock.calls).toEqual([['dovra://first'], ['dovra://first'], ['dovra://second']]);
});

interface Host {
  props: { onDismissed?: unknown; gestureEnabled?: boolean; fullScreenSwipeEnabled?: boolean; screenId?: string };
  children?: (Host | string)[] | null;
}

/** The phone's own screens, and whether a swipe closes each: the root layer and its screens, then the modals. */
const getSwipes = () => {
  const walk = (host: Host | string): Host[] =>
    typeof host === 'string' ? [] : [...(host.props.onDismissed ? [host] : []), ...(host.children ?? []).flatMap(walk)];
  const hosts = [screen.toJSON() as unknown as Host].flat().flatMap(walk);
  return hosts.map(({ props }) => props.gestureEnabled ?? true);
};

test('swipes rest while a screen asks, and those of its modal as long as any of its screens does', async () => {
  await act(() => pushScreen({ screen: 'test.other' }));
  await act(() => showModal({ screen: 'test.form' }));
  await act(() => pushScreen({ screen: 'test.list', forModal: 'test.form' }));
  const [root, home, other, ...modal] = getSwipes();
  expect([root, home, other, modal]).toEqual([true, true, true, [true, true, true]]);
  await ask('test.form');
  expect(getSwipes().slice(3)).toEqual([false, false, true]);
  await ask('test.list');
  expect(getSwipes().slice(3)).toEqual([false, false, false]);
  await act(() => popScreen('active'));
  expect(getSwipes()).toEqual([true, true, true, false, false]);
  await act(() => dismissModal());
  await act(() => showModal({ screen: 'test.list', dissmissWithGestures: false }));
  expect(getSwipes().slice(3)).toEqual([false, true]);
});
