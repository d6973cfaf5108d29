import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import { Meteor } from '~/server/meteor';
import { type MessageInputHandle, PvMessengerListInput } from '.';

const call = jest.spyOn(Meteor, 'call').mockResolvedValue(undefined);
jest.spyOn(console, 'warn').mockReturnValue();
const field = () => screen.getByPlaceholderText('Write a message');
const type = (text: string) => fireEvent.changeText(field(), text);
const send = () => fireEvent.press(screen.getByLabelText('Send'));
const pass = (time: number) => act(() => jest.advanceTimersByTimeAsync(time));
const isSendable = () => !screen.getByLabelText('Send').props.accessibilityState?.disabled;

beforeEach(() => {
  jest.useFakeTimers();
  call.mockClear();
});

test('a burst of presses sends once, and what is typed meanwhile stays', async () => {
  const sending = Promise.withResolvers<void>();
  const onSubmit = jest.fn(() => sending.promise);
  await render(<PvMessengerListInput onSubmit={onSubmit} />);
  await type(' Hello ');
  for (let presses = 0; presses < 3; presses++) await send();
  await pass(200);
  expect(onSubmit.mock.calls).toEqual([['Hello', [], []]]);
  expect(field().props.value).toBe('');
  await type('And');
  await act(() => sending.resolve());
  expect(field().props.value).toBe('And');
});

test.each([
  ['refused', () => Promise.reject(new Error('Not sent'))],
  ['answered with false', async () => false],
])('a message that is %s comes back before what was typed since', async (_how, onSubmit) => {
  await render(
    <PvMessengerListInput onSubmit={() => new Promise((resolve) => setTimeout(resolve, 100)).then(onSubmit)} />,
  );
  await type('Hello');
  await send();
  await pass(200);
  await type('And');
  await pass(100);
  expect(field().props.value).toBe('Hello\nAnd');
});

test('an edited message can be sent once something has changed', async () => {
  const input = createRef<MessageInputHandle>();
  await render(<PvMessengerListInput ref={input} isSelected />);
  expect(isSendable()).toBe(false);
  await act(() => {
    input.current?.setText('Hello');
    input.current?.setFiles([{ fileId: 'a', mime: 'image/png', name: 'a.png' }]);
  });
  expect(isSendable()).toBe(false);
  await fireEvent.press(screen.getByLabelText('Delete'));
  expect(isSendable()).toBe(true);
  await fireEvent.press(screen.getByText('Cancel'));
  await type('Hello');
  expect(isSendable()).toBe(true);
});

test('the others are told once that the user writes, and that it is over', async () => {
  const { unmount } = await render(<PvMessengerListInput trackTyping="c1" />);
  for (const text of ['H', 'He', 'Hel']) {
    await type(text);
    await pass(4000);
  }
  expect(call.mock.calls).toEqual([['userIsTyping', 'c1']]);
  await pass(1000);
  expect(call.mock.calls.slice(1)).toEqual([['userIsNotTyping']]);
  await type('Hell');
  await unmount();
  expect(call.mock.calls.slice(2)).toEqual([['userIsTyping', 'c1'], ['userIsNotTyping']]);
});
