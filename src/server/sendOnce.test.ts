/*
 * Checks what the senders tell, and what they send again, when an answer is lost, is a refusal or
 * never comes. A small server in memory plays through a list of fates, one for each request, while
 * a switch decides whether its records can be looked at. The tests compare what the caller was
 * told with what the server kept, since a wrong repeat shows as a surplus record. Where waits
 * would take real seconds the timers are fake, and such a test has to switch the real ones back
 * on.
 */
import { MeteorError } from './meteor/connection/Calls';
import { createMessageSender, createSender, SendingDoubt, sendChange, sendDeletion } from './sendOnce';

jest.spyOn(console, 'warn').mockReturnValue();

/** A server that keeps the words it is sent, and whose answers get lost. */
const openServer = () => {
  const kept: { _id: string; words: string }[] = [];
  const server = {
    kept,
    /** What the next requests come to; then they succeed. */
    fate: [] as ('answer lost' | 'request lost' | 'refused' | 'offline')[],
    isReadable: true,
    errand: (words: string) => ({
      choice: words,
      async send() {
        // Each request uses up one fate. Once the list is empty, `shift` gives undefined and the
        // request succeeds.
        const fate = server.fate.shift();
        if (fate === 'refused') throw new MeteorError({ error: 403, reason: 'Not here' });
        if (fate === 'offline') throw Object.assign(new Error('Offline'), { isSent: false });
        const made = { _id: `${kept.length}`, words };
        if (fate !== 'request lost') kept.push(made);
        // Both losses end in the same error, although only one of them left a record: the sender
        // can tell them apart by looking, not by the error.
        if (fate) throw new Error('Disconnected');
        return made;
      },
      async look() {
        if (!server.isReadable) throw new Error('Disconnected');
        // Older records with the same words come too, so finding something doesn't yet prove that
        // the last request arrived.
        return kept.filter((one) => one.words === words);
      },
    }),
  };
  return server;
};

test('an answer that was lost is found, and only what was not there before counts', async () => {
  const server = openServer();
  const send = createSender<{ _id: string }>();
  await send(server.errand('OK'));
  server.fate = ['answer lost'];
  expect(await send(server.errand('OK'))).toMatchObject({ _id: '1' });
  server.fate = ['request lost'];
  // Looking shows records 0 and 1, both there before, so the request certainly made nothing and
  // the plain error is told instead of a doubt.
  await expect(send(server.errand('OK'))).rejects.toThrow('Disconnected');
  expect(await send(server.errand('OK'))).toMatchObject({ _id: '2' });
  expect(server.kept).toHaveLength(3);
});

test.each([
  ['leaves the device', () => Promise.reject(Object.assign(new Error('Disconnected'), { isSent: false }))],
  ['is answered', () => new Promise<never>(() => {})],
])('while nothing %s nothing is sent, and the user needn’t wait for that twice', async (_, look) => {
  jest.useFakeTimers();
  const server = openServer();
  const send = createSender<{ _id: string }>();
  const failure = send({ ...server.errand('Tea'), look }).catch((error) => error);
  await jest.advanceTimersByTimeAsync(10_000);
  expect(await failure).not.toBeInstanceOf(SendingDoubt);
  // A send that succeeded would pass the check above as well; the empty server rules it out.
  expect(server.kept).toHaveLength(0);
  jest.useRealTimers();
});

test('while it can’t be known, the user hears that and nothing is sent again', async () => {
  const server = openServer();
  const send = createSender<{ _id: string }>();
  server.fate = ['answer lost'];
  // With `known` given, nothing has to be looked up before sending, so the server may become
  // unreadable right after the call.
  const first = send({ ...server.errand('Lamp'), known: () => [] });
  server.isReadable = false;
  await expect(first).rejects.toThrow('MAYBE_SENT');
  // No fate is left, so this request would have succeeded had it been sent: the doubt is told
  // without sending.
  await expect(send(server.errand('Lamp'))).rejects.toThrow('MAYBE_SENT');
  server.isReadable = true;
  expect(await send(server.errand('Lamp'))).toMatchObject({ _id: '0' });
  expect(server.kept).toHaveLength(1);
});

test('without a choice, a corrected form still means what was made', async () => {
  const server = openServer();
  const send = createSender<{ words: string }>();
  server.fate = ['answer lost'];
  server.isReadable = false;
  const errand = (words: string) => ({ ...server.errand(words), choice: undefined, known: () => [] });
  await expect(send(errand('Oto'))).rejects.toThrow('MAYBE_SENT');
  server.isReadable = true;
  // Looking for "Otto" would find nothing. The record comes from the look of the first errand,
  // which the sender has held on to.
  expect(await send(errand('Otto'))).toMatchObject({ words: 'Oto' });
  expect(server.kept).toHaveLength(1);
});

test.each([
  ['answer lost', ['SENT_BEFORE', '09:30'], ['16:15', '09:30']],
  ['request lost', ['09:30', '09:30'], ['09:30', '09:30']],
] as const)('the choice was changed after an %s', async (fate, outcomes, kept) => {
  const server = openServer();
  const send = createSender<{ words: string }>();
  server.fate = [fate];
  server.isReadable = false;
  await expect(send({ ...server.errand('16:15'), known: () => [] })).rejects.toThrow('MAYBE_SENT');
  server.isReadable = true;
  const press = () =>
    send(server.errand('09:30')).then(
      ({ words }) => words,
      ({ message }) => message,
    );
  // After a lost answer the first press finds 16:15 and sends nothing; the second sends 09:30.
  // After a lost request there is nothing to find, so both presses send.
  expect([await press(), await press()]).toEqual(outcomes);
  expect(server.kept.map(({ words }) => words)).toEqual(kept);
});

