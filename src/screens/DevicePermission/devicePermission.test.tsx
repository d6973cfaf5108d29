import { fireEvent, render, screen } from '@testing-library/react-native';
import { type Navigator, provideNavigator } from '~/navigation/operations';
import { explainAndRequest } from '.';
import PermissionRequestScreen from './PermissionRequestScreen';

jest.mock('~/core/buildings', () => ({ useCondoColors: () => ({ primary: '#0c6c64' }) }));

const explanation = { description: 'For Bright Lane to open doors', options: [{ text: 'Doors', icon: 'badgeWhite' }] };
const request = jest.fn(async () => 'granted');

/** Opens the explanation as the application does, and gives what its caller gets. */
const open = () =>
  new Promise<{ answer: Promise<string | undefined> }>((resolve) => {
    const navigator: Partial<Navigator> = {
      async pushScreen({ passProps }) {
        await render(<PermissionRequestScreen {...passProps} />);
        resolve({ answer });
        return true;
      },
      popScreen: async () => true,
    };
    provideNavigator(navigator as Navigator);
    const answer = explainAndRequest(explanation, request);
  });

beforeEach(() => jest.clearAllMocks());

test('the phone asks once the user has read what for', async () => {
  const { answer } = await open();
  expect(screen.getByText('Doors')).toBeTruthy();
  expect(request).not.toHaveBeenCalled();
  await fireEvent.press(screen.getByRole('button', { name: 'Next' }));
  await expect(answer).resolves.toBe('granted');
});

test('nobody waits for an explanation that could not be opened', async () => {
  provideNavigator({ pushScreen: async () => false } as Partial<Navigator> as Navigator);
  await expect(explainAndRequest(explanation, request)).resolves.toBeUndefined();
});

test('who goes back is not asked, and nobody waits for an answer', async () => {
  const { answer } = await open();
  await screen.unmount();
  await expect(answer).resolves.toBeUndefined();
  expect(request).not.toHaveBeenCalled();
});
