import { CondoTz } from '~/core/buildings/CondoTz';
import { dayStringAddDay, dayStringAddMonth, getBuildingDay } from '~/core/dates';
import { GetListOfVmVisitsDocument, type VmVisitViewFragment } from '~/graphql';
import { openApplication } from '~/testing/openApplication';
import { createVisitChanger, createVisitPlanner, findWay } from './visitSaving';

let application: Awaited<ReturnType<typeof openApplication>>;
let condoId = '';
beforeAll(async () => {
  jest.spyOn(console, 'warn').mockReturnValue();
  application = await openApplication();
  await application.signIn('manager@brightlane.test');
  condoId = application.Meteor.user.condos?.[2] ?? '';
  CondoTz.instance.setTZ('Europe/Paris');
});
afterAll(() => application.close());

/** The server does what it is asked next, and the answer gets lost; where that is so, nobody can look either. */
const loseAnswer = (isBlind = false) => {
  const { Client } = application.ApolloClient;
  const mutate = Client.mutate.bind(Client);
  jest.spyOn(Client, 'mutate').mockImplementationOnce(async (options) => {
    await mutate(options);
    throw new TypeError('Failed to fetch');
  });
  if (isBlind) jest.spyOn(Client, 'query').mockRejectedValueOnce(new TypeError('Failed to fetch'));
};

const day = `${dayStringAddMonth(getBuildingDay()).slice(0, 7)}-10`;
const plan = { day, arrivalTime: '09:00', departureTime: '11:00', possibleHostId: null, fields: [] };
const newVisitor = (firstName: string) => ({
  fields: Object.entries({ firstName, lastName: 'Vane', email: `${firstName}@visitors.test` }).map(
    ([fieldId, value]) => ({ fieldId, value }),
  ),
});

/** The days and arrivals of somebody, as the building knows them. */
const findVisits = async (firstName: string) => {
  const [year = 0, month = 0] = day.split('-').map(Number);
  const { data } = await application.ApolloClient.Client.query({
    query: GetListOfVmVisitsDocument,
    variables: { condoId, year, month },
    fetchPolicy: 'no-cache',
  });
  const isMeant = ({ searchName }: VmVisitViewFragment) => searchName?.startsWith(firstName.toLowerCase());
  return (data?.calendar?.items ?? []).filter(isMeant).map(({ visit }) => `${visit?.startDate} ${visit?.startTime}`);
};

test('a visit whose answer was lost is planned once, and another one goes to the same visitor', async () => {
  const planVisit = createVisitPlanner();
  const sent = { condoId, config: plan, visitor: newVisitor('Otto') };
  loseAnswer(true);
  await expect(planVisit(sent)).rejects.toThrow('MAYBE_SENT');
  const later = { ...sent, config: { ...plan, arrivalTime: '10:00' } };
  await expect(planVisit(later)).rejects.toThrow('SENT_BEFORE');
  loseAnswer();
  expect(await planVisit(later)).toMatchObject({ visit: { startTime: '10:00' } });
  expect(await findVisits('Otto')).toEqual([`${day} 09:00`, `${day} 10:00`]);
});

test.each([
  ['one day', true],
  ['all days from the second on', false],
])(
  'a series of which %s changed without an answer isn’t split twice, and can be corrected',
  async (_, isSingleVisit) => {
    const name = isSingleVisit ? 'Ada' : 'Bea';
    const rule = { frequency: 'DAILY', interval: 1, byweekday: [], byPosInMonth: [], byMonthDay: [] };
    const recurrence = { ...rule, startDate: day, endDate: dayStringAddDay(day, 5) };
    const visitor = newVisitor(name);
    const series = await createVisitPlanner()({ condoId, config: { ...plan, recurrence }, visitor });

    const { change } = findWay({
      isNew: false,
      hasOpener: true,
      isSingleVisit,
      isGroupVisit: false,
      applyToAllGroup: false,
    });
    if (!change) throw new Error('A change was expected');
    const changeVisit = createVisitChanger(series, change);
    const second = dayStringAddDay(day, 1);
    const config = {
      ...{ ...plan, day: second, arrivalTime: '13:00', departureTime: '15:00' },
      recurrence: isSingleVisit ? undefined : { ...recurrence, startDate: second },
    };
    const sent = { condoId, config, visitor: { visitorId: series.visitor?._id } };
    loseAnswer(true);
    await expect(changeVisit(sent)).rejects.toThrow('MAYBE_SENT');
    loseAnswer();
    const corrected = { ...config, arrivalTime: '14:00' };
    expect(await changeVisit({ ...sent, config: corrected })).toMatchObject({ visit: { startTime: '14:00' } });
    expect(await findVisits(name)).toEqual([`${day} 09:00`, `${second} 14:00`]);
  },
);
