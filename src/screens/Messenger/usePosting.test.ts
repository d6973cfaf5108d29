import { renderHook } from '@testing-library/react-native';
import { Alerts } from '~/components/alerts';
import { createConversation, postMessage } from '~/server/messengerService';
import { readNewest } from '~/server/pagedPublications';
import { isUnsent, type LateSearch } from '~/server/sendOnce';
import { openApplication } from '~/testing/openApplication';
import { usePosting } from './usePosting';

let application: Awaited<ReturnType<typeof openApplication>>;
let condoId: string;
let colleague: string;
const alert = jest.spyOn(Alerts, 'alert').mockImplementation();

beforeAll(async () => {
  jest.spyOn(console, 'warn').mockReturnValue();
  application = await openApplication();
  await application.signIn('colleague@brightlane.test');
  colleague = application.Meteor.userId ?? '';
  await application.signIn('occupant@brightlane.test');
  condoId = application.Meteor.user.condos?.[0] ?? '';
});
afterAll(() => application.close());
beforeEach(() => alert.mockClear());

/** The server does what the next call of this method asks, and its answer gets lost; or only its fault comes. */
const loseAnswer = (method: string, isDone = true) => {
  const { Meteor } = application;
  const call = Meteor.call.bind(Meteor);
  const spy = jest.spyOn(Meteor, 'call').mockImplementation(async (name, ...args) => {
    if (name !== method) return call(name, ...args);
    spy.mockRestore();
    if (isDone) await call(name, ...args);
    throw new Error('Disconnected');
  });
};

const readTexts = async (messageId: string) => {
  const thread = { subscription: 'conversation-messages', queryParam: messageId, queryParamName: 'messageId' };
  return (await readNewest('conversation-messages', { ...thread, pageSize: 15 })).map(({ text }) => text);
};

const open = async (conversationId?: string) => {
  const options = {
    condoId,
    participants: [colleague],
    target: 'occupant',
    onStarted: jest.fn(),
    askDeletion: jest.fn(),
  };
  const { result } = await renderHook(() => usePosting({ conversationId, ...options }));
  return { ...options, post: (text: string) => result.current(text, [], []) };
};

test('a message whose answer was lost is sent once, also when it says the same as the one before', async () => {
  const people = [application.Meteor.userId ?? '', colleague];
  const id = await createConversation(condoId, people, 'OK');
  await readTexts(id);
  const { post } = await open(id);
  loseAnswer('addComment');
  expect(await post('OK')).toBe(true);
  expect(alert).not.toHaveBeenCalled();

  loseAnswer('addComment', false);
  expect(isUnsent(await post('OK'))).toBe(true);
  expect(alert).toHaveBeenCalledTimes(1);
  expect(await readTexts(id)).toEqual(['OK', 'OK']);
  expect(await post('OK')).toBe(true);
  expect(await readTexts(id)).toEqual(['OK', 'OK', 'OK']);
});

test('a message that arrives after its failure was told is found, and then the same can be written again', async () => {
  const people = [application.Meteor.userId ?? '', colleague];
  const id = await createConversation(condoId, people, 'Tea?');
  const { post } = await open(id);
  loseAnswer('addComment', false);
  const search = (await post('Yes')) as LateSearch;
  expect(await search(() => true)).toBe(false);
  await postMessage(id, 'Yes', []);
  expect([await search(() => false), await search(() => true)]).toEqual([false, true]);
  expect(await post('Yes')).toBe(true);
  expect(await readTexts(id)).toEqual(['Yes', 'Yes', 'Tea?']);
});

test('a conversation whose start got no answer is found, and goes on', async () => {
  const { post, onStarted } = await open();
  loseAnswer('addMessage');
  expect(await post('Tea at four?')).toBe(true);
  expect(await post('Or five?')).toBe(true);
  expect(onStarted).toHaveBeenCalledTimes(1);
  expect(await readTexts(onStarted.mock.lastCall?.[0])).toEqual(['Or five?', 'Tea at four?']);
});

test('while a start may have arrived, further messages wait with it, and all end up in one conversation', async () => {
  const { post, onStarted } = await open();
  loseAnswer('addMessage', false);
  const texts = ['A walk?', 'At five?', 'By the river?'];
  expect(await Promise.all(texts.map(post))).toEqual([expect.any(Function), false, false]);
  const id = await createConversation(condoId, [application.Meteor.userId ?? '', colleague], 'A walk?');
  for (const text of texts) expect(await post(text)).toBe(true);
  expect(onStarted.mock.calls).toEqual([[id]]);
  expect((await readTexts(id)).toReversed()).toEqual(texts);
});
