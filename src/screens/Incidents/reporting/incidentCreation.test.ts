import { StatsService } from '~/core/reports';
import { type Navigator, provideNavigator } from '~/navigation/operations';
import { openAlert } from '~/platform/alerts';
import { openApplication } from '~/testing/openApplication';
import type { CreatedRequest } from '..';
import type { Incident } from '../incident';
import { incidentOffers } from '../incidentService';
import {
  createAndOpenIncident,
  createIncident,
  getReminderValue,
  type IncidentComposeResult,
  type OnComposed,
} from './incidentCreation';

jest.mock('~/platform/alerts', () => ({ openAlert: jest.fn() }));
const alerts = jest.mocked(openAlert);

let application: Awaited<ReturnType<typeof openApplication>>;
let opened: OnComposed | undefined;
const pushScreen = jest.fn(async () => true);
const addRecord = jest.spyOn(StatsService, 'addRecord').mockResolvedValue(undefined);

beforeAll(async () => {
  application = await openApplication();
  const showModal = async ({ passProps }: { passProps?: { onDone?: unknown } }) => {
    opened = passProps?.onDone as OnComposed;
    return true;
  };
  provideNavigator({ showModal, pushScreen } as Partial<Navigator> as Navigator);
});
afterAll(() => application.close());
beforeEach(() => jest.clearAllMocks());

const until = async (isThere: () => unknown) => {
  while (!isThere()) await new Promise((resolve) => setTimeout(resolve, 10));
};

/** What the form that opens next reports to. */
const awaitForm = async () => {
  await until(() => opened);
  const report = opened as OnComposed;
  opened = undefined;
  return report;
};

/** Answers the question that the flow asks next, and gives its text. */
const answer = async (text: string) => {
  await until(() => alerts.mock.lastCall);
  const [{ message, buttons }] = alerts.mock.lastCall ?? [{}];
  buttons?.find((button) => button.text === text)?.onPress?.();
  return message;
};

/** In that building of the user's, something that is broken there. */
const prepare = async (email: string, city: string) => {
  const { Meteor, signIn } = application;
  await signIn(`${email}@brightlane.test`);
  await Meteor.subscribe('default').wait();
  const condoId = Meteor.collection('condos').findOne({ 'info.city': city })?._id ?? '';
  await Meteor.subscribe('manager-contact-management', condoId).wait();
  const [types, details, priorities] = await Promise.all([
    incidentOffers.getTypes(condoId),
    incidentOffers.getDetails(condoId),
    incidentOffers.getPriorities(condoId),
  ]);
  const priorityOf = (name: string) => priorities.find(({ defaultPriority }) => defaultPriority === name)?._id ?? '';
  const composed: IncidentComposeResult = {
    condoId,
    isIncident: true,
    typeId: types.find(({ defaultType }) => defaultType === 'incident')?._id ?? '',
    detailId: details[0]?._id,
    priorityId: priorityOf('normal'),
    title: 'Door',
    message: 'It sticks',
    location: 'First floor',
    room: { _id: 'r', name: 'Room', externalId: 'R' },
    floor: { _id: 'f', name: 'Floor', externalId: 'F' },
    phone: '+44 20 7946 0958',
  };
  return { condoId, composed, types, priorityOf };
};

const readIncident = async (incidentId = '') => {
  await application.Meteor.subscribe('manager-incident-details', incidentId).wait();
  return application.Meteor.collection('incidents').findOne({ _id: incidentId }) as Incident;
};

