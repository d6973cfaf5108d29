import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import { PvSearchBar, type SearchBarHandle } from '.';
import { findSuggestions } from './findSuggestions';

const onChangeText = jest.fn();
const pass = (time: number) => act(() => jest.advanceTimersByTime(time));
const type = (text: string) => fireEvent.changeText(screen.getByTestId('search-bar-id'), text);

beforeEach(() => {
  jest.useFakeTimers();
  onChangeText.mockClear();
});

test('the text is told once, without blanks around it, when nobody has typed for a while', async () => {
  await render(<PvSearchBar onChangeText={onChangeText} />);
  for (const text of ['d', 'de', 'desk ']) {
    await type(text);
    await pass(300);
  }
  expect(onChangeText).not.toHaveBeenCalled();
  await pass(100);
  expect(onChangeText.mock.calls).toEqual([['desk']]);
});

test('a search that is reset right after typing stays reset', async () => {
  const { rerender } = await render(<PvSearchBar value="de" onChangeText={onChangeText} />);
  await type('desk');
  await rerender(<PvSearchBar value="" onChangeText={onChangeText} />);
  await pass(400);
  expect(onChangeText).not.toHaveBeenCalled();
});

test('a search that its owner clears before hearing of it is never told', async () => {
  const searchBar = createRef<SearchBarHandle>();
  await render(<PvSearchBar ref={searchBar} value="" onChangeText={onChangeText} />);
  await type('desk');
  await act(() => searchBar.current?.clear());
  await pass(400);
  expect(screen.getByTestId('search-bar-id')).toHaveDisplayValue('');
  expect(onChangeText).not.toHaveBeenCalled();
});

test('the text goes to the handler of the moment when it is told', async () => {
  const { rerender } = await render(<PvSearchBar onChangeText={() => onChangeText('former building')} />);
  await type('desk');
  await rerender(<PvSearchBar onChangeText={onChangeText} />);
  await pass(400);
  expect(onChangeText.mock.calls).toEqual([['desk']]);
});

test('a search bar that goes as it is closed still clears the search', async () => {
  const { unmount } = await render(<PvSearchBar value="desk" onChangeText={onChangeText} onCloseBtn={() => {}} />);
  await fireEvent.press(screen.getByRole('button', { name: /close/i }));
  await unmount();
  expect(onChangeText.mock.calls).toEqual([['']]);
});

test('from outside the field can only be cleared', async () => {
  const { rerender } = await render(<PvSearchBar value="desk" onChangeText={onChangeText} />);
  await rerender(<PvSearchBar value="room" onChangeText={onChangeText} />);
  expect(screen.getByTestId('search-bar-id')).toHaveDisplayValue('desk');
  await rerender(<PvSearchBar value="" onChangeText={onChangeText} />);
  expect(screen.getByTestId('search-bar-id')).toHaveDisplayValue('');
  expect(onChangeText).not.toHaveBeenCalled();
});

test('a chosen suggestion closes the list, whatever else contains it, until something is typed', async () => {
  await render(<PvSearchBar suggestions={['Large lift', 'Lift']} onChangeText={onChangeText} />);
  await type('li');
  await fireEvent.press(screen.getByText('Lift'));
  expect(screen.queryByText('Large lift')).toBeNull();
  await type('li');
  await type('Lift');
  expect(screen.getByText('Large lift')).toBeOnTheScreen();
});

test.each([
  ['residence', ['Résidence Sud', 'residence']],
  ['Résidence Sud', []],
  ['RÉSIDENCE SUD', ['Résidence Sud']],
  ['', []],
])('%p suggests %j', (text, found) => {
  expect(findSuggestions(['Résidence Sud', 'Tower', 'residence', 'residence'], text)).toEqual(found);
});
