import { render, screen, userEvent } from '@testing-library/react-native';
import { RequestDay } from './RequestDay';

const rejected = { day: 5, month: 6, year: 2026, dotColor: 'red', label: 'Rejected' };

test.each([
  ['asked for again is ticked, and can be taken out', { isSelected: true, isRequested: true }, true],
  ['taken out can be put back', { isSelected: false, isRequested: true }, true],
  ['that isn’t asked for stays closed', { isSelected: false, isRequested: false }, false],
])('a rejected day %s', async (_, choice, canPress) => {
  const onPress = jest.fn();
  await render(<RequestDay day="2026-06-05" mark={rejected} isOffered isPast={false} {...choice} onPress={onPress} />);
  const day = screen.getByRole('checkbox', { checked: choice.isSelected });
  await userEvent.press(day);
  expect(onPress).toHaveBeenCalledTimes(canPress ? 1 : 0);
});
