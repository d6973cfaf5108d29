import { ApolloProvider } from '@apollo/client/react';
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { useState } from 'react';
import { openApplication } from '~/testing/openApplication';
import { BottomSelectUsers } from './BottomSelectUsers';

let application: Awaited<ReturnType<typeof openApplication>>;
let condoId = '';
beforeAll(async () => {
  application = await openApplication();
  const { Meteor, signIn } = application;
  await signIn('manager@brightlane.test');
  await Meteor.subscribe('default').wait();
  condoId = Meteor.collection('condos').findOne({ name: 'Brightlane House' })?._id ?? '';
});
afterAll(() => application.close());

const onChange = jest.fn();
beforeEach(() => onChange.mockClear());

const Field = ({ isMultiple }: { isMultiple: boolean }) => {
  const [value, setValue] = useState<string[]>([]);
  const change = (ids: string[]) => {
    onChange(ids);
    setValue(ids);
  };
  return (
    <BottomSelectUsers
      modalTitle="People"
      placeholder="Nobody"
      allowAll={isMultiple}
      filterCriteria={{ role: 'manager' }}
      {...{ condoId, isMultiple, value }}
      onChange={change}
    />
  );
};
const open = async (isMultiple: boolean) => {
  await render(
    <ApolloProvider client={application.ApolloClient.Client}>
      <Field isMultiple={isMultiple} />
    </ApolloProvider>,
  );
  await fireEvent.press(screen.getByRole('button', { name: /^People/ }));
};
const press = async (name: string | RegExp) => fireEvent.press(await screen.findByRole('checkbox', { name }));
/** After the initials in its avatar. */
const everybody = /All users$/;
const waitUntilClosed = () => waitFor(() => expect(screen.queryByRole('checkbox')).toBeNull());

test('who is pressed in the choice of one is chosen at once, and nobody when pressed again', async () => {
  await open(false);
  await press('Marion Keller');
  await waitUntilClosed();
  expect(onChange.mock.calls).toEqual([[[expect.any(String)]]]);
  await fireEvent.press(screen.getByRole('button', { name: 'People Marion' }));
  await press('Marion Keller');
  await waitUntilClosed();
  expect(onChange).toHaveBeenLastCalledWith([]);
  expect(screen.getByText('Nobody')).toBeTruthy();
});

test('several are chosen when they are applied, and in place of everybody', async () => {
  await open(true);
  await press(everybody);
  await fireEvent.press(screen.getByRole('button', { name: 'Close' }));
  await waitUntilClosed();
  expect(onChange).not.toHaveBeenCalled();
  await fireEvent.press(screen.getByRole('button', { name: /^People/ }));
  await press(everybody);
  await press('Marion Keller');
  expect(screen.getByRole('checkbox', { name: everybody })).not.toBeChecked();
  await press('Beatriz Almeida');
  await fireEvent.press(screen.getByRole('button', { name: 'Apply' }));
  await waitUntilClosed();
  expect(onChange.mock.calls).toEqual([[[expect.any(String), expect.any(String)]]]);
});
