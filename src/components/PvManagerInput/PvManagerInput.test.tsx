import { fireEvent, render, screen } from '@testing-library/react-native';
import { PvManagerInput } from '.';
import { getBottomMargin } from './fieldRules';

test('the field bears its label, tells what is wrong, and counts', async () => {
  const { rerender } = await render(<PvManagerInput label="Title" maxLength={64} value="Lost key" />);
  expect(screen.getByLabelText('Title')).toHaveDisplayValue('Lost key');
  expect(screen.getByText(/^56 /)).toBeOnTheScreen();
  await rerender(<PvManagerInput label="Title" maxLength={64} value="Lost key" error="Too short" />);
  const { id } = screen.getByText('Too short').props;
  expect(id).toBeTruthy();
  expect(screen.getByLabelText('Title')).toHaveProp('aria-describedby', id);
});

test('the caller hears of the focus too', async () => {
  const onFocus = jest.fn();
  await render(<PvManagerInput label="Title" onFocus={onFocus} />);
  await fireEvent(screen.getByLabelText('Title'), 'focus', {});
  expect(onFocus).toHaveBeenCalled();
});

test.each([
  [{ marginBottom: 24 }, 9],
  [{ marginBottom: 8 }, 0],
  [[{ marginBottom: 24 }, null], 9],
  [[{ marginBottom: 24 }, { padding: 1 }], 0],
  [undefined, 0],
])('below a container with %j remain %i', (style, margin) => {
  expect(getBottomMargin(style, 15)).toBe(margin);
});
