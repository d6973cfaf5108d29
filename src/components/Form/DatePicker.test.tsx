import { render, screen } from '@testing-library/react-native';
import type { UseFormReturn } from 'react-hook-form';
import { Cmp, Form, useForm } from '.';

interface Values {
  day: string;
}

test.each([
  ['that can be changed moves on to a possible day', false],
  ['that is locked stays as it is', true],
])('a day in the past %s', async (_, disabled) => {
  let form: UseFormReturn<Values> | undefined;
  const Visit = () => {
    form = useForm<Values>({ defaultValues: { day: '2020-01-31' } });
    return (
      <Form form={form}>
        <Cmp.DatePicker mode="date" config={{ name: 'day' }} title="Day" disabled={disabled} />
      </Form>
    );
  };
  await render(<Visit />);
  expect(screen.getByText('Day')).toBeTruthy();
  expect(form?.getValues('day') === '2020-01-31').toBe(disabled);
});
