import { render, screen } from '@testing-library/react-native';
import { BorderedInput } from './BorderedInput';

jest.mock('react-native/Libraries/Components/TextInput/TextInput', () =>
  jest.requireActual('react-native/Libraries/Components/TextInput/TextInput'),
);

test('a field that begins with one line may grow on a phone, where lines are the most that it shows', async () => {
  await render(<BorderedInput multiline rows={1} aria-label="Message" />);
  expect(screen.getByLabelText('Message').props.numberOfLines).toBeUndefined();
  await render(<BorderedInput multiline numberOfLines={6} aria-label="Message" />);
  expect(screen.getByLabelText('Message').props.numberOfLines).toBe(6);
});
