/*
 * Plays whole incidents through devices that sign in to a local building, and checks what each
 * role may do and read. Every test opens its own building, signs in people by role name, and
 * creates an incident whose returned id the later calls need. Calls change the incident on the
 * server; a subscribed device then reads its own copy through held, which follows with a delay.
 * The order of calls matters in the first test, since solving is refused before validation and
 * rating comes after solving.
 */
import assert from 'node:assert/strict';
import { type TestContext, test } from 'node:test';
import { idOf } from '../../building/ids.mts';
import { incidentDetailId, priorityId } from '../../building/incidents/incidentOffers.mts';
import { openLocalBuilding } from '../../localBuilding.mts';
import { connectDevice } from '../testDevice.mts';

const yard = idOf('Canal Yard');

/**
 * Names just the fields read here. The rows a device holds are cast to it, so the compiler won't
 * notice when the server changes their shape.
 */
interface Incident {
  state: { status: number; intervention: { active: boolean }[] };
  history: { title: number; share: Record<string, { comment: string }> }[];
}

const quiet = { state: false, comment: '', files: [] };
/**
 * Builds the full set of groups and lets the told ones replace their quiet entries, because they
 * are spread last. So share({ intern: 'Hi' }) gives intern a state of true with that comment and
 * leaves declarer and all quiet. A key outside the fixed ones, such as a role id, is added beside
 * them.
 */
const share = (told: Record<string, string>) => ({
  intern: quiet,
  declarer: quiet,
  all: quiet,
  custom: [],
  ...Object.fromEntries(Object.entries(told).map(([group, comment]) => [group, { state: true, comment, files: [] }])),
});
const nobody = {
  keeper_intervention: false,
  intern_intervention: true,
  extern_intervention: false,
  extern_details: '',
};

/** A building of its own; gives what signs people in there. */
const openBuilding = async (context: TestContext) => {
  // Closing and disconnecting hang on the test's own context, so they also run when an assertion
  // fails halfway.
  const local = await openLocalBuilding();
  context.after(() => local.close());
  return async (name: string) => {
    const device = await connectDevice(local.port);
    context.after(() => device.disconnect());
    await device.signIn(`${name}@brightlane.test`);
    return device;
  };
};

