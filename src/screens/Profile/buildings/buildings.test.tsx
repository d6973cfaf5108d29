import { act, fireEvent, screen } from '@testing-library/react-native';
import { changeToCondo, getSelectedCondoId } from '~/core/buildings';
import { Meteor } from '~/server/meteor';
import { openScreen } from '~/testing/openScreen';

const manager = 'manager@brightlane.test';
const press = async (name: string) => fireEvent.press(await screen.findByRole('button', { name }));

/** Somebody who lives in the building, as other features know them. */
const openNeighbour = async (condoName: string, properties: object = {}) => {
  await openScreen('profile.buildingList', {}, manager);
  const condoId = Object.values(Meteor.rawCollection('condos')).find(({ name }) => name === condoName)?._id ?? '';
  await act(() => Meteor.subscribe('user-profile').wait());
  const isHere = ({ condos = [] }: { condos?: { condoId: string }[] }) =>
    condos.some((home) => home.condoId === condoId);
  const residentInfo = Meteor.collection('residents').find().fetch().find(isHere);
  const user = {
    _id: residentInfo?.userId ?? '',
    role: 'occupant' as const,
    profile: { firstname: 'Ada', lastname: 'Voss' },
  };
  const condo = { _id: condoId, condoName };
  await openScreen('profile.condoDetail', { user, condoId, condo, residentInfo, ...properties }, manager);
  return condoId;
};

test('a manager changes what another building than the selected one knows of an occupant', async () => {
  const condoId = await openNeighbour('Canal Yard');
  changeToCondo(Object.keys(Meteor.rawCollection('condos')).find((id) => id !== condoId) ?? null);
  await press('Edit');
  await fireEvent.changeText(await screen.findByLabelText('Office'), 'Beside the lift');
  await fireEvent.press(await screen.findByText('Save'));
  expect(await screen.findByText('Beside the lift')).toBeOnTheScreen();
  expect(getSelectedCondoId()).toBe(condoId);
});

test('who may remove the occupant is asked first; a refusal is told and the screen stays', async () => {
  const removeFromCondo = jest.fn(async (onGone) => onGone()).mockRejectedValueOnce(new Error('No'));
  const onClose = jest.fn();
  await openNeighbour('Canal Yard', { canRemoveFromCondo: true, removeFromCondo, onClose });
  await press('Remove from the building');
  await press('Cancel');
  expect(removeFromCondo).not.toHaveBeenCalled();

  await press('Remove from the building');
  expect(await screen.findByText(/Ada Voss from the building Canal Yard/)).toBeOnTheScreen();
  await press('Delete');
  expect(await screen.findByText('An error has occurred')).toBeOnTheScreen();
  expect(onClose).not.toHaveBeenCalled();

  await press('Remove from the building');
  await press('Delete');
  expect(onClose).toHaveBeenCalledTimes(1);
  // The first one may turn out to have been done after all.
  await removeFromCondo.mock.calls[0]?.[0]();
  expect(onClose).toHaveBeenCalledTimes(2);
});
