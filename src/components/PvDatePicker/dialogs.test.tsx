import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { Keyboard } from 'react-native';
import { PvDatePicker, type PvDatePickerProps } from '.';

/** A dialog of an Android phone, which the test answers. */
interface Dialog {
  mode: string;
  value: Date;
  onValueChange: (event: unknown, date: Date) => void;
  onDismiss: () => void;
}
const mockDialogs: Dialog[] = [];
jest.mock('@react-native-community/datetimepicker', () => ({
  DateTimePickerAndroid: {
    open(dialog: Dialog) {
      require('@react-native-community/datetimepicker/src/utils').sharedPropsValidation(dialog);
      mockDialogs.push(dialog);
    },
    dismiss: async () => true,
  },
}));
jest.mock('~/platform/datePickers', () => jest.requireActual('~/platform/datePickers/index.android'));

const onDateChange = jest.fn();
beforeEach(() => onDateChange.mockClear());

const Start = (props: Partial<PvDatePickerProps>) => {
  const [date, setDate] = useState(new Date('2024-05-08T10:00Z'));
  onDateChange.mockImplementation(setDate);
  return (
    <PvDatePicker
      title="Start"
      mode="datetime"
      displayHours
      timezone="Europe/Paris"
      date={date}
      onDateChange={onDateChange}
      {...props}
    />
  );
};

const openDialog = () => fireEvent.press(screen.getByRole('button', { name: /Start/ }));
const answer = async (date?: string) => {
  const dialog = mockDialogs.pop();
  await act(async () => (date ? dialog?.onValueChange({}, new Date(date)) : dialog?.onDismiss()));
  return dialog;
};

test('a date and a time are asked for one after the other, and reported once', async () => {
  await render(<Start />);
  await openDialog();
  expect(await answer('2024-05-10T10:00Z')).toMatchObject({ mode: 'date', value: new Date('2024-05-08T10:00Z') });
  expect(onDateChange).not.toHaveBeenCalled();
  expect(await answer('2024-05-10T12:30Z')).toMatchObject({ mode: 'time', value: new Date('2024-05-10T10:00Z') });
  expect(onDateChange.mock.calls).toEqual([[new Date('2024-05-10T12:30Z')]]);
  screen.getByText('Fri, May 10, 2024, 2:30 PM');
});

test('the keyboard leaves before a picker that it would cover', async () => {
  const dismiss = jest.spyOn(Keyboard, 'dismiss');
  await render(<Start />);
  await openDialog();
  expect(dismiss).toHaveBeenCalledTimes(1);
  await answer();
});

test('leaving a dialog changes nothing, and it can be opened again', async () => {
  await render(<Start />);
  await openDialog();
  await answer();
  await openDialog();
  await answer('2024-05-10T10:00Z');
  await answer();
  expect(mockDialogs).toEqual([]);
  expect(onDateChange).not.toHaveBeenCalled();
});

test('a time out of the bounds gives way to the nearest one', async () => {
  const minimumDate = new Date('2024-05-08T09:00Z');
  await render(<Start mode="time" minimumDate={minimumDate} />);
  await openDialog();
  await answer('2024-05-08T04:00Z');
  expect(onDateChange.mock.calls).toEqual([[minimumDate]]);
});

test.each([
  ['now, in steps', { minimumDate: new Date('2024-05-08T12:07Z'), minuteInterval: 15 }, '12:00', '12:15'],
  ['the latest, in steps', { maximumDate: new Date('2024-05-08T12:59Z'), minuteInterval: 15 }, '14:00', '12:45'],
  [
    'an earliest after the latest, which no phone can show',
    { minimumDate: new Date('2024-05-08T09:00Z'), maximumDate: new Date('2024-05-08T08:00Z') },
    '10:00',
    '10:00',
  ],
] as const)('bounds hold a time: %s', async (_, bounds, chosen, given) => {
  await render(<Start mode="time" {...bounds} />);
  await openDialog();
  await answer(`2024-05-08T${chosen}Z`);
  expect(onDateChange.mock.calls).toEqual([[new Date(`2024-05-08T${given}Z`)]]);
});

test('a picker that is disabled meanwhile opens no further dialog', async () => {
  const { rerender } = await render(<Start />);
  await openDialog();
  await rerender(<Start disabled />);
  await answer('2024-05-10T10:00Z');
  expect(mockDialogs).toEqual([]);
  expect(onDateChange).not.toHaveBeenCalled();
});
