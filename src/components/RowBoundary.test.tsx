import { render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { openApplication } from '~/testing/openApplication';
import { RowList } from './RowList';

let application: Awaited<ReturnType<typeof openApplication>>;
beforeAll(async () => {
  application = await openApplication();
});
afterAll(() => application.close());

interface Post {
  _id: string;
  author: { name: string } | null;
}
const draw = ({ item }: { item: Post }) => <Text>{(item.author as { name: string }).name}</Text>;
const list = (data: Post[]) => <RowList data={data} renderItem={draw} keyExtractor={({ _id }) => _id} />;

test('a record that can not be drawn costs its own row, is reported once, and is tried again when it changes', async () => {
  jest.spyOn(console, 'error').mockReturnValue(); // React tells of each error that a boundary catches
  const call = jest.spyOn(application.Meteor, 'call').mockResolvedValue('id');
  const spoilt = { _id: 'spoilt', author: null };
  const whole = { _id: 'whole', author: { name: 'Olivia' } };
  await render(list([spoilt, whole, { ...spoilt, _id: 'other' }]));
  expect(await screen.findByText('Olivia')).toBeOnTheScreen();
  expect(call.mock.calls.map(([method]) => method)).toEqual(['send-crash-report']);

  await screen.rerender(list([{ ...spoilt, author: { name: 'Ben' } }, whole]));
  expect(await screen.findByText('Ben')).toBeOnTheScreen();
});
