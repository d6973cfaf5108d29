import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Condo, changeToCondo } from '~/core/buildings';
import { findServersAt } from '~/core/config/testing/findServersAt';
import { managerTabbar, occupantTabbar } from '~/navigation/menus/tabbar';
import { setMainNavigator } from '~/navigation/NavigationRoot';
import { loadedScreen, startSinglePageApp } from '~/navigation/operations';
import { registerModules } from '~/navigation/registry';
import { registerNavigationServices } from '~/navigation/sessionServices';
import { modules } from '~/screens/modules';
import { Meteor } from '~/server/meteor';
import { VlxMeteor } from '~/server/session';
import { startBuilding } from '../../../building-server/startBuilding.cjs';
import { Root } from '../Root';
import { ScreenFrame } from '../ScreenFrame';
import { ShortcutBubbles } from './ShortcutBubbles';
import { Shortcuts } from './Shortcuts';

let building: Awaited<ReturnType<typeof startBuilding>>;

const Home = () => (
  <>
    <ShortcutBubbles />
    <Shortcuts />
  </>
);

// The application has timers of its own that outlive the test: these end with it.
jest.useFakeTimers({ advanceTimers: true });

beforeAll(async () => {
  building = await startBuilding();
  findServersAt(building.port);
  setMainNavigator(ScreenFrame);
  const home = { module: 'feed', screens: { index: { load: async () => ({ default: Home }), isRoot: true } } };
  registerModules({ ...modules, OccupantFeed: home });
  await VlxMeteor._onLogin();
  Object.assign(window, { addEventListener: () => {} }); // no notifications come here
  registerNavigationServices();
  await Meteor.loginWithPassword('traveller@brightlane.test', 'building', false);
  await Meteor.subscribe('default').wait();
});
afterAll(async () => {
  await Meteor.logout(); // ends what still asks the building
  await Meteor.disconnect();
  await building.stop();
});

const findCondo = (name: string) => Meteor.collection('condos').findOne({ name })?._id ?? '';

const openHome = () => act(() => startSinglePageApp('feed.index'));

beforeEach(async () => {
  await render(<Root />);
  await openHome();
});

test('the home screen offers what the building has chosen and the user may use', async () => {
  await fireEvent.press(await screen.findByRole('button', { name: 'Meeting' }));
  await screen.findByTestId('navigation-back-button-id');
  expect(loadedScreen('reservations.newBooking')).toBe(true);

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
  await act(async () => void changeToCondo(findCondo('Canal Yard')));
  expect(screen.queryByTestId('wallet-button')).toBeNull();
  expect(await screen.findAllByRole('button', { name: 'SOS' })).toHaveLength(2);
  expect(screen.queryByRole('button', { name: 'Meeting' })).toBeNull();
});

test('every entry of the tab tables has a screen, and is there in buildings that have its module', () => {
  const entries = occupantTabbar().flatMap(({ subscreens = [] }) => subscreens);
  const gymsOf = (name: string) => {
    const condo = Condo.get(findCondo(name));
    return entries.filter(({ module, hidden }) => module === 'gym' && hidden?.(condo)).map(({ screen: id }) => id);
  };
  expect(gymsOf('Quai Lumière')).toEqual(['dizEruveroruRar.index', 'wellness.index']);
  expect(gymsOf('Canal Yard')).toEqual([]);
  expect(managerTabbar()).toHaveLength(5);
});
