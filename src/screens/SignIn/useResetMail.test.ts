import { act, renderHook } from '@testing-library/react-native';
import { Meteor } from '~/server/meteor';
import { useResetMail } from './useResetMail';

test('a failure is told until the next attempt', async () => {
  jest
    .spyOn(Meteor, 'forgotPassword')
    .mockRejectedValueOnce(new Error('Disconnected'))
    .mockResolvedValueOnce(undefined);
  const onSent = jest.fn();
  const { result } = await renderHook(useResetMail);
  await act(() => result.current.send('me@acme.test', onSent));
  expect([result.current.hasFailed, onSent.mock.calls.length]).toEqual([true, 0]);
  await act(() => result.current.send('me@acme.test', onSent));
  expect([result.current.hasFailed, onSent.mock.calls.length]).toEqual([false, 1]);
});
