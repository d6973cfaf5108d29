/*
 * Runs the guest screens and the status hooks against the Apollo client, where single calls are
 * replaced to imitate a server that refuses or an answer that gets lost. The first two tests open
 * a screen and read its texts. The last one opens a screen just to be signed in, then renders the
 * hooks alone and follows one status through a failed save.
 */
import { act, fireEvent, renderHook, screen, waitFor } from '@testing-library/react-native';
import { getSelectedCondoId } from '~/core/buildings';
import { getBuildingDay } from '~/core/dates';
import { GetVisitStatusDocument } from '~/graphql';
import { ApolloClient } from '~/server/graphql';
import { openScreen } from '~/testing/openScreen';
import { isDeleted } from './guestHelpers';
import { readMonthOf } from './guestService';
import { getVisitDays, type VisitDay } from './visitRules';
import { setDayStatus, useDayStatus, useVisitStatuses } from './visitStatuses';

test('who comes is there without their statuses, which are asked for again', async () => {
  const { Client } = ApolloClient;
  // Bound before the spy is set: a call through Client.query inside the mock would end up in the
  // mock again.
  const query = Client.query.bind(Client);
  const refusing = jest.spyOn(Client, 'query').mockImplementation(async (options) => {
    // Only the statuses fail. The visits still load, so the names can be drawn without them.
    if (options.query === GetVisitStatusDocument) throw new Error('Internal server error');
    return query(options);
  });
  await openScreen('guest.index');
  await screen.findAllByText('Ida Berg');
  const [retry] = await screen.findAllByRole('button', { name: 'Retry' });
  // The real query has to be back before the press, which asks the server again.
  refusing.mockRestore();
  await fireEvent.press(retry as NonNullable<typeof retry>);
  await screen.findAllByText('Expected');
  expect(screen.queryByRole('button', { name: 'Retry' })).toBeNull();
});

const openDetails = (more?: Partial<VisitDay>) => {
  const times = { startDate: '2026-12-10', endDate: '2026-12-10', startTime: '09:00', endTime: '10:00' };
  return openScreen('guest.visitDetails', { visit: { _id: 'visit', ...times, ...more } as VisitDay, initialTab: 1 });
};

test('a comment for reception shows its formats, not their markers', async () => {
  // Double underscores are markers and vanish, while "/_" stands for a plain underscore:
  // "when/_they/_are" becomes "when_they_are".
  await openDetails({ commentForReception: '__Call me__ when/_they/_are here' });
  await screen.findByText('Comment for reception: Call me when_they_are here');
});

test('a status that may have arrived is shown as the server has it, once that can be asked', async () => {
  jest.spyOn(console, 'warn').mockReturnValue();
  await openDetails(); // signs in
  const condoId = getSelectedCondoId() ?? '';
  // Only days from today on are kept, so a visit without a noted status reads as upcoming and not
  // as notShown.
  const days = getVisitDays(await act(() => readMonthOf(condoId, getBuildingDay())), getBuildingDay());
  const visits = days.filter(({ guest }) => !isDeleted(guest)).slice(0, 1);
  // One hook asks the server, the other reads the shared answer. The visits are made outside, as a
  // new array on each render would run the effect again.
  const { result } = await renderHook(() => {
    useVisitStatuses(condoId, visits);
    return useDayStatus(visits[0] as VisitDay);
  });
  await waitFor(() => expect(result.current).toBe('upcoming'));
  const { Client } = ApolloClient;
  const mutate = Client.mutate.bind(Client);
  const losing = jest.spyOn(Client, 'mutate').mockImplementation(async (options) => {
    // The status is saved first and the answer thrown away after it, so the caller sees a failure
    // although the server has the change.
    await mutate(options);
    throw new TypeError('Failed to fetch');
  });
  await act(async () => {
    // The expectation is attached before the clock moves, so that the rejection already has a
    // handler when it comes.
    const noting = expect(setDayStatus(visits[0] as VisitDay, 'checkedIn')).rejects.toThrow('MAYBE_SENT');
    await jest.advanceTimersByTimeAsync(7000);
    await noting;
  });
  losing.mockRestore();
  // After the failure setDayStatus puts back the former status, here none, which reads as
  // upcoming. So "checkedIn" can only come from asking the server again.
  await waitFor(() => expect(result.current).toBe('checkedIn'));
});
