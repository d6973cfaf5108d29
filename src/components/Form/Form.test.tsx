import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { UseFormReturn } from 'react-hook-form';
import { Cmp, Form, type FormProps, useForm } from '.';

interface Values {
  name: string;
}

let form: UseFormReturn<Values>;
const NameForm = (props: Omit<FormProps<Values>, 'form'>) => {
  form = useForm<Values>({
    defaultValues: { name: 'Ada' },
    validate: ({ name }) => (name ? {} : { name: 'FIRST_NAME_REQUIRED' }),
  });
  return (
    <Form form={form} {...props}>
      <Cmp.ManagerInput config={{ name: 'name' }} label="Name" />
      <Cmp.Button type="submit" title="Send" />
      <Cmp.Button type="submit" title="Send changes" disableIfUntouched />
      <Cmp.Button title="Preview" onPress={() => {}} />
      <Cmp.Button title="Cancel" alwaysEnabled onPress={() => {}} />
    </Form>
  );
};

const type = (text: string) => fireEvent.changeText(screen.getByLabelText('Name'), text);
const press = (title: string) => fireEvent.press(screen.getByText(title));
const titles = ['Send', 'Send changes', 'Preview', 'Cancel'];
const listEnabled = () => titles.filter((name) => screen.queryByRole('button', { name, disabled: false }));

test('each button waits for what it needs', async () => {
  await render(<NameForm />);
  expect(listEnabled()).toEqual(['Send', 'Preview', 'Cancel']);
  await type('');
  expect(listEnabled()).toEqual(['Cancel']);
  await type('Grace');
  expect(listEnabled()).toEqual(titles);
});

test('a field with an empty message is marked, and nothing is told', async () => {
  const WordForm = () => {
    const words = useForm({ defaultValues: { word: 'yes' }, validate: ({ word }) => (word ? {} : { word: '' }) });
    return (
      <Form form={words}>
        <Cmp.ManagerInput config={{ name: 'word' }} label="Word" />
        <Cmp.Button type="submit" title="Send" />
      </Form>
    );
  };
  await render(<WordForm />);
  const field = screen.getByLabelText('Word');
  expect(field).toHaveProp('aria-invalid', false);
  await fireEvent.changeText(field, '');
  expect(screen.getByLabelText('Word')).toHaveProp('aria-invalid', true);
  expect(screen.getByLabelText('Word')).not.toHaveProp('accessibilityHint');
  expect(screen.getByRole('button', { name: 'Send' })).toBeDisabled();
});

test('a form is sent until it succeeds, and again after a reset', async () => {
  const refusal = new Error('refused');
  const onData = jest.fn().mockRejectedValueOnce(refusal);
  const onFailure = jest.fn();
  await render(<NameForm onData={onData} onFailure={onFailure} />);
  await press('Send');
  expect(onFailure).toHaveBeenCalledWith(refusal);
  expect(form.getFieldState('root' as 'name').error).toMatchObject({ type: 'submit', message: 'COMMON__ERROR' });
  expect(listEnabled()).toEqual(titles); // nobody may know what was saved, so that nothing counts as unchanged
  await press('Send');
  await press('Send');
  expect(onData).toHaveBeenCalledTimes(2);
  await act(async () => form.reset());
  await press('Send');
  expect(onData).toHaveBeenCalledTimes(3);
});

test('a form that may be sent again is', async () => {
  const onData = jest.fn();
  await render(<NameForm onData={onData} allowMultipleSubmit />);
  await press('Send');
  await press('Send');
  expect(onData.mock.calls).toEqual([[{ name: 'Ada' }], [{ name: 'Ada' }]]);
});
