/*
 * Renders the app and expects a header with its name.
 */
import { render, screen } from '@testing-library/react-native';
import { App } from './App';

test('shows its name', async () => {
  await render(<App />);
  expect(screen.getByRole('header', { name: 'Dovra' })).toBeTruthy();
});
