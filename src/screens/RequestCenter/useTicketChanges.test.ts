import { act, renderHook } from '@testing-library/react-native';
import { requestCenterService } from './requestCenterService';
import type { RequestCenterTicket } from './ticketRules';
import { useTicketChanges } from './useTicketChanges';

test('a field shows what was chosen until that is answered for, and what was chosen since until later', async () => {
  const answers: PromiseWithResolvers<never>[] = [];
  jest.spyOn(requestCenterService, 'updateRequestTicket').mockImplementation(() => {
    const answer = Promise.withResolvers<never>();
    answers.push(answer);
    return answer.promise;
  });
  jest.spyOn(requestCenterService, 'renewTicket').mockResolvedValue(undefined);
  const ticket = { _id: 'lamp', condoId: 'house' } as RequestCenterTicket;
  const { result } = await renderHook(() => useTicketChanges(ticket));
  await act(() => void result.current.updateField({ priorityId: 'high', subCategoryId: null }));
  await act(() => void result.current.updateField({ priorityId: 'highest' }));
  expect(result.current.changes).toEqual({ priorityId: 'highest', subCategoryId: null });
  await act(() => answers[0]?.resolve(undefined as never));
  expect(result.current.changes).toEqual({ priorityId: 'highest' });
  await act(() => answers[1]?.reject(new Error('Disconnected')));
  expect(result.current.changes).toEqual({});
});
