import { showToast } from '~/components/alerts';
import { getBuildingDay } from '~/core/dates';
import { openApplication } from '~/testing/openApplication';
import { answerEvent, findAnswer } from './answerEvent';

jest.mock('~/components/alerts', () => ({ ...jest.requireActual('~/components/alerts'), showToast: jest.fn() }));

let application: Awaited<ReturnType<typeof openApplication>>;
beforeAll(async () => {
  application = await openApplication();
  await application.signIn('occupant@brightlane.test');
});
afterAll(() => application.close());

test('an answer to an event is given though the server’s own gets lost, and nobody reads of a failure', async () => {
  const { Meteor } = application;
  const { _id: userId, condos } = Meteor.user;
  const [year, month] = getBuildingDay().split('-').map(Number);
  await Meteor.subscribe('monthly-events', year, month, condos?.[0]).wait();
  const event = Meteor.collection('events').findOne({ allowAction: true });
  if (!event) throw new Error('There is no event to answer');
  const readAnswer = () =>
    Meteor.readPublication('event-detail', [event._id], () => {
      const { peopleGoing: going, peopleNotGoing: not } = Meteor.collection('events-detail').findOne(event._id) ?? {};
      return findAnswer({ going, not }, userId);
    });

  const call = Meteor.call.bind(Meteor);
  for (const answer of ['going', 'not'] as const) {
    jest.spyOn(Meteor, 'call').mockImplementationOnce(async (...request) => {
      await call(...request);
      throw new Error('Disconnected');
    });
    await answerEvent({ event, answer, former: answer });
    expect(await readAnswer()).toBe(answer);
  }
  expect(showToast).not.toHaveBeenCalled();
});
