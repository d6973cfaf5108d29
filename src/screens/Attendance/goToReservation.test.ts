/*
 * Checks which screen the search for a new booking ends on, with and without a kiosk map and for
 * the three values of startOnMap. Navigation is mocked, so opening a screen only notes its name,
 * followed by its view mode if it has one.
 */
import * as navigation from '~/navigation/operations';
import * as shortcuts from '~/navigation/shortcuts/MenuShortcutsData';
import { goToReservation } from './goToReservation';

test.each([
  [true, true, 'floorMap.index'],
  [true, undefined, 'floorMap.index'],
  [true, false, 'reservations.newBooking LIST'],
  [false, true, 'reservations.newBooking MAP'],
  [false, undefined, 'reservations.newBooking LIST'],
])('with the kiosk map %p, and something on a plan %p, the search opens %s', async (isKiosk, startOnMap, opened) => {
  const screens: string[] = [];
  jest.spyOn(shortcuts, 'hasKioskMap').mockReturnValue(isKiosk);
  jest.spyOn(navigation, 'popToRoot').mockImplementation();
  const open = async ({ screen, passProps }: { screen: string; passProps?: object }) => {
    screens.push([screen, Object(passProps).initialViewMode].filter(Boolean).join(' '));
    return true;
  };
  jest.spyOn(navigation, 'navigateToTab').mockImplementation(open as never);
  jest.spyOn(navigation, 'pushScreen').mockImplementation(open as never);
  await goToReservation({ startOnMap, pushOnCurrentStack: true });
  // With a kiosk map an empty screen is opened before the floor map, so only the last entry
  // counts.
  expect(screens.at(-1)).toBe(opened);
});
