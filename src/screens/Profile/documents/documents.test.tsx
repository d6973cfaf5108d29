import { act, screen } from '@testing-library/react-native';
import { Condo } from '~/core/buildings';
import { Meteor } from '~/server/meteor';
import { openScreen } from '~/testing/openScreen';

const manager = 'manager@brightlane.test';

test('a manager reads what was filed for an occupant', async () => {
  await openScreen('profile.buildingList', {}, manager);
  await act(() => Meteor.subscribe('user-profile').wait());
  const livesInLyon = ({ condos = [] }: { condos?: { condoId: string }[] }) =>
    condos.some(({ condoId }) => Condo.get(condoId).name === 'Quai Lumière');
  const occupant = Meteor.collection('residents').find().fetch().find(livesInLyon);

  await openScreen('profile.document', { user: { _id: occupant?.userId } }, manager);
  expect(await screen.findByText('Bail')).toBeOnTheScreen();
});