test('an occupant chooses whether managers are reminded, and sees the incident once it is there', async () => {
  const { condoId, composed, priorityOf } = await prepare('traveller', 'Manchester');
  expect(['urgent', 'normal', 'patient'].map((name) => getReminderValue(condoId, priorityOf(name)))).toEqual([
    { value: 4, type: 'hour' },
    { value: 2, type: 'day' },
    { value: 0, type: '' },
  ]);

  const flow = createAndOpenIncident('another building');
  const report = await awaitForm();
  const sending = report(composed);
  expect(await answer('Accept')).toContain('within 2 days');
  await sending;
  const incidentId = expect.any(String);
  expect(pushScreen).toHaveBeenCalledWith({ screen: 'incidents.detail', passProps: { incidentId } });
  await report(false); // the form has closed itself
  await flow;

  const [[{ passProps }]] = pushScreen.mock.calls as unknown as [[{ passProps: CreatedRequest }]];
  const incident = await readIncident(passProps.incidentId);
  expect(incident).toMatchObject({
    condoId,
    reminder: true,
    declarer: { phone: composed.phone },
    info: { title: 'Door', comment: 'It sticks', place: 'other', locationID: 'R' },
  });
  await application.Meteor.subscribe('messagerie').wait();
  expect(application.Meteor.collection('messages').findOne({ incidentId: incident._id })).toBeDefined();
  expect(addRecord.mock.calls.map(([kpi]) => kpi)).toEqual(['incident.new']);
});

test('who may report incidents but not see them is told that theirs was reported', async () => {
  const { condoId, composed } = await prepare('traveller', 'Manchester');
  const rights = application.Meteor.rawCollection('sessionRoles')[condoId] as Record<string, unknown>;
  const change = jest.replaceProperty(rights, `${condoId}.incident.see`, false);
  const flow = createAndOpenIncident(condoId);
  const report = await awaitForm();
  const sending = report({ ...composed, title: 'Window' });
  await answer('Decline');
  await sending;
  await report(false);
  await flow;
  expect(pushScreen).not.toHaveBeenCalledWith(expect.objectContaining({ screen: 'incidents.detail' }));
  expect(alerts).toHaveBeenLastCalledWith(expect.objectContaining({ title: 'Incident reported' }));
  change.restore();
});

test('a manager isn’t asked, and what the incident says is what its declarer is told', async () => {
  const { condoId, composed } = await prepare('manager', 'Manchester');
  const flow = createIncident(condoId);
  const group = { state: true, comment: 'For us', files: [] };
  const report = await awaitForm();
  void report({ ...composed, share: { intern: group } });
  const created = await flow;
  expect(alerts).not.toHaveBeenCalled();
  const { history = [] } = await readIncident(created ? created.incidentId : '');
  expect(history.at(-1)?.share).toMatchObject({ intern: { comment: 'For us' }, declarer: { comment: 'It sticks' } });
  expect(addRecord.mock.calls.map(([kpi]) => kpi)).toEqual(['incident.new', 'incident.validation']);
});

test('a request that is no incident becomes a conversation; what fails can be sent again from the same form', async () => {
  const { condoId, composed, types } = await prepare('traveller', 'Manchester');
  const question = types.find(({ defaultType }) => defaultType === 'question');
  const request = { ...composed, isIncident: false, typeId: question?._id ?? '', declarationDetailId: 'works' };
  const flow = createIncident(condoId);
  const report = await awaitForm();
  const call = jest.spyOn(application.Meteor, 'call').mockRejectedValueOnce(new Error('Gone'));
  const failing = expect(report(request)).rejects.toThrow('Gone');
  await answer('Decline');
  await failing;
  expect(alerts).toHaveBeenCalledTimes(1);

  alerts.mockClear();
  void report(request);
  await answer('Decline');
  expect(await flow).toMatchObject({ condoId, messageId: expect.any(String) });
  expect(call.mock.calls.filter(([name]) => name === 'addMessageGestionnaire')).toHaveLength(2);
  call.mockRestore();
});

test('a form that closes without sending answers false; one that closes meanwhile still ends with its incident', async () => {
  const { condoId, composed } = await prepare('traveller', 'Manchester');
  const left = createIncident(condoId);
  await (await awaitForm())(false);
  expect(await left).toBe(false);

  const flow = createIncident(condoId);
  const report = await awaitForm();
  void report(composed);
  await report(false);
  await answer('Accept');
  expect(await flow).toMatchObject({ incidentId: expect.any(String) });
});
