import { fireEvent, render, screen } from '@testing-library/react-native';
import { BottomSelectInput, type BottomSelectInputProps } from '.';
import { getShownOptions } from './selection';

const options = ['École', 'Eclipse', 'Zinc'].map((label) => ({ label, value: label }));

test.each([
  ['ecole', [], ['École']],
  ['EC', ['Eclipse'], ['Eclipse', 'École']],
  ['', ['Zinc'], ['Zinc', 'École', 'Eclipse']],
])('searching %p with %p first lists %p', (typed, first, labels) => {
  expect(getShownOptions(options, { typed, first }).map(({ label }) => label)).toEqual(labels);
});

test('what is chosen in the sheet stays while the form is drawn again, and follows a value that changes', async () => {
  const onChange = jest.fn();
  const draw = (value: string[]) => {
    const props: BottomSelectInputProps = { isMultiple: true, modalTitle: 'Rooms', options, value, onChange };
    return <BottomSelectInput {...props} />;
  };
  const { rerender } = await render(draw(['Zinc']));
  await fireEvent.press(screen.getByText('Rooms'));
  await fireEvent.press(screen.getByRole('checkbox', { name: 'École' }));
  await rerender(draw(['Zinc']));
  expect(screen.getByRole('checkbox', { name: 'École' })).toBeChecked();
  await rerender(draw(['Eclipse']));
  expect(screen.getByRole('checkbox', { name: 'École' })).not.toBeChecked();
  await fireEvent.press(screen.getByText('Apply'));
  expect(onChange).toHaveBeenCalledWith(['Eclipse']);
});
