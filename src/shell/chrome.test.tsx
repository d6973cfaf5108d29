import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useEffect } from 'react';
import { Text } from 'react-native';
import { findServersAt } from '~/core/config/testing/findServersAt';
import type { ScreenProps } from '~/navigation/types';
import { startBuilding } from '../../building-server/startBuilding.cjs';

let building: Awaited<ReturnType<typeof startBuilding>>;

/** The addresses are read when the application loads, so it is loaded once the servers have theirs. */
const loadApplication = () => ({
  ...(require('~/core/buildings') as typeof import('~/core/buildings')),
  ...(require('~/core/updates/state') as typeof import('~/core/updates/state')),
  ...(require('~/navigation/NavigationRoot') as typeof import('~/navigation/NavigationRoot')),
  ...(require('~/navigation/operations') as typeof import('~/navigation/operations')),
  ...(require('~/navigation/registry') as typeof import('~/navigation/registry')),
  ...(require('~/server/meteor') as typeof import('~/server/meteor')),
  ...(require('~/server/session') as typeof import('~/server/session')),
  ...(require('./NavigationButton') as typeof import('./NavigationButton')),
  ...(require('./Root') as typeof import('./Root')),
  ...(require('./ScreenFrame') as typeof import('./ScreenFrame')),
});
let application: ReturnType<typeof loadApplication>;

const close = jest.fn();

const SelfMade = ({ setNavTitle, setNavSubtitle, setButtons, setCloseFn }: ScreenProps) => {
  useEffect(() => {
    setNavTitle('Set on mount');
    setNavSubtitle('');
    setButtons([<application.NavigationButton key="save" value="Save" />]);
    setCloseFn(close);
  }, [setNavTitle, setNavSubtitle, setButtons, setCloseFn]);
  return <Text>Own content</Text>;
};

const Plain = () => <Text>Plain content</Text>;
const Broken = () => {
  throw new Error('broken');
};

// The application has timers of its own that outlive the test: these end with it.
jest.useFakeTimers({ advanceTimers: true });

beforeAll(async () => {
  building = await startBuilding();
  findServersAt(building.port);
  application = loadApplication();
  const { Meteor, registerModules, ScreenFrame, setMainNavigator, VlxMeteor } = application;
  setMainNavigator(ScreenFrame);
  const show = (component: () => React.ReactNode) => ({ load: async () => ({ default: component }) });
  registerModules({
    Login: { module: 'login', screens: { home: { ...show(Plain), isRoot: true, hideTabBar: true } } },
    Test: {
      module: 'test',
      screens: {
        selfMade: { load: async () => ({ default: SelfMade }), title: 'Registered' },
        broken: show(Broken),
        forbidden: { ...show(Plain), permissions: ['nobody.has'] },
        single: { ...show(Plain), needsCondo: true },
      },
    },
  });
  await VlxMeteor._onLogin();
  await Meteor.loginWithPassword('manager@brightlane.test', 'building', false);
  await Meteor.subscribe('default').wait();
});
afterAll(async () => {
  await application.Meteor.disconnect();
  await building.stop();
});

beforeEach(async () => {
  await render(<application.Root />);
  await act(() => application.startSinglePageApp('login.home'));
});

const push = (name: string) => act(() => application.pushScreen({ screen: `test.${name}` }));

test('a screen sets its own title, buttons and way out', async () => {
  await push('selfMade');
  expect(screen.getByTestId('screen-title')).toHaveTextContent('Set on mount');
  expect(screen.queryByTestId('navigation-building-button-id')).toBeNull();
  expect(screen.getByRole('button', { name: 'Save' })).toBeTruthy();
  await fireEvent.press(screen.getByTestId('navigation-back-button-id'));
  expect(close).toHaveBeenCalledTimes(1);
  expect(screen.getByText('Own content')).toBeTruthy();
});

test('a screen that fails can be left', async () => {
  const quiet = jest.spyOn(console, 'error').mockImplementation(() => {});
  await push('broken');
  await fireEvent.press(screen.getByTestId('navigation-back-button-id'));
  expect(await screen.findByText('Plain content')).toBeTruthy();
  quiet.mockRestore();
});

test('a screen is shown to those who hold one of its rights only', async () => {
  await push('forbidden');
  expect(screen.queryByText('Plain content')).toBeNull();
  expect(screen.getByTestId('screen-title')).toBeTruthy();
});

test('a screen of one building asks for it while all are selected', async () => {
  await act(async () => void application.changeToCondo(null));
  await push('single');
  expect(screen.queryByText('Plain content')).toBeNull();
  await fireEvent.press(await screen.findByRole('button', { name: /Canal Yard/ }));
  expect(await screen.findByText('Plain content')).toBeTruthy();
  expect(application.Condo.get().name).toBe('Canal Yard');
});

test('an update that comes is told once', async () => {
  const tell = (update: boolean) => act(async () => application.updateFlags.next({ update, mandatory: false }));
  await tell(true);
  expect(screen.getByRole('button', { name: 'Install now' })).toBeTruthy();
  await act(() => jest.advanceTimersByTimeAsync(5000));
  expect(screen.queryByRole('button', { name: 'Install now' })).toBeNull();
  await tell(false);
  await tell(true);
  expect(screen.queryByRole('button', { name: 'Install now' })).toBeNull();
});
