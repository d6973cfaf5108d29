/*
 * Runs managers' actions against an opened application and loses the answer on the way, to check
 * that an action is recognised in the incident's history by its words and its effect, and not sent
 * twice. `act` performs a step and then always fails, so it can only succeed through what
 * `findStep` finds afterwards. The later tests do the same through `sendFinalStep`, for decisions
 * that can be made once, and `sendStep`, which remembers a doubt between two calls.
 */
import { Meteor } from '~/server/meteor';
import { readNewest } from '~/server/pagedPublications';
import { createSender } from '~/server/sendOnce';
import { openApplication } from '~/testing/openApplication';
import type { Incident } from '../incident';
import { incidentService } from '../incidentService';
import type { ShareData } from '../telling/shareData';
import { emptyIntervention, type InterventionDraft, isPlanOf, readIntervention } from './interventionRules';
import { type Decision, isDecided, startDraft } from './mainActionRules';
import { findStep, type IsOwnStep, sendFinalStep, sendStep } from './managerSteps';

/**
 * Opened once and shared, so what one test does to the incidents is still there for the next.
 */
let application: Awaited<ReturnType<typeof openApplication>>;
beforeAll(async () => {
  jest.spyOn(console, 'warn').mockReturnValue();
  application = await openApplication();
  await application.signIn('manager@brightlane.test');
});
afterAll(() => application.close());

/**
 * Only groups whose `state` is true count when words are compared: the declarer's 'Never sent'
 * drops out, while the manager's own custom entry counts even with an empty comment.
 */
const tell = (comment: string): ShareData => ({
  intern: { state: true, comment, files: [] },
  declarer: { state: false, comment: 'Never sent', files: [] },
  custom: [{ users: [Meteor.userId ?? ''], state: true, comment: '', files: [] }],
});

/** Does something about an incident with the words "We are on it"; this happens on the server, and no answer comes. */
const act = ({ _id }: Incident, isOwn: IsOwnStep, happen: () => Promise<unknown>) =>
  createSender<unknown>()({
    // The step is awaited before the failure, so by the time anything is looked up the history
    // already holds it.
    send: async () => {
      await happen();
      Meteor.reconnect();
      throw new Error('Disconnected');
    },
    ...findStep(_id, tell('We are on it'), isOwn),
  });

/**
 * Asks for a page of one, the newest in that column, and fails with its own message when the
 * column is empty, so that no test goes on with an undefined incident.
 */
const findIncident = async (column: 'toValidate' | 'toDealt') => {
  const feed = { subscription: `incidents-feed-${column}`, condoId: 'all', pageSize: 1 };
  const [incident] = await readNewest('incidents', feed);
  if (!incident) throw new Error('There is nothing to do');
  return incident;
};

const { ValidIncident, CancelIncident, CommentIncident, CreateIntervIncident } = incidentService;
const validate = (incident: Incident, comment: string, title?: string) =>
  ValidIncident(incident, { share: tell(comment), title }, -1);

// A row gives what really happens on the server and whether that may pass for the validation with
// "We are on it". Different words fail on the comparison of words; another title or a refusal has
// the same words and must be told apart by `isDecided`.
test.each<[string, boolean, (incident: Incident) => Promise<unknown>]>([
  ['the decision itself', true, (incident) => validate(incident, 'We are on it')],
  ['nothing', false, async () => undefined],
  ['the same in other words', false, (incident) => validate(incident, 'Is it urgent?')],
  ['the same with another title', false, (incident) => validate(incident, 'We are on it', 'Drip')],
  ['a refusal', false, (incident) => CancelIncident(incident, { share: tell('We are on it') })],
])('after a lost answer, %s is taken for the manager’s own: %s', async (_, isFound, happen) => {
  const incident = await findIncident('toValidate');
  // Drafted before anything is sent, so that the changed incident is held against what the manager
  // set out from.
  const draft = startDraft(incident);
  const isOwn: IsOwnStep = (_entry, changed) => isDecided('validation', draft, changed);
  const deciding = act(incident, isOwn, () => happen(incident));
  // When nothing matching is found, the original error has to come through, not a success or
  // another message.
  await (isFound ? expect(deciding).resolves.toBeDefined() : expect(deciding).rejects.toThrow('Disconnected'));
});

