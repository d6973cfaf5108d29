import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { changeToCondo } from '~/core/buildings';
import { createDovraDate, dayStringAddMonth, getBuildingDay } from '~/core/dates';
import { GetVmSettingsDocument } from '~/graphql';
import { showModal } from '~/navigation/operations';
import { ApolloClient } from '~/server/graphql';
import { Meteor } from '~/server/meteor';
import { openScreen } from '~/testing/openScreen';
import { changeVisit, readVisit } from '../visitService';
import { createVisitPlanner } from './visitSaving';

const openBuilding = async () => {
  await openScreen('profile.interests', {}, 'manager@brightlane.test');
  const condoId = Meteor.collection('condos').findOne({ name: 'Quai Lumière' })?._id ?? '';
  await act(() => void changeToCondo(condoId));
  return condoId;
};
const describeVisitor = (firstName: string) => {
  const person = { firstName, lastName: 'Vane', email: `${firstName}@visitors.test` };
  return { fields: Object.entries(person).map(([fieldId, value]) => ({ fieldId, value })) };
};

test('a number that others have added stays, although the form shows a dialling code in its place', async () => {
  const condoId = await openBuilding();
  const { data } = await ApolloClient.Client.query({ query: GetVmSettingsDocument, variables: { condoId } });
  const findField = (name: string) =>
    data?.getVmSettings?.visitsFields?.find((field) => field.name === name)?._id ?? '';
  const [reason, driver] = [findField('Motif de la visite'), findField('Téléphone du chauffeur')];

  const day = dayStringAddMonth(getBuildingDay());
  const plan = { day, arrivalTime: '09:00', departureTime: '11:00', possibleHostId: null };
  const answers = [{ fieldId: reason, value: 'Piano' }];
  const view = await createVisitPlanner()({
    condoId,
    config: { ...plan, fields: answers },
    visitor: describeVisitor('Otto'),
  });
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

test('hours that others have changed stay, although the form has moved on those that had passed', async () => {
  const condoId = await openBuilding();
  const day = dayStringAddMonth(getBuildingDay());
  const plan = { day, possibleHostId: null, fields: [] };
  const config = { ...plan, arrivalTime: '09:15', departureTime: '10:00' };
  const view = await createVisitPlanner()({ condoId, config, visitor: describeVisitor('Ida') });
  jest.setSystemTime(createDovraDate(day, '10:00').toDate());
  const passProps = { visitView: { ...view, key: view._id, date: day }, onDone: () => undefined };
  await act(() => showModal({ screen: 'visitorManagement.visitForm', passProps }));
  await fireEvent.changeText(await screen.findByLabelText(/^Motif de la visite/), 'Organ');

  const theirs = { ...plan, arrivalTime: '16:00', departureTime: '17:00' };
  await changeVisit({ visitViewId: view._id, config: theirs, target: 'single' });
  await fireEvent.press(await screen.findByRole('button', { name: 'Save' }));
  await waitFor(() => expect(screen.queryByLabelText(/^Motif de la visite/)).toBeNull());
  const { visit } = (await readVisit(condoId, view._id, 'no-cache')) ?? {};
  expect([visit?.fields?.[0]?.value, visit?.startTime, visit?.endTime]).toEqual(['Organ', '16:00', '17:00']);
});
