import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { type ModalRequest, type Navigator, provideNavigator } from '~/navigation/operations';
import { PvSelect } from './PvSelect';

const opened: ModalRequest[] = [];
beforeAll(() => {
  const showModal = async (request: ModalRequest) => opened.push(request) > 0;
  provideNavigator({ showModal } as Partial<Navigator> as Navigator);
});

test('a double press opens the list once, with the options that were fetched for it', async () => {
  const fetched = Promise.withResolvers<{ _id: string; label: string }[]>();
  const Companies = () => {
    const [options, setOptions] = useState<{ _id: string; label: string }[]>([]);
    return <PvSelect label="Company" options={options} onPress={async () => setOptions(await fetched.promise)} />;
  };
  await render(<Companies />);
  await fireEvent.press(screen.getByText('Company'));
  await fireEvent.press(screen.getByText('Company'));
  const companies = [{ _id: 'b', label: 'Bright Lane' }];
  await act(async () => fetched.resolve(companies));
  expect(opened.map(({ passProps }) => passProps)).toMatchObject([{ options: companies, title: 'Company' }]);
});
