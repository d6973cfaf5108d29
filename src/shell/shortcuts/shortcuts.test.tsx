import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { findServersAt } from '~/core/config/testing/findServersAt';
import { startBuilding } from '../../../building-server/startBuilding.cjs';

let building: Awaited<ReturnType<typeof startBuilding>>;

/** The addresses are read when the application loads, so it is loaded once the servers have theirs. */
const loadApplication = () => ({
  ...(require('~/core/buildings') as typeof import('~/core/buildings')),
  ...(require('~/navigation/NavigationRoot') as typeof import('~/navigation/NavigationRoot')),
  ...(require('~/navigation/menus/tabbar') as typeof import('~/navigation/menus/tabbar')),
  ...(require('~/navigation/operations') as typeof import('~/navigation/operations')),
  ...(require('~/navigation/registry') as typeof import('~/navigation/registry')),
  ...(require('~/navigation/sessionServices') as typeof import('~/navigation/sessionServices')),
  ...(require('~/screens/modules') as typeof import('~/screens/modules')),
  ...(require('~/server/meteor') as typeof import('~/server/meteor')),
  ...(require('~/server/session') as typeof import('~/server/session')),
  ...(require('../Root') as typeof import('../Root')),
  ...(require('../ScreenFrame') as typeof import('../ScreenFrame')),
  ...(require('./ShortcutBubbles') as typeof import('./ShortcutBubbles')),
  ...(require('./Shortcuts') as typeof import('./Shortcuts')),
});
let application: ReturnType<typeof loadApplication>;

const Home = () => (
  <>
    <application.ShortcutBubbles />
    <application.Shortcuts />
  </>
);

// The application has timers of its own that outlive the test: these end with it.
jest.useFakeTimers({ advanceTimers: true });

beforeAll(async () => {
  building = await startBuilding();
  findServersAt(building.port);
  application = loadApplication();
  const { Meteor, modules, registerModules, registerNavigationServices, setMainNavigator, VlxMeteor } = application;
  setMainNavigator(application.ScreenFrame);
  const home = { module: 'feed', screens: { index: { load: async () => ({ default: Home }), isRoot: true } } };
  registerModules({ ...modules, OccupantFeed: home });
  await VlxMeteor._onLogin();
  Object.assign(window, { addEventListener: () => {} }); // no notifications come here
  registerNavigationServices();
  await Meteor.loginWithPassword('traveller@brightlane.test', 'building', false);
  await Meteor.subscribe('default').wait();
});
afterAll(async () => {
  await application.Meteor.logout(); // ends what still asks the building
  await application.Meteor.disconnect();
  await building.stop();
});

const findCondo = (name: string) => application.Meteor.collection('condos').findOne({ name })?._id ?? '';

const openHome = () => act(() => application.startSinglePageApp('feed.index'));

beforeEach(async () => {
  await render(<application.Root />);
  await openHome();
});

test('the home screen offers what the building has chosen and the user may use', async () => {
  await fireEvent.press(await screen.findByRole('button', { name: 'Meeting' }));
  await screen.findByTestId('navigation-back-button-id');
  expect(application.loadedScreen('reservations.newBooking')).toBe(true);

  await openHome();
  await fireEvent.press(await screen.findByRole('button', { name: 'Intranet' }));
  expect(await screen.findByTestId('screen-title')).toHaveTextContent('Intranet');

  await openHome();
  expect(screen.getByTestId('stid-unlock-button')).toBeTruthy();
  await fireEvent.press(screen.getByTestId('wallet-button'));
  expect(await screen.findByTestId('screen-title')).toHaveTextContent('Wallet');
});

test('in a building with few modules little is left', async () => {
  await screen.findByRole('button', { name: 'Meeting' });
  await act(async () => void application.changeToCondo(findCondo('Canal Yard')));
  expect(screen.queryByTestId('wallet-button')).toBeNull();
  expect(await screen.findAllByRole('button', { name: 'SOS' })).toHaveLength(2);
  expect(screen.queryByRole('button', { name: 'Meeting' })).toBeNull();
});

test('every entry of the tab tables has a screen, and is there in buildings that have its module', () => {
  const entries = application.occupantTabbar().flatMap(({ subscreens = [] }) => subscreens);
  const gymsOf = (name: string) => {
    const condo = application.Condo.get(findCondo(name));
    return entries.filter(({ module, hidden }) => module === 'gym' && hidden?.(condo)).map(({ screen: id }) => id);
  };
  expect(gymsOf('Quai Lumière')).toEqual(['wellness.index']);
  expect(gymsOf('Canal Yard')).toEqual([]);
  expect(application.managerTabbar()).toHaveLength(5);
});