test('who decides again what has arrived unheard is not refused, unless somebody has decided otherwise', async () => {
  const incident = await findIncident('toValidate');
  // The draft starts from the incident as it was fetched at first, as for a manager whose page
  // hasn't heard of the decision yet.
  const decide = (decision: Decision, send: () => Promise<unknown>) => {
    const isOwn: IsOwnStep = (_entry, changed) => isDecided(decision, startDraft(incident), changed);
    return sendFinalStep(send, findStep(incident._id, tell('We are on it'), isOwn));
  };
  // Goes past `sendFinalStep` on purpose: this is the earlier attempt that arrived without the
  // manager knowing.
  await validate(incident, 'We are on it');
  await decide('validation', () => validate(incident, 'We are on it'));
  // The words are the same as in the validation, so only `isDecided('refusal', …)` keeps that
  // entry from counting. The look comes back empty and the server's refusal is thrown on.
  const refusing = decide('refusal', () => CancelIncident(incident, { share: tell('We are on it') }));
  await expect(refusing).rejects.toMatchObject({ reason: 'Not possible any more' });
});

test('a visit whose answer gets lost is found, and no other visit is taken for it', async () => {
  const incident = await findIncident('toDealt');
  const visitOn = (date: string): InterventionDraft => ({
    ...emptyIntervention,
    selectInternalTechnician: true,
    hasDate: true,
    interventionDate: new Date(date),
  });
  // Returns a function, so that the visit is planned only when `act` calls it, after `known` and
  // `look` have been prepared.
  const plan = (draft: InterventionDraft) => () =>
    CreateIntervIncident(incident._id, { share: tell('We are on it'), ...readIntervention(draft) }, -1);
  const [monday, tuesday] = [visitOn('2099-03-02T10:00:00Z'), visitOn('2099-03-03T10:00:00Z')];
  const isOwn: IsOwnStep = (entry) => isPlanOf(monday, entry);
  // Both visits carry the same words, so the date alone separates them. Tuesday's plan is really
  // made, but `isPlanOf(monday, …)` turns it down; it then stays in the history while Monday's is
  // looked for.
  await expect(act(incident, isOwn, plan(tuesday))).rejects.toThrow('Disconnected');
  await expect(act(incident, isOwn, plan(monday))).resolves.toBeDefined();
});

test('a note left in doubt is not written again when the manager comes back and adds it once more', async () => {
  const { _id } = await findIncident('toDealt');
  const share = tell('The plumber has the key');
  const write = () => CommentIncident(_id, { share }, -1);
  // Only the first call is replaced; later ones fall back to `write`. The note is written first,
  // and then the next reading of the publication is made to fail too, so the look can't settle the
  // matter and the step ends as MAYBE_SENT.
  const send = jest.fn(write).mockImplementationOnce(async () => {
    await write();
    jest.spyOn(Meteor, 'readPublication').mockRejectedValueOnce(new Error('Disconnected'));
    throw new Error('Disconnected');
  });
  // Each call makes a new `findStep`, so the doubt can't live there: it is kept by the senders in
  // managerSteps, under user, incident and 'Note'. A changed title would lose it.
  const addNote = () => sendStep(_id, 'Note', { choice: share, send, ...findStep(_id, share, () => true) });
  await expect(addNote()).rejects.toThrow('MAYBE_SENT');
  await addNote();
  expect(send).toHaveBeenCalledTimes(1);
  await addNote(); // known to be there now, so this is another one
  expect(send).toHaveBeenCalledTimes(2);
});
