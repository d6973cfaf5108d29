import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { changeToCondo } from '~/core/buildings';
import { dayStringAddMonth, getBuildingDay } from '~/core/dates';
import { GetVmSettingsDocument } from '~/graphql';
import { showModal } from '~/navigation/operations';
import { ApolloClient } from '~/server/graphql';
import { Meteor } from '~/server/meteor';
import { openScreen } from '~/testing/openScreen';
import { changeVisit, readVisit } from '../visitService';
import { createVisitPlanner } from './visitSaving';

test('a number that others have added stays, although the form shows a dialling code in its place', async () => {
  await openScreen('profile.interests', {}, 'manager@brightlane.test');
  const condoId = Meteor.collection('condos').findOne({ name: 'Quai Lumière' })?._id ?? '';
  await act(() => void changeToCondo(condoId));
  const { data } = await ApolloClient.Client.query({ query: GetVmSettingsDocument, variables: { condoId } });
  const findField = (name: string) =>
    data?.getVmSettings?.visitsFields?.find((field) => field.name === name)?._id ?? '';
  const [reason, driver] = [findField('Motif de la visite'), findField('Téléphone du chauffeur')];

  const day = dayStringAddMonth(getBuildingDay());
  const plan = { day, arrivalTime: '09:00', departureTime: '11:00', possibleHostId: null };
  const answers = [{ fieldId: reason, value: 'Piano' }];
  const person = { firstName: 'Otto', lastName: 'Vane', email: 'otto@visitors.test' };
  const visitor = { fields: Object.entries(person).map(([fieldId, value]) => ({ fieldId, value })) };
  const view = await createVisitPlanner()({ condoId, config: { ...plan, fields: answers }, visitor });
  const passProps = { visitView: { ...view, key: view._id, date: day }, onDone: () => undefined };
  await act(() => showModal({ screen: 'visitorManagement.visitForm', passProps }));
  await fireEvent.changeText(await screen.findByLabelText(/^Motif de la visite/), 'Organ');

  const fields = [...answers, { fieldId: driver, value: '33~612345678' }];
  await changeVisit({ visitViewId: view._id, config: { ...plan, fields }, target: 'single' });
  await fireEvent.press(await screen.findByRole('button', { name: 'Save' }));
  await waitFor(() => expect(screen.queryByLabelText(/^Motif de la visite/)).toBeNull());
  const { visit } = (await readVisit(condoId, view._id, 'no-cache')) ?? {};
  const read = (id: string) => visit?.fields?.find(({ fieldId }) => fieldId === id)?.value;
  expect([read(reason), read(driver)]).toEqual(['Organ', '33~612345678']);
});
