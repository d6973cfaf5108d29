import { fireEvent, render, screen } from '@testing-library/react-native';
import { PvPicker } from '.';

jest.mock('~/platform/wheel', () => ({ Wheel: 'Wheel' }));

const floors = (...names: string[]) => names.map((name) => ({ id: name, label: `Floor ${name}` }));

test('the label follows the value when the options change, and the first entry takes the choice back', async () => {
  const onValueChange = jest.fn();
  const props = { title: 'Floor', selected: '2', onValueChange };
  const { rerender } = await render(<PvPicker {...props} options={floors('1', '2')} />);
  expect(screen.getByText('Floor 2')).toBeOnTheScreen();
  await rerender(<PvPicker {...props} options={floors('2', '3')} />);
  expect(screen.getByText('Floor 2')).toBeOnTheScreen();

  const wheel = screen.getByLabelText('Floor', { includeHiddenElements: true });
  const turnTo = (index: number) => fireEvent(wheel, 'change', '', index);
  await turnTo(2);
  expect(onValueChange).toHaveBeenLastCalledWith('3', 2);
  await turnTo(0);
  expect(onValueChange).toHaveBeenLastCalledWith();
});
