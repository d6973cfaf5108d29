/*
 * Runs the savers of the guest and visit forms against an opened application with a signed-in
 * user. The first test plans a daily series and then changes it while the answer is replaced by an
 * error, so that the changer has to find the result by looking; it checks what comes back and what
 * an open list shows. The second saves one guest twice.
 */
import { CondoTz } from '~/core/buildings/CondoTz';
import { dayStringAddDay, dayStringAddMonth, getBuildingDay } from '~/core/dates';
import { GetListOfVisitsDocument } from '~/graphql';
import { openApplication } from '~/testing/openApplication';
import { t } from '~/translations';
import { showVisitList } from '../shownVisitLists';
import { createGuestSaver } from './guestSaving';
import { readGuest } from './guestValues';
import { createVisitChanger, createVisitPlanner } from './visitSaving';
import { startVisit } from './visitValues';

let application: Awaited<ReturnType<typeof openApplication>>;
beforeAll(async () => {
  jest.spyOn(console, 'warn').mockReturnValue();
  application = await openApplication();
  await application.signIn('occupant@brightlane.test');
  CondoTz.instance.setTZ('Europe/London');
});
afterAll(() => application.close());

test.each([
  ['one day', true],
  ['all days from the second on', false],
])('a series of which %s changed without an answer shows its new hours', async (_, isSingleVisit) => {
  const { Client } = application.ApolloClient;
  const { _id = '', condos, profile } = application.Meteor.user;
  const condoId = condos?.[0] ?? '';
  // Each run searches its list by a last name of its own, which keeps the visits of the other run
  // out.
  const lastname = isSingleVisit ? 'Vane' : 'Quill';
  const { id: guestId } = await createGuestSaver(condoId)({ ...readGuest(), firstname: 'Otto', lastname });

  // From the tenth, the series ends five days later on the 15th, inside the one month that the
  // list asks for.
  const day = `${dayStringAddMonth(getBuildingDay()).slice(0, 7)}-10`;
  const [year = 0, month = 0] = day.split('-').map(Number);
  const variables = { condoId, year, month, searchBy: { text: lastname } };
  const list = Client.watchQuery({ query: GetListOfVisitsDocument, variables });
  // A query without a subscriber isn't active, and `renewLists` refetches only active ones.
  const subscription = list.subscribe(() => undefined);
  const close = showVisitList({ current: variables });
  const readList = () =>
    (list.getCurrentResult().data?.getListOfVisits?.items ?? []).map(
      (visit) => `${visit?.startDate} ${visit?.startTime}`,
    );

  const rule = { frequency: 'DAILY', interval: 1, byweekday: [], byPosInMonth: [], byMonthDay: [] };
  const recurrence = { ...rule, startDate: day, endDate: dayStringAddDay(day, 5) };
  const times = { day, arrivalTime: '09:00', departureTime: '11:00', recurrence };
  const sent = { condoId, guestId, documents: [], values: { ...startVisit({ _id, profile }), ...times } };
  await createVisitPlanner()(sent);
  const series = (await list.refetch()).data?.getListOfVisits?.items?.[0];
  if (!series) throw new Error('A series was expected');

  const second = dayStringAddDay(day, 1);
  // Bound before the spy is set, so that the mock below reaches the real method and not itself.
  const mutate = Client.mutate.bind(Client);
  // The change does reach the server, but without `update` the cache learns nothing of it. The
  // error is no GraphQL answer, so it stands for a lost one.
  jest.spyOn(Client, 'mutate').mockImplementationOnce(async (options) => {
    await mutate({ ...options, update: undefined });
    throw new TypeError('Failed to fetch');
  });
  const values = { ...startVisit({ _id, profile }, { ...series, startDate: second }), arrivalTime: '10:00' };
  const changed = await createVisitChanger(series, isSingleVisit)({ ...sent, values });
  expect(changed).toMatchObject({ startDate: second, startTime: '10:00' });
  // What is left of the series still begins on the tenth at 09:00, whether its later days remain
  // or not; the changed part stands beside it as a visit of its own.
  expect(readList()).toEqual([`${day} 09:00`, `${second} 10:00`]);
  close();
  subscription.unsubscribe();
});

test('a guest is made once, and sent again whenever the form goes on', async () => {
  const condoId = application.Meteor.user.condos?.[0] ?? '';
  const save = createGuestSaver(condoId);
  const values = { ...readGuest(), firstname: 'Lene', lastname: 'Abel' };
  const { id } = await save(values);
  // The same id shows that no second guest was made, and the message that the values went out as a
  // change.
  expect(await save(values)).toEqual({ id, message: t('GUEST__SUCCESS_UPDATE_GUEST') });
});
