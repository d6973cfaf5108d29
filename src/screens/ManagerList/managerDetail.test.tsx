import { screen } from '@testing-library/react-native';
import { Meteor } from '~/server/meteor';
import { openScreen } from '~/testing/openScreen';

const manager = 'manager@brightlane.test';

test('a page opens of somebody whom no list has loaded, and says so when there is nobody', async () => {
  await openScreen('managerList.detail', { userId: 'gone' }, manager);
  expect(await screen.findByRole('heading', { name: 'Not found' })).toBeOnTheScreen();

  const { _id: userId } = Meteor.user;
  await screen.unmount();
  await openScreen('managerList.detail', { userId }, 'assistant@brightlane.test');
  expect(await screen.findByRole('heading', { name: 'Marion Keller' })).toBeOnTheScreen();
  expect(await screen.findByText(manager)).toBeOnTheScreen();
});