test('an incident goes from its report to its rating, and each reads only what is for them', async (context) => {
  const open = await openBuilding(context);
  const [occupant, manager, onlooker] = [await open('traveller'), await open('manager'), await open('assistant')];

  const id = await occupant.call<string>(
    'incident-create',
    yard,
    {
      declarer: { phone: '+44 20 7946 0958' },
      forGmao: false,
      info: { type: incidentDetailId('water', yard), title: 'It rains in', comment: 'In the hall', place: 'other' },
      reminder: true,
    },
    [],
  );
  // Without this subscription held has no details of the incident to give, and read would find
  // nothing.
  await Promise.all([occupant, manager].map((device) => device.subscribe('manager-incident-details', id)));
  const read = ({ held }: typeof occupant) =>
    held('incidents').find((incident) => incident.id === id) as unknown as Incident;

  // Whoever may only look on decides nothing, nor does the occupant.
  const validation = { share: share({ intern: 'Call the roofer', declarer: 'We are on it' }), zone: 'hall' };
  // The manager sends the very same validation further down and succeeds, so here it is the caller
  // that is refused and not the form.
  for (const device of [onlooker, occupant]) {
    await assert.rejects(device.call('validIncident', id, validation, -1));
    await assert.rejects(device.call('intervIncident', id, { share: share({}), ...nobody }, -1));
  }
  await assert.rejects(manager.call('solvedIncident', id, validation), 'not before it is validated');

  await manager.call('validIncident', id, validation, -1);
  // One hour ahead; planning and cancelling send the same date.
  const date = new Date(Date.now() + 3_600_000);
  await manager.call('intervIncident', id, { share: share({}), date, undefinedHour: false, ...nobody }, 2);
  await manager.call('cancelIntervIncident', id, { share: share({}), date, undefinedHour: false }, -1);
  await manager.call('commentIncident', id, { share: share({ intern: 'Seen the bill?' }) }, -1);
  await manager.call('solvedIncident', id, { share: share({ all: 'The roof is tight' }) });

  // The calls are answered before their changes need have reached the device, so this waits for
  // the solved state before histories are compared.
  while (read(occupant).state.status !== 2) await occupant.nextChange('incidents');
  const titles = (incident: Incident) => incident.history.map(({ title }) => title);
  // Six calls by now, six entries, newest first: the 9 that the occupant lacks is the note, fifth
  // of the calls and second in the list.
  assert.deepEqual(titles(read(manager)), [8, 9, 7, 6, 4, 2]);
  assert.deepEqual(titles(read(occupant)), [8, 7, 6, 4, 2], 'a note among managers stays there');
  assert.deepEqual(
    read(occupant).state.intervention.map(({ active }) => active),
    [false],
  );
  // Joins the subscribed copy and the fetched history, so words meant for managers are caught
  // whichever way they slip through.
  const everything = JSON.stringify([read(occupant), await occupant.call('get-incident-history', id)]);
  assert.match(everything, /We are on it/);
  assert.doesNotMatch(everything, /roofer|bill/);

  // Sending the value alone doesn't use up the rating: the next call still adds a comment. The one
  // after that is refused.
  await occupant.call('updateEvalIncidentOnlyEvalValue', id, 4, null);
  await occupant.call('updateEvalIncident', id, 4, 'Dry again');
  await assert.rejects(occupant.call('updateEvalIncident', id, 1, 'Or not'), 'once is enough');
  await assert.rejects(manager.call('updateEvalIncident', id, 5, 'Well done, me'));
  // The assistant, who could not validate above, may reopen, and the status returns to 1.
  await onlooker.call('reopenIncident', id, validation, -1);
  while (read(manager).state.status !== 1) await manager.nextChange('incidents');
});

test('what a manager reports for one role, no other knows of', async (context) => {
  const open = await openBuilding(context);
  const [manager, contractor, occupant] = [await open('manager'), await open('coordinator'), await open('traveller')];
  const condoId = idOf('Quai Lumière');
  const info = { type: incidentDetailId('light', condoId), title: 'Dark ramp', comment: 'Nobody sees the kerb' };
  // The role's id is the key, so this comment stands beside the fixed groups, which all stay
  // quiet.
  const told = share({ [idOf('role contractor')]: 'Bring a lamp' });
  const report = { declarer: { phone: '' }, forGmao: false, info, share: told, reminder: -1 };
  const id = await manager.call<string>('incident-create', condoId, report, []);
  assert.match(JSON.stringify(await contractor.call('get-incident-history', id)), /Bring a lamp/);
  await assert.rejects(occupant.call('get-incident-history', id));
});

test('an occupant writes about an incident into one conversation', async (context) => {
  const device = await (await openBuilding(context))('traveller');
  const info = { type: incidentDetailId('lift', yard), title: 'It stands', comment: 'Between two floors' };
  const report = { declarer: { phone: '' }, forGmao: false, info: { ...info, priority: priorityId('urgent') } };
  const incidentId = await device.call<string>('incident-create', yard, { ...report, reminder: false }, []);
  const letter = { target: 'manager', condoId: yard, message: 'Hello?', files: [], incidentId };
  // Both methods get the same letter and must answer with the same conversation: the first opens
  // it, the second finds it again by its incident.
  const first = await device.call('addIncidentToMessageList', letter);
  assert.equal(await device.call('contactGestionnaireFromIncidents', letter), first);
  await device.subscribe('messagerie');
  assert.deepEqual(device.held('messages').filter((conversation) => conversation.incidentId === incidentId).length, 1);
});
