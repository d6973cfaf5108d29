import { ApolloProvider } from '@apollo/client/react';
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { type ReactElement, useState } from 'react';
import type { RequestCenterLocationInput } from '~/graphql/generated/schema';
import { type Navigator, provideNavigator } from '~/navigation/operations';
import { openApplication } from '~/testing/openApplication';
import RequestCategoryUpdate from '../RequestCategoryUpdate';
import { LocationContainer } from './LocationContainer';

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

const draw = (element: ReactElement) =>
  render(<ApolloProvider client={application.ApolloClient.Client}>{element}</ApolloProvider>);

const findField = async (title: string) => {
  const field = () => screen.getByRole('button', { name: new RegExp(`^${title}`) });
  await waitFor(() => expect(field()).toBeEnabled());
  return field();
};
const choose = async (title: string, option: string) => {
  await fireEvent.press(await findField(title));
  await fireEvent.press(await screen.findByRole('radio', { name: option }));
  await waitFor(() => expect(screen.queryByRole('radio', { name: option })).toBeNull());
};

const demanded = { active: true, required: true };
const [buildingId, floorId, spaceId] = Array.from({ length: 3 }, () => expect.any(String));

const Details = ({ save }: { save: (change: object) => void }) => {
  const [location, setLocation] = useState<RequestCenterLocationInput>({});
  return (
    <LocationContainer
      isEditionMode
      canManage
      condoId={condoId}
      location={location}
      locationCategory={demanded}
      updateForm={(change) => change.location && setLocation(change.location)}
      updateField={save}
    />
  );
};

test('a demanded place is saved once it has a floor, which an only floor is at once', async () => {
  const save = jest.fn();
  await draw(<Details save={save} />);
  await choose('Sub-building', 'East wing');
  await choose('Floor', '1 - First floor');
  await choose('Exact location', 'Kitchen');
  expect(save.mock.calls).toEqual([
    [{ location: { buildingId, floorId, spaceId: null } }],
    [{ location: { buildingId, floorId, spaceId } }],
  ]);
  await choose('Sub-building', 'Boathouse');
  await findField('Exact location');
  expect(save).toHaveBeenCalledTimes(3);
  expect(save).toHaveBeenLastCalledWith({ location: { buildingId, floorId } });
});

test('a sub-building without floors is saved by itself', async () => {
  const { fetch } = globalThis;
  const withoutFloors: typeof fetch = async (address, options) =>
    `${options?.body}`.includes('"getFloorsByBuilding"')
      ? Response.json({ data: { query: [] } })
      : fetch(address, options);
  const server = jest.spyOn(globalThis, 'fetch').mockImplementation(withoutFloors);
  const save = jest.fn();
  await draw(<Details save={save} />);
  await choose('Sub-building', 'Boathouse');
  await waitFor(() => expect(save).toHaveBeenCalledWith({ location: { buildingId, floorId: null, spaceId: null } }));
  server.mockRestore();
});

test('a ticket moves to a category once it has the sub-category and the floor that this demands', async () => {
  const onConfirm = jest.fn();
  const dismissModal = jest.fn(async () => true);
  provideNavigator({ dismissModal } as Partial<Navigator> as Navigator);
  await draw(
    <RequestCategoryUpdate
      componentId="category"
      condoId={condoId}
      newCategoryId="heating"
      category="Heating"
      subCategoryOptions={[{ value: 'cold', label: 'Too cold' }]}
      isSubCategoryMandatory
      locationCategory={demanded}
      isSpaceManagementAvailable
      canManage
      onConfirm={onConfirm}
    />,
  );
  const confirm = () => screen.getByRole('button', { name: 'Confirm' });
  await choose('Sub-category', 'Too cold');
  await choose('Sub-building', 'East wing');
  expect(confirm()).toBeDisabled();
  await choose('Floor', '1 - First floor');
  await findField('Exact location');
  await fireEvent.press(confirm());
  await fireEvent.press(confirm());
  expect(dismissModal).toHaveBeenCalledWith('category');
  expect(onConfirm.mock.calls).toEqual([
    [{ categoryId: 'heating', subCategoryId: 'cold', location: { buildingId, floorId, spaceId: null } }],
  ]);
});
