import { act, fireEvent, render, screen } from '@testing-library/react-native';
import OpeningTime from './OpeningTime';

/** The dialog of an Android phone, which the test answers. */
let mockDialog: { value: Date; onValueChange: (event: unknown, date: Date) => void } | undefined;
jest.mock('~/platform/datePickers', () => jest.requireActual('~/platform/datePickers/index.android'));
jest.mock('@react-native-community/datetimepicker', () => {
  const { sharedPropsValidation } = require('@react-native-community/datetimepicker/src/utils');
  return {
    DateTimePickerAndroid: {
      open(dialog: typeof mockDialog) {
        sharedPropsValidation(dialog);
        mockDialog = dialog;
      },
      dismiss: async () => true,
    },
  };
});

const openOn = (start: string, end: string) => {
  const monday = { dow: [1], open: true, start, end, openHours: [{ start, end }] };
  return render(<OpeningTime schedule={[monday]} setSchedule={async () => {}} setButtons={() => {}} />);
};

/** The dialog keeps the day of the date that it was opened with. */
const chooseEnd = async (hour: number) => {
  await fireEvent.press(screen.getByRole('button', { name: /^To/ }));
  const date = new Date(mockDialog?.value ?? NaN);
  date.setHours(hour, 0);
  await act(async () => mockDialog?.onValueChange({}, date));
};

test.each([
  ['00:00', '24:00', 18, '6:00 PM'],
  ['23:45', '23:50', 0, '12:00 AM'],
])('hours from %s to %s can end at another time', async (start, end, hour, shown) => {
  await openOn(start, end);
  await chooseEnd(hour);
  screen.getByRole('button', { name: new RegExp(`^To.*${shown}`) });
});
