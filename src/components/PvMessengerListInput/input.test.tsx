import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import { Meteor } from '~/server/meteor';
import { type MessageInputHandle, PvMessengerListInput } from '.';

const call = jest.spyOn(Meteor, 'call').mockResolvedValue(undefined);
jest.spyOn(Meteor, 'userId', 'get').mockReturnValue('olivia');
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

test('a press takes what is there; what follows at once is neither sent with it nor by a further press', async () => {
  const onSubmit = jest.fn();
  await render(<PvMessengerListInput onSubmit={onSubmit} />);
  await type('Alpha');
  await send();
  await pass(50);
  await type('Bet');
  await send();
  await pass(200);
  expect(onSubmit.mock.calls).toEqual([['Alpha', [], []]]);
  await send();
  expect(onSubmit.mock.calls.slice(1)).toEqual([['Bet', [], []]]);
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
  await pass(50);
  await type('And');
  await pass(100);
  expect(field().props.value).toBe('Hello\nAnd');
});

/** An owner that answers when it is told to. */
const openThread = async () => {
  const answers = new Map<string, (answer: unknown) => void>();
  const onSubmit = jest.fn((text: string) => new Promise((resolve) => answers.set(text, resolve)));
  await render(<PvMessengerListInput onSubmit={onSubmit} />);
  const answer = (text: string, value: unknown) => act(async () => answers.get(text)?.(value));
  return {
    sent: () => onSubmit.mock.calls.map(([text]) => text),
    write: async (text: string) => {
      await type(text);
      await send();
      await pass(200);
    },
    confirm: (text: string) => answer(text, true),
    /** Gives what makes it turn up. */
    lose: async (text: string) => {
      const arrival = Promise.withResolvers<void>();
      await answer(text, (isAwaited: () => boolean) => arrival.promise.then(isAwaited));
      return () => act(async () => arrival.resolve());
    },
  };
};

test.each([
  ['what was typed below it', 'OK\nNext thought', 'Next thought'],
  ['all that the user has made of it', 'OK, at four', 'OK, at four'],
  ['nothing, if it stands alone', 'OK', ''],
])('a lost message that turns out to be there leaves %s in the input', async (_what, typed, left) => {
  const { write, lose } = await openThread();
  await write('OK');
  const arrive = await lose('OK');
  expect(field().props.value).toBe('OK');
  await type(typed);
  await arrive();
  expect(field().props.value).toBe(left);
});

test('lost messages come back in their order, and are sent again one by one, since they may be there', async () => {
  const { sent, write, lose, confirm } = await openThread();
  await write('One');
  await write('Two');
  await lose('Two');
  await lose('One');
  expect(field().props.value).toBe('One\nTwo');
  await write('One\nTwo\nThree');
  await confirm('One');
  const arrive = await lose('Two');
  expect(sent()).toEqual(['One', 'Two', 'One', 'Two']);
  expect(field().props.value).toBe('Two\nThree');
  await arrive();
  await send();
  expect(sent().slice(4)).toEqual(['Three']);
});

test.each([
  ['is there, it is not written again', true, ''],
  ['isn’t, it stands in the input', false, 'OK'],
])('once it is known that a message whose writer had left %s', async (_what, isFound, text) => {
  const [answer, search] = [Promise.withResolvers<unknown>(), Promise.withResolvers<boolean>()];
  const input = <PvMessengerListInput thread="pair" onSubmit={() => answer.promise} />;
  const { unmount } = await render(input);
  await type('OK');
  await send();
  await unmount();
  await act(async () => answer.resolve(() => search.promise));
  await render(input);
  expect(field().props.value).toBe('');
  await act(async () => search.resolve(isFound));
  expect(field().props.value).toBe(text);
});

test('a note that fails while its writer writes an answer is kept for the next note', async () => {
  const sending = Promise.withResolvers<boolean>();
  const ticket = { thread: 'ticket', onSubmit: () => sending.promise };
  const { rerender } = await render(<PvMessengerListInput {...ticket} kind="note" />);
  await type('He never pays');
  await send();
  await rerender(<PvMessengerListInput {...ticket} kind="answer" />);
  await act(() => sending.resolve(false));
  expect(field().props.value).toBe('');
  await rerender(<PvMessengerListInput {...ticket} kind="note" />);
  expect(field().props.value).toBe('He never pays');
});

test('an edit leaves alone what was written before, and what comes back meanwhile', async () => {
  const input = createRef<MessageInputHandle>();
  const sending = Promise.withResolvers<boolean>();
  const onSubmit = jest.fn((_text: string): unknown => true).mockReturnValueOnce(sending.promise);
  await render(<PvMessengerListInput ref={input} isSelected onSubmit={onSubmit} />);
  await type('Lost');
  await send();
  await pass(200);
  await type('Typed');
  await act(() => input.current?.setText('Old'));
  await act(() => sending.resolve(false));
  expect(field().props.value).toBe('Old');
  await type('New');
  await send();
  expect(onSubmit.mock.lastCall?.[0]).toBe('New');
  expect(field().props.value).toBe('Lost\nTyped');
});

test('an edit that fails while its writer edits another message doesn’t get into that one', async () => {
  const input = createRef<MessageInputHandle>();
  const sending = Promise.withResolvers<boolean>();
  const thread = { ref: input, thread: 'edits', isSelected: true, onSubmit: () => sending.promise };
  const { rerender } = await render(<PvMessengerListInput {...thread} kind="first" />);
  const edit = async (kind: string, text: string) => {
    await act(() => input.current?.setText(text));
    await rerender(<PvMessengerListInput {...thread} kind={kind} />);
  };
  await edit('first', 'Tea');
  await type('Tea?');
  await send();
  await edit('second', 'Cake');
  await act(() => sending.resolve(false));
  expect(field().props.value).toBe('Cake');
  await edit('first', 'Tea');
  expect(field().props.value).toBe('Tea?');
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
