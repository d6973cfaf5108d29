/*
 * Drives the alert through its ref, as a screen would, and checks what the user sees and which
 * callbacks run. The main rule under test is that `onLeave` is called when an alert is closed or
 * replaced without an answer, but not when one of its buttons was pressed. The last test covers
 * the pause while a linked page is open.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import { Text } from 'react-native';
import { publishReturn } from '~/navigation/operations';
import type { AlertHandle, AlertRecord } from '../alerts';
import { PvAlert } from '.';

const alert = createRef<AlertHandle>();
const onLeave = jest.fn();
/**
 * "Leave" has to wait for the tick, "Ask" does not because it is a cancel button. The closing row
 * comes on top of these two, since `noCloseButton` is not set.
 */
const question: AlertRecord = {
  defaultProps: {
    title: 'Leave?',
    radioButton: { title: 'I am sure', disableButtons: true },
    buttons: [
      { title: 'Leave', onPress: onLeave },
      { title: 'Ask', isCancel: true },
    ],
  },
};
const button = (name: string) => screen.getByRole('button', { name });

test('buttons wait for the tick, and a new showing starts without it', async () => {
  await render(<PvAlert ref={alert} />);
  await act(() => alert.current?.show(question));
  expect(button('Leave')).toBeDisabled();
  expect(button('Ask')).toBeEnabled();

  await fireEvent.press(screen.getByRole('checkbox', { name: 'I am sure' }));
  await fireEvent.press(button('Leave'));
  expect(onLeave).toHaveBeenCalledTimes(1);
  expect(screen.queryByText('Leave?')).toBeNull();

  // The same record again: the tick of the first showing must not carry over.
  await act(() => alert.current?.show(question));
  expect(button('Leave')).toBeDisabled();
});

test('what `show` gives is shown whatever the own body, and whoever waits hears that it was left', async () => {
  const onClosed = jest.fn();
  await render(<PvAlert ref={alert} renderBody={() => <Text>Own body</Text>} />);
  await act(() => alert.current?.show({ ...question, onLeave: onClosed }));
  expect(screen.queryByText('Own body')).toBeNull();
  // "Ask" has no action of its own, yet pressing it counts as an answer, so `onLeave` stays
  // silent.
  await fireEvent.press(button('Ask'));
  expect(onClosed).not.toHaveBeenCalled();
  await act(() => alert.current?.show({ ...question, onLeave: onClosed }));
  // The closing row, whose default text is the translated cancel, leaves without an answer.
  await fireEvent.press(button('Cancel'));
  expect(onClosed).toHaveBeenCalledTimes(1);
});

test('a button may show the next question, and has answered this one', async () => {
  const onClosed = jest.fn();
  const onNextClosed = jest.fn();
  // Runs inside the press on "Go on", before the alert is drawn as hidden.
  const askNext = () => alert.current?.show({ defaultProps: { title: 'And now?' }, onLeave: onNextClosed });
  const buttons = [{ title: 'Go on', onPress: askNext }];
  await render(<PvAlert ref={alert} />);
  await act(() => alert.current?.show({ defaultProps: { title: 'First', buttons }, onLeave: onClosed }));
  await fireEvent.press(button('Go on'));
  expect(screen.getByText('And now?')).toBeVisible();
  // The first question was answered by its button, although another took its place at once.
  expect(onClosed).not.toHaveBeenCalled();
  // Nobody has answered "And now?", so replacing it counts as leaving it.
  await act(() => alert.current?.show({ defaultProps: { title: 'Last' } }));
  expect(onNextClosed).toHaveBeenCalledTimes(1);
});

test('a link opens its page in place of the notice, which is back once that closes', async () => {
  const openPage = jest.fn();
  const links = { link: 'here', onPress: openPage };
  await render(<PvAlert ref={alert} />);
  await act(() => alert.current?.show({ defaultProps: { title: 'New terms', subtitle: 'Read them here', links } }));
  await fireEvent.press(screen.getByText('here'));
  // The page was opened once, and the notice is gone meanwhile.
  expect([openPage.mock.calls.length, screen.queryByText('New terms')]).toEqual([1, null]);
  // Stands for the return from the linked page; the notice comes back without another `show`.
  await act(() => publishReturn('home'));
  expect(screen.getByText('New terms')).toBeVisible();
});
