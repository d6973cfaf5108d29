import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import { showToast, type ToastHandle } from '../alerts';
import { PvToast, PvToastProvider } from '.';

const toast = createRef<ToastHandle>();
const show = (text: string) => act(() => showToast({ text, type: 'success' }));
const pass = (time: number) => act(() => jest.advanceTimersByTime(time));
const lay = (height = 40) => fireEvent(screen.getByTestId('toast'), 'layout', { nativeEvent: { layout: { height } } });

beforeEach(async () => {
  jest.useFakeTimers();
  await render(
    <PvToastProvider toastRef={toast}>
      <PvToast ref={toast} />
    </PvToastProvider>,
  );
});

test('a toast asked for before the banner has its place waits for it, then shows for its time', async () => {
  await show('Booked');
  await pass(10_000);
  await lay();
  await pass(3900);
  expect(screen.getByText('Booked')).toBeOnTheScreen();
  await pass(700);
  expect(screen.queryByText('Booked')).toBeNull();
});

test('a second toast takes the place of the first and has its full time', async () => {
  await show('First');
  await lay();
  await pass(3000);
  await show('Second');
  expect(screen.queryByText('First')).toBeNull();
  await pass(3900);
  expect(screen.getByText('Second')).toBeOnTheScreen();
  await pass(500);
  expect(screen.queryByText('Second')).toBeNull();
});

test('a toast that is asked for as the former one leaves is shown', async () => {
  await show('First');
  await lay();
  await pass(3900);
  await act(() => {
    showToast({ text: 'Second', type: 'success' });
    jest.advanceTimersByTime(900); // before the page is drawn anew
  });
  expect(screen.getByText('Second')).toBeOnTheScreen();
});

test('a toast that was read before another screen covered it does not come back with its screen', async () => {
  await show('Status updated');
  await lay();
  await pass(2000);
  await lay(0);
  await pass(30_000);
  await lay();
  await pass(300);
  expect(screen.queryByText('Status updated')).toBeNull();
  expect(screen.getByTestId('toast')).toHaveStyle({ opacity: 0 });
});
