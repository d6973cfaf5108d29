import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useEffect } from 'react';
import { Text } from 'react-native';
import { Condo, CondoTz, changeToCondo, useCondo } from '~/core/buildings';
import { findServersAt } from '~/core/config/testing/findServersAt';
import { updateFlags } from '~/core/updates/state';
import { setMainNavigator } from '~/navigation/NavigationRoot';
import type { FoundScreenId } from '~/navigation/operations';
import { pushScreen, showModal, startSinglePageApp } from '~/navigation/operations';
import { registerModules } from '~/navigation/registry';
import type { ScreenComponent, ScreenProps } from '~/navigation/types';
import { deviceStorage } from '~/platform/storage';
import { Meteor } from '~/server/meteor';
import { VlxMeteor } from '~/server/session';
import { startBuilding } from '../../building-server/startBuilding.cjs';
import { CondoListPicker } from './condoPicker/CondoListPicker';
import { NavigationButton } from './NavigationButton';
import { Root } from './Root';
import { ScreenFrame } from './ScreenFrame';

let building: Awaited<ReturnType<typeof startBuilding>>;

const close = jest.fn();

const SelfMade = ({ setNavTitle, setNavSubtitle, setButtons, setCloseFn }: ScreenProps) => {
  useEffect(() => {
    setNavTitle('Set on mount');
    setNavSubtitle('');
    setButtons([<NavigationButton key="save" value="Save" />]);
    setCloseFn(close);
  }, [setNavTitle, setNavSubtitle, setButtons, setCloseFn]);
  return <Text>Own content</Text>;
};

let drawings = 0;
const Restless = ({ setNavTitle, setButtons }: ScreenProps) => {
  drawings += 1;
  useEffect(() => {
    setNavTitle(`Drawn ${drawings}`);
    setButtons([<NavigationButton key="again" value="Again" />]);
  });
  return <Text>Restless</Text>;
};

const Floating = ({ setNoNavbar, toggleHeader }: ScreenProps) => {
  useEffect(() => {
    setNoNavbar(true);
    toggleHeader(true);
  }, [setNoNavbar, toggleHeader]);
  return <Text>Posts</Text>;
};

const Dated = () => <Text>{`${useCondo().name} in ${CondoTz.instance.getTZ()}`}</Text>;
const Plain = () => <Text>Plain content</Text>;
const Broken = () => {
  throw new Error('broken');
};

// The application has timers of its own that outlive the test: these end with it.
jest.useFakeTimers({ advanceTimers: true });

beforeAll(async () => {
  building = await startBuilding();
  findServersAt(building.port);
  setMainNavigator(ScreenFrame);
  const show = (component: ScreenComponent) => ({ load: async () => ({ default: component }) });
  registerModules({
    Login: { module: 'login', screens: { home: { ...show(Plain), isRoot: true, hideTabBar: true } } },
    Overview: { module: 'overview', screens: { index: { ...show(Plain), isRoot: true } } },
    Test: {
      module: 'test',
      screens: {
        selfMade: { load: async () => ({ default: SelfMade }), title: 'Registered' },
        restless: { load: async () => ({ default: Restless }), needsCondo: true },
        floating: { load: async () => ({ default: Floating }) },
        buildings: show(CondoListPicker),
        broken: show(Broken),
        dated: show(Dated),
        forbidden: { ...show(Plain), permissions: ['zenpark.see'], noNavBar: true },
        single: { ...show(Plain), permissions: ['incident.see'], needsCondo: true },
        picture: { ...show(Plain), noNavBar: true, isGalleryModal: true },
        wide: { ...show(Restless), noNavBar: true, fullScreen: true },
      },
    },
  });
  await VlxMeteor._onLogin();
  await Meteor.loginWithPassword('manager@brightlane.test', 'building', false);
  await Meteor.subscribe('default').wait();
});
afterAll(async () => {
  await Meteor.disconnect();
  await building.stop();
});

beforeEach(async () => {
  jest.advanceTimersByTime(200); // so soon after the test before, its screens would not open again
  await render(<Root />);
  await act(() => startSinglePageApp('login.home'));
});

const push = (name: string) => act(() => pushScreen({ screen: `test.${name}` as FoundScreenId }));
const present = (name: string) => act(() => showModal({ screen: `test.${name}` as FoundScreenId }));

test('a screen sets its own title, buttons and way out', async () => {
  await push('selfMade');
  expect(screen.getByTestId('screen-title')).toHaveTextContent('Set on mount');
  expect(screen.queryByTestId('navigation-building-button-id')).toBeNull();
  expect(screen.getByRole('button', { name: 'Save' })).toBeTruthy();
  await fireEvent.press(screen.getByTestId('navigation-back-button-id'));
  expect(close).toHaveBeenCalledTimes(1);
  expect(screen.getByText('Own content')).toBeTruthy();
});

