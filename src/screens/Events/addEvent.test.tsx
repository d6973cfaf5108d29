import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { getSelectedCondoId } from '~/core/buildings';
import { openAlert } from '~/platform/alerts';
import { Meteor } from '~/server/meteor';
import { createActuPost } from '~/server/newsService';
import { openScreen } from '~/testing/openScreen';
import { readEvent } from './eventRecord';
import { getStartValues } from './eventValues';

jest.mock('~/platform/alerts', () => ({ openAlert: jest.fn() }));

test('an event that never arrived isn’t taken for an earlier one of the same name', async () => {
  jest.spyOn(console, 'warn').mockReturnValue();
  const selectedDay = '2099-03-02';
  await openScreen('events.addAndEdit', { selectedDay }, 'manager@brightlane.test');
  const condoId = getSelectedCondoId() ?? '';
  const opening = { userId: Meteor.userId ?? '', condoId, selectedDay };
  const choir = readEvent({ ...getStartValues(undefined, opening), title: 'Choir', description: 'Sing' }, []);
  await act(() => createActuPost({ ...choir, condoId, condoIds: [condoId] }));

  await fireEvent.changeText(await screen.findByLabelText('Title'), 'Choir');
  await fireEvent.press(screen.getByRole('button', { name: /^Description/ }));
  await fireEvent.changeText(await screen.findByTestId('description-screen-textbox'), 'Everybody can sing');
  await fireEvent.press(screen.getAllByTestId('done-button-id').at(-1) as never);
  const call = Meteor.call.bind(Meteor);
  const losing = jest.spyOn(Meteor, 'call').mockImplementation(async (name, ...given) => {
    if (name === 'module-actu-create-post') throw new Error('Disconnected');
    return call(name, ...given);
  });
  await fireEvent.press(await screen.findByTestId('post-button-id'));
  const alert = expect.objectContaining({ title: 'The event could not be saved' });
  await waitFor(() => expect(openAlert).toHaveBeenCalledWith(alert));
  losing.mockRestore();
});
