import { fireEvent, screen } from '@testing-library/react-native';
import { openScreen } from '~/testing/openScreen';

test.each([
  ['occupant@brightlane.test', 'Grace Njoroge'],
  ['traveller@brightlane.test', 'Éloïse Marchand'],
])('%s chooses whom to write to', async (user, manager) => {
  const onDone = jest.fn();
  await openScreen('modal.managerPicker', { selected: [], onDone }, user);
  await fireEvent.press(await screen.findByText(manager));
  await fireEvent.press(screen.getByRole('button', { name: 'Done' }));
  expect(onDone).toHaveBeenCalledWith([expect.any(String)]);
  expect(screen.queryByText(manager)).toBeNull();
});
