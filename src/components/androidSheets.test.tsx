/*
 * Checks on a simulated Android phone that a button in each of three sheets keeps clear of the
 * system's navigation bar. The sheet is rendered with known insets; then the bottom paddings of
 * the views around the button are added up and compared with the height of the bar.
 */
import { act, render, screen } from '@testing-library/react-native';
import { createRef, type ReactElement } from 'react';
import { StyleSheet } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { PvConfirmation } from '~/screens/Reservations/components/PvConfirmation';
import { PvActionSheet, type PvActionSheetHandle } from './PvActionSheet';
import { PvTouchable } from './PvTouchable';
import { SlidingSheet } from './SlidingSheet';

jest.mock('~/theme/window', () => ({ ...jest.requireActual('~/theme/window'), IS_IOS: false, IS_ANDROID: true }));

const bar = 48;
const phone = { frame: { x: 0, y: 0, width: 412, height: 915 }, insets: { top: 40, right: 0, bottom: bar, left: 0 } };
const actions = createRef<PvActionSheetHandle>();

test.each<[string, string, ReactElement]>([
  ['a list of actions', 'Cancel', <PvActionSheet key="actions" ref={actions} items={[]} />],
  [
    'a sheet that slides',
    'Choose',
    <SlidingSheet key="sheet" isOpen>
      <PvTouchable aria-label="Choose" />
    </SlidingSheet>,
  ],
  ['a confirmation', 'Close', <PvConfirmation key="told" isVisible isValidated title="Done" onDismiss={() => {}} />],
])("%s ends above Android's own bar", async (_, name, sheet) => {
  await render(<SafeAreaProvider initialMetrics={phone}>{sheet}</SafeAreaProvider>);
  // The action sheet has to be opened by its handle. The other two are open through their props
  // and leave the ref empty, so nothing is called.
  await act(() => actions.current?.show());
  let room = 0;
  for (let view = screen.getByRole('button', { name }).parent; view; view = view.parent) {
    // Any view on the way up may hold the room: 16 in the sheet and 32 around it would make 48,
    // just enough.
    room += Number(StyleSheet.flatten(view.props.style)?.paddingBottom ?? 0);
  }
  expect(room).toBeGreaterThanOrEqual(bar);
});
