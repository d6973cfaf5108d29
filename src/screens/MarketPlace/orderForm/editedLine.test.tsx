import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Meteor } from '~/server/meteor';
import { openScreen } from '~/testing/openScreen';
import { noMeans } from './orderAmounts';
import { emptyDraft, writeRequest } from './orderRules';
import { saveItemToBasket } from './orderService';

test('an edited line keeps the credits that were chosen for it, though nobody knows them yet', async () => {
  await openScreen('marketPlace.index');
  await screen.findByText('Honey from our roof');
  const service = Meteor.collection('marketServices').findOne({ title: 'Honey from our roof' });
  if (!service) throw new Error('There is no honey');
  const request = writeRequest(service, emptyDraft, { choice: { ...noMeans, persoCredits: true } }, []);
  const reservationId = (await act(() => saveItemToBasket(service.condoId, service._id, request, null))) ?? '';

  const unanswered = ['get-occupant-credits-for-resource', 'saveItemToBasket'];
  const send = Meteor.call.bind(Meteor);
  const call = jest
    .spyOn(Meteor, 'call')
    .mockImplementation((method, ...args) =>
      unanswered.includes(method) ? new Promise(() => {}) : send(method, ...args),
    );
  await openScreen('marketPlace.serviceDetails', { serviceId: service._id, reservationId });
  await fireEvent.press(await screen.findByRole('button', { name: 'Save' }));
  const saved = expect.objectContaining({ usePersoCredits: true });
  await waitFor(() =>
    expect(call).toHaveBeenCalledWith('saveItemToBasket', service._id, service.condoId, saved, reservationId, false),
  );
});