test('a screen may set its title and buttons whenever it is drawn; they go while it is covered', async () => {
  await push('restless');
  expect(screen.getByTestId('screen-title')).toHaveTextContent('Drawn 1');
  expect(screen.getByRole('button', { name: 'Again' })).toBeTruthy();
  await act(async () => void changeToCondo(null));
  const building = await screen.findByRole('button', { name: /Canal Yard/ });
  expect(screen.queryByRole('button', { name: 'Again' })).toBeNull();
  await fireEvent.press(building);
  expect(await screen.findByRole('button', { name: 'Again' })).toBeTruthy();
});

test('what is told in a toast stands below a bar that floats over the screen', async () => {
  await push('floating');
  await fireEvent(screen.getByTestId('chrome.topBar'), 'layout', { nativeEvent: { layout: { y: 20, height: 58 } } });
  expect(screen.getByTestId('toast')).toHaveStyle({ top: 78 });
});

test('a double tap on a building leaves the list, and nothing else', async () => {
  await push('restless');
  await push('buildings');
  const building = await screen.findByRole('button', { name: /Canal Yard/ });
  await act(async () => void [1, 2].map(() => building.props.onClick()));
  expect(await screen.findByText('Restless')).toBeTruthy();
});

test('a screen that fails can be left', async () => {
  const quiet = jest.spyOn(console, 'error').mockImplementation(() => {});
  await push('broken');
  await fireEvent.press(screen.getByTestId('navigation-back-button-id'));
  expect(await screen.findByText('Plain content')).toBeTruthy();
  quiet.mockRestore();
});

test('a screen is shown to those who hold one of its rights only; the others have a way back', async () => {
  await push('forbidden');
  expect(screen.queryByText('Plain content')).toBeNull();
  expect(screen.getByTestId('navigation-back-button-id')).toBeTruthy();
});

test.each([
  ['pushed', push],
  ['opened as a modal', present],
])('a screen of one building, %s, asks for one that offers it while all are selected', async (_, open) => {
  await act(async () => void changeToCondo(null));
  await open('single');
  expect(screen.queryByText('Plain content')).toBeNull();
  const building = await screen.findByRole('button', { name: /Canal Yard/ });
  expect(screen.queryByRole('button', { name: /Brightlane House/ })).toBeNull();
  await fireEvent.press(building);
  expect(await screen.findByText('Plain content')).toBeTruthy();
  expect(Condo.get().name).toBe('Canal Yard');
});

test('a screen reads its dates in the time zone of the selected building, from its first drawing on', async () => {
  await push('dated');
  for (const place of ['Quai Lumière in Europe/Paris', 'Canal Yard in Europe/London']) {
    const condoId = Condo.listCondo().find((id) => place.startsWith(Condo.get(id).name ?? ' ')) ?? null;
    await act(async () => void changeToCondo(condoId));
    expect(screen.getByText(place)).toBeTruthy();
  }
});

test('what the home screen asks the server, it asks once for a building', async () => {
  const call = jest.spyOn(Meteor, 'call').mockResolvedValue({});
  await deviceStorage.setItem('alreadyAskedForJoin', 'true');
  for (const home of ['overview.index', 'login.home', 'overview.index'] as const) {
    await act(() => startSinglePageApp(home));
    await act(() => jest.advanceTimersByTimeAsync(1500));
  }
  expect(call.mock.calls.filter(([method]) => method === 'check-last-read')).toHaveLength(1);
  call.mockRestore();
});

test('a building’s terms are asked for again after a failure', async () => {
  const former = Condo.get().id ?? null;
  await act(async () => void changeToCondo(Condo.listCondo().find((id) => id !== former) ?? null));
  let failures = 1;
  const call = jest.spyOn(Meteor, 'call').mockImplementation(async (method) => {
    if (method === 'check-last-read' && failures-- > 0) throw new Error('A bad minute');
    return {} as never;
  });
  for (const home of ['overview.index', 'login.home', 'overview.index', 'login.home', 'overview.index'] as const) {
    await act(() => startSinglePageApp(home));
    await act(() => jest.advanceTimersByTimeAsync(1500));
  }
  expect(call.mock.calls.filter(([method]) => method === 'check-last-read')).toHaveLength(2);
  call.mockRestore();
  await act(async () => void changeToCondo(former));
});

test('an update that comes is told once', async () => {
  const tell = (update: boolean) => act(async () => updateFlags.next({ update, mandatory: false }));
  await tell(true);
  expect(screen.getByRole('button', { name: 'Install now' })).toBeTruthy();
  await act(() => jest.advanceTimersByTimeAsync(5000));
  expect(screen.queryByRole('button', { name: 'Install now' })).toBeNull();
  await tell(false);
  await tell(true);
  expect(screen.queryByRole('button', { name: 'Install now' })).toBeNull();
});

test.each([
  ['a picture', 'picture'],
  ['a screen without a bar, as high as the phone', 'wide'],
])("an iPhone's clock doesn't lie over %s", async (_, name) => {
  const isClockHidden = () => screen.root?.queryAll(({ props }) => props.statusBarHidden).length === 1;
  await push('selfMade');
  expect(isClockHidden()).toBe(false);
  await push(name);
  expect(isClockHidden()).toBe(true);
});
