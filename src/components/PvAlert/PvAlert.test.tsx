import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import type { AlertHandle, AlertRecord } from '../alerts';
import { PvAlert } from '.';

const alert = createRef<AlertHandle>();
const onLeave = jest.fn();
const question: AlertRecord = {
  defaultProps: {
    title: 'Leave?',
    radioButton: { title: 'I am sure', disableButtons: true },
    buttons: [
      { title: 'Leave', onPress: onLeave },
      { title: 'Ask', isCancel: true },
    ],
  },
};
const button = (name: string) => screen.getByRole('button', { name });

test('buttons wait for the tick, and a new showing starts without it', async () => {
  await render(<PvAlert ref={alert} />);
  await act(() => alert.current?.show(question));
  expect(button('Leave')).toBeDisabled();
  expect(button('Ask')).toBeEnabled();

  await fireEvent.press(screen.getByRole('checkbox', { name: 'I am sure' }));
  await fireEvent.press(button('Leave'));
  expect(onLeave).toHaveBeenCalledTimes(1);
  expect(screen.queryByText('Leave?')).toBeNull();

  await act(() => alert.current?.show(question));
  expect(button('Leave')).toBeDisabled();
});
