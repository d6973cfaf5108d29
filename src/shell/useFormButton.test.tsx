import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { type ReactElement, useState } from 'react';
import { Cmp, Form, useForm } from '~/components/Form';
import { useFormButton } from './useFormButton';

const send = { finish: () => {}, onData: jest.fn() };

const NameScreen = ({ setButtons }: { setButtons: (buttons: ReactElement[]) => void }) => {
  const form = useForm({ defaultValues: { name: '' }, validate: ({ name }) => (name ? {} : { name: 'REQUIRED' }) });
  useFormButton(setButtons, form);
  return (
    <Form form={form} onData={send.onData}>
      <Cmp.ManagerInput config={{ name: 'name' }} label="Name" />
    </Form>
  );
};

const Framed = () => {
  const [buttons, setButtons] = useState<ReactElement[]>([]);
  return [buttons, <NameScreen key="screen" setButtons={setButtons} />];
};

test('the button of the top bar waits for a valid form, and sends it once', async () => {
  const sending = new Promise<void>((resolve) => {
    send.finish = resolve;
  });
  send.onData.mockReturnValue(sending);
  await render(<Framed />);
  const button = () => screen.getByRole('button', { name: 'Send' });
  expect(button()).toBeDisabled();
  await fireEvent.changeText(screen.getByLabelText('Name'), 'Ada');
  await fireEvent.press(button());
  expect(button()).toBeDisabled();
  await act(async () => send.finish());
  await fireEvent.press(button());
  expect(send.onData.mock.calls).toEqual([[{ name: 'Ada' }]]);
});