test('a refusal is told as it is; where nothing can be looked at, the next press sends', async () => {
  const server = openServer();
  const send = createSender<{ _id: string }>();
  server.fate = ['refused', 'request lost'];
  const errand = { ...server.errand('Tea'), look: undefined };
  await expect(send(errand)).rejects.toMatchObject({ reason: 'Not here' });
  // Without a look a lost request stays in doubt, but the doubt doesn't block the next press: that
  // one is sent, and here it leaves the one record.
  await expect(send(errand)).rejects.toThrow('MAYBE_SENT');
  await send(errand);
  expect(server.kept).toHaveLength(1);
});

test('a message is looked for while it is tried again, and is a new one after another', async () => {
  const server = openServer();
  const send = createMessageSender<{ _id: string }>();
  const write = (words: string) => send({ ...server.errand(words), known: () => server.kept.map(({ _id }) => _id) });
  server.fate = ['answer lost'];
  server.isReadable = false;
  await expect(write('Yes')).rejects.toThrow('MAYBE_SENT');
  server.isReadable = true;
  await write('Yes');
  server.fate = ['answer lost'];
  server.isReadable = false;
  await expect(write('Yes')).rejects.toThrow('MAYBE_SENT');
  server.isReadable = true;
  await write('Shall we go?');
  // The second "Yes" was left in doubt, but another message has been sent since, so this one
  // counts as new and makes a fourth record.
  await write('Yes');
  expect(server.kept.map(({ words }) => words)).toEqual(['Yes', 'Yes', 'Shall we go?', 'Yes']);
});

test('several messages that failed are each looked for when they are tried again', async () => {
  const server = openServer();
  const send = createMessageSender<{ _id: string }>();
  const write = (words: string) => send({ ...server.errand(words), known: () => [] });
  server.fate = ['answer lost', 'answer lost'];
  server.isReadable = false;
  await Promise.allSettled([write('One'), write('Two')]);
  server.isReadable = true;
  for (const words of ['One', 'Two', 'Three']) await write(words);
  expect(server.kept.map(({ words }) => words)).toEqual(['One', 'Two', 'Three']);
});

test.each([
  ['was lost once', ['answer lost'], 'done', 2],
  ['is lost each time', ['answer lost', 'answer lost', 'request lost', 'answer lost'], 'MAYBE_SENT', 3],
  ['is lost with the connection', ['answer lost', 'offline'], 'MAYBE_SENT', 1],
  ['is a refusal', ['refused'], 'Not here', 0],
  ['can’t come, since it never left the device', ['offline'], 'Offline', 0],
] as const)('a change whose answer %s', async (_, fate, outcome, arrivals) => {
  jest.useFakeTimers();
  const server = openServer();
  server.fate = [...fate];
  const sending = sendChange(() => server.errand('Lamp').send()).then(
    () => 'done',
    ({ message }) => message,
  );
  await jest.advanceTimersByTimeAsync(10_000);
  // Four fates give four tries, three of which arrive; a fifth would meet no fate and end in
  // "done". An offline retry doesn't lift the doubt that the first try left.
  expect(await sending).toBe(outcome);
  expect(server.kept).toHaveLength(arrivals);
  jest.useRealTimers();
});

const refused = new MeteorError({ error: 403, reason: 'Not yours' });
const lost = new Error('Disconnected');

test.each([
  ['was refused, of what is still there', refused, async () => 'Lamp', 'Not yours'],
  ['was refused, of what is gone', refused, async () => undefined, 'done'],
  ['was refused, of what nobody can look for', refused, () => Promise.reject(lost), 'Not yours'],
  ['got no answer, of what is still there', lost, async () => 'Lamp', 'Disconnected'],
  ['got no answer, of what nobody can look for', lost, () => Promise.reject(lost), 'MAYBE_SENT'],
  ['never left the device', Object.assign(new Error('Offline'), { isSent: false }), async () => undefined, 'Offline'],
])('a deletion that %s', async (_, failure, find, outcome) => {
  // When `find` gives undefined the thing is gone, which turns a refusal into success. A deletion
  // that never left the device stays a failure even then.
  const deletion = sendDeletion(() => Promise.reject(failure), find);
  const told = deletion.then(
    () => 'done',
    ({ reason, message }) => reason ?? message,
  );
  expect(await told).toBe(outcome);
});

test('what turns out to be deleted after the doubt was told is gone then', async () => {
  jest.useFakeTimers();
  const answer = Promise.withResolvers<undefined>();
  const onGone = jest.fn();
  const told = sendDeletion(
    () => Promise.reject(lost),
    () => answer.promise,
    onGone,
  ).catch(({ message }) => message);
  // The look hasn't answered by now, so the doubt is told; its answer is still listened to, and
  // undefined then means gone.
  await jest.advanceTimersByTimeAsync(10_000);
  expect(await told).toBe('MAYBE_SENT');
  expect(onGone).not.toHaveBeenCalled();
  answer.resolve(undefined);
  await jest.advanceTimersByTimeAsync(0);
  expect(onGone).toHaveBeenCalledTimes(1);
  jest.useRealTimers();
});
