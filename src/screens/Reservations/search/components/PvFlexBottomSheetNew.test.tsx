import { render, screen } from '@testing-library/react-native';
import type { Resource } from '~/screens/Booking';
import { Meteor } from '~/server/meteor';
import { PvFlexBottomSheetNew } from './PvFlexBottomSheetNew';

test('a desk that is occupied now is free on another day', async () => {
  jest.spyOn(Meteor, 'rawCollection').mockReturnValue({});
  const desk: Resource = { _id: 'desk', condoId: 'home', openHours: [{ start: 0, end: 7 * 24 * 60 }], occupied: true };
  const start = new Date(Date.now() + 7 * 24 * 3_600_000);
  const show = (time: { startDate?: Date }) => (
    <PvFlexBottomSheetNew resource={desk} start={start} time={time} onOpen={() => undefined} />
  );
  const { rerender } = await render(show({}));
  expect(screen.getByText('Occupied')).toBeOnTheScreen();
  await rerender(show({ startDate: start }));
  expect(screen.getByText('Available')).toBeOnTheScreen();
});
