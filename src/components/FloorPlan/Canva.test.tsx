import { fireEvent, render, screen } from '@testing-library/react-native';
import { GestureRoot } from '~/platform/gestureRoot';
import { Canva } from './index';

// There is no phone to load a picture.
jest.mock('~/platform/image', () => {
  const { useEffect } = require('react');
  const RemoteImage = ({ onLoadEnd }: { onLoadEnd(): void }) => {
    useEffect(onLoadEnd, []);
    return null;
  };
  return { RemoteImage };
});

const floors = [0, 1].map((key) => ({ key, image: `plan ${key}`, displaySize: { width: 600, height: 360 } }));
const desks = Array.from({ length: 25 }, (_, place) => ({
  _id: `${place}`,
  name: `Desk ${place}`,
  floor: 0,
  status: 'available',
  mapLocation: { x: 20 * place, y: 50, width: 18, height: 18 },
}));

test('on a phone too, what stands on the floor is drawn and can be pressed', async () => {
  const onSelect = jest.fn();
  const onFloorChange = jest.fn();
  await render(
    <GestureRoot>
      <Canva floors={floors} resources={desks} onSelect={onSelect} onFloorChange={onFloorChange} />
    </GestureRoot>,
  );
  await screen.findByLabelText(/^Desk 24,/);
  await fireEvent.press(screen.getByLabelText(/^Desk 7,/));
  await fireEvent.press(screen.getByText('1'));
  expect([onSelect.mock.calls, onFloorChange.mock.calls]).toEqual([[['7']], [[1]]]);
});
