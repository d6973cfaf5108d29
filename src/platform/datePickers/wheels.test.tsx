import { render, screen } from '@testing-library/react-native';
import { DatePickers } from '.';
import type { PickerBounds } from './types';

/** An iPhone's wheels: they take a new date first and its limits after it, and hold it within those that they have. */
jest.mock('@react-native-community/datetimepicker', () => {
  const { useRef } = require('react');
  const { Text } = require('react-native');
  const { sharedPropsValidation } = require('@react-native-community/datetimepicker/src/utils');
  const hold = (date: Date, { minimumDate, maximumDate }: PickerBounds) =>
    minimumDate && date < minimumDate ? minimumDate : maximumDate && date > maximumDate ? maximumDate : date;
  return ({ value, ...bounds }: PickerBounds & { value: Date }) => {
    sharedPropsValidation({ value, ...bounds });
    const wheels = useRef({ value: undefined, date: value, bounds: {} });
    const { current } = wheels;
    const date = value === current.value ? current.date : hold(value, current.bounds);
    wheels.current = { value, date: hold(date, bounds), bounds };
    return <Text>{wheels.current.date.toISOString().slice(8, 16)}</Text>;
  };
});

const Wheels = ({ value, from, to }: { value: string; from?: string; to?: string }) => {
  const read = (text?: string) => (text ? new Date(`2024-05-${text}Z`) : undefined);
  return (
    <DatePickers
      mode="time"
      value={new Date(`2024-05-${value}Z`)}
      minimumDate={read(from)}
      maximumDate={read(to)}
      timeZone="Europe/Paris"
      locale="en"
      onChange={() => {}}
      onClose={() => {}}
    />
  );
};

test('bounds that exclude each other leave something to choose', async () => {
  await render(<Wheels value="09T00:15" from="09T00:00" to="08T23:59" />);
  screen.getByText('09T00:15');
});

test('open wheels follow to another day, and to an earlier hour', async () => {
  const { rerender } = await render(<Wheels value="08T10:00" to="08T21:30" />);
  await rerender(<Wheels value="09T10:00" to="09T21:30" />);
  screen.getByText('09T10:00');
  await rerender(<Wheels value="09T16:00" from="09T15:00" />);
  await rerender(<Wheels value="09T12:00" from="09T11:00" />);
  screen.getByText('09T12:00');
});
