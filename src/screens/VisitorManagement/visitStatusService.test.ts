/*
 * Tests what a screen shows of a visitor's day while the answers to `setDayStatus` get lost. Each
 * test finds a visit, clears its status, watches the cached fragment, makes some attempts fail and
 * compares the values shown, in order. One signed-in application serves both tests, and clearing
 * the status first makes each independent of what the other left.
 */
import { getBuildingDay } from '~/core/dates';
import { GetListOfVmVisitsDocument, VmVisitStatusFragmentDoc } from '~/graphql';
import { openApplication } from '~/testing/openApplication';
import { processEvents } from './visitOccurrences';
import { setDayStatus } from './visitStatusService';

let application: Awaited<ReturnType<typeof openApplication>>;
beforeAll(async () => {
  jest.spyOn(console, 'warn').mockReturnValue();
  application = await openApplication();
  await application.signIn('manager@brightlane.test');
});
afterAll(() => application.close());

const today = getBuildingDay();

const findVisit = async () => {
  const { Client } = application.ApolloClient;
  const [year = 0, month = 0] = today.split('-').map(Number);
  for (const condoId of application.Meteor.user.condos ?? []) {
    const variables = { condoId, year, month };
    // A building whose visits can't be read counts as one without visits, and the search goes on.
    const { data } = await Client.query({ query: GetListOfVmVisitsDocument, variables }).catch(() => ({ data: null }));
    const visits = await processEvents(data?.calendar?.items ?? [], today.slice(0, 7));
    // The visits are sorted, so this is the month's earliest, and never one that is still to come.
    const visit = visits.find(({ date }) => date <= today);
    if (visit) return visit;
  }
  throw new Error('Nobody has come yet');
};

/** Gives the statuses that a screen has shown for the visitor's day, one after the other. */
const watchStatus = ({ _id, date }: Awaited<ReturnType<typeof findVisit>>) => {
  const shown: unknown[] = [];
  // Watches the same cache entry that the service writes, named by visit and day. Repeated values
  // are skipped; a first null is kept, since `shown.at(-1)` is undefined while the list is empty.
  const watching = application.ApolloClient.Client.watchFragment({
    fragment: VmVisitStatusFragmentDoc,
    fragmentName: 'VmVisitStatus',
    from: { __typename: 'VmVisitStatus', _id: `${_id}_${date}` },
  }).subscribe(({ data }) => data.status !== shown.at(-1) && shown.push(data.status));
  return { shown, stop: () => watching.unsubscribe() };
};

/** The server does what it is asked, but neither that answer nor those to the next attempts arrive. */
const loseAnswers = (count: number) => {
  const { Client } = application.ApolloClient;
  const mutate = Client.mutate.bind(Client);
  let attempts = 0;
  // The first attempt does reach the server, with "no-cache" so that its answer can't slip into
  // the cache. `mutate` was bound before the spy, so calling it doesn't come back here. The last
  // lost attempt restores the client and still fails; the next one gets through.
  const spy = jest.spyOn(Client, 'mutate').mockImplementation(async (options) => {
    attempts++;
    if (attempts === count) spy.mockRestore();
    if (attempts === 1) await mutate({ ...options, fetchPolicy: 'no-cache' });
    throw new TypeError('Failed to fetch');
  });
};

test('who is checked in stays so while a lost answer is waited for again', async () => {
  const visit = await findVisit();
  await setDayStatus(visit, 'null');
  const { shown, stop } = watchStatus(visit);
  loseAnswers(1);
  await setDayStatus(visit, 'checkedIn');
  stop();
  // No null in between: the optimistic value stays over both attempts.
  expect(shown).toEqual([null, 'checkedIn']);
});

test('who may be checked in is shown as the server has them, once it can be asked', async () => {
  const visit = await findVisit();
  await setDayStatus(visit, 'null');
  const { shown, stop } = watchStatus(visit);
  loseAnswers(4);
  jest.useFakeTimers({ advanceTimers: true });
  // Caught at once, so that the rejection has a handler while the clock is moved on.
  const told = setDayStatus(visit, 'checkedIn').catch(({ message }) => message);
  await jest.advanceTimersByTimeAsync(10_000);
  expect(await told).toBe('MAYBE_SENT');
  // `setDayStatus` doesn't wait for its new reading of the status, so the test waits for the
  // fourth value: cleared, optimistic, taken back, then read from the server.
  while (shown.length < 4) await jest.advanceTimersByTimeAsync(10);
  jest.useRealTimers();
  stop();
  expect(shown).toEqual([null, 'checkedIn', null, 'checkedIn']);
});
