/*
 * Calls the messenger's methods and publications directly as different people and reads the lists
 * as each of them would see them. Helpers turn a name into a caller, start conversations or
 * requests, and rebuild the first page of a list from what a publication returns. Nothing goes
 * over a connection, so a list is read again after each change instead of waited for. Each test
 * starts with a new building, so none depends on another.
 */
import assert from 'node:assert/strict';
import { beforeEach, test } from 'node:test';
import { badgesOf } from '../building/badges.mts';
import { Building } from '../building/building.mts';
import { history } from '../building/history.mts';
import { idOf } from '../building/ids.mts';
import { conversations, messages, startConversation } from '../building/messages/conversations.mts';
import { findByAddress } from '../building/people.mts';
import { requestTypeId } from '../building/requests/requestTypes.mts';
import contacts from './features/contacts.mts';
import feature from './features/messenger.mts';
import people from './features/people.mts';

const london = idOf('Brightlane House');
const manchester = idOf('Canal Yard');
/**
 * Ids follow from the mail address, so they are the same in each new building and can be worked
 * out once, up here.
 */
const idOfPerson = (name: string) => idOf(`${name}@brightlane.test`);
const [occupant, traveller, manager] = ['occupant', 'traveller', 'manager'].map(idOfPerson);

/**
 * Replaced before each test, which is why the helpers read the variable when they are called and
 * don't keep a building of their own.
 */
let building: Building;
beforeEach(() => {
  building = new Building();
});

const callerOf = (name: string) => {
  const user = findByAddress(building, `${name}@brightlane.test`);
  assert.ok(user);
  return { building, user, device: { signIn() {}, signOut() {} } };
};
/**
 * Looks in the messenger first, then among the contacts, which have methods such as blocking. The
 * cast to string suits calls that return a conversation's id; for others the result is ignored.
 */
const call = (name: string, method: string, ...args: unknown[]) =>
  (feature.methods?.[method] ?? contacts.methods?.[method])?.(callerOf(name), args) as string;

interface Listed {
  _id: string;
  unread: boolean;
  targetUser?: string;
  lastMsgString?: string;
}
/** The first page of a list as somebody has it now. */
const list = (name: string, publication: string, condoId = london, filterCriteria: object = {}) => {
  const ask = feature.publications?.[publication];
  const found = ask?.(callerOf(name), [{ condoId, pageNumber: 0, filterCriteria }]) ?? {};
  // The page is a row of its own whose fields, apart from _id, point to conversations by itemId.
  // Without that row the default gives an empty list.
  const [{ _id: _, ...entries } = { _id: '' }] = found[`${publication}@`] ?? [];
  const shown = (found.conversations ?? []) as unknown as Listed[];
  // Goes through the page's entries and not the conversations, so the order is that of the page;
  // an entry without its conversation drops out.
  return Object.values(entries as Record<string, { itemId: string }>).flatMap(
    ({ itemId }) => shown.find(({ _id }) => _id === itemId) ?? [],
  );
};

/**
 * Returns the conversation's id, which the tests then look for in the lists.
 */
const write = (name: string, others: (string | undefined)[], message = 'Tea at four?', condoId = london) =>
  call(name, 'addMessage', { target: 'occupant', condoId, message, files: [], destinataires: others });
/**
 * Starts the request on the building's data directly, without going through addMessage. It names
 * no participants: managers see it by their rights.
 */
const ask = (name: string, condoId = london) =>
  startConversation(callerOf(name), {
    condoId,
    target: 'manager',
    participants: [],
    incidentType: requestTypeId(condoId, 'question'),
    text: 'Where is the hose?',
    attachments: [],
  });

test('a message is on top of the lists, unread until it is opened, and what is deleted leaves them', () => {
  const id = write('occupant', [idOfPerson('coordinator')]);
  // A function, because the top entry has to be read again after each step.
  const top = () => list('coordinator', 'messenger-feed')[0];
  assert.deepEqual([top()?._id, top()?.unread, top()?.targetUser], [id, true, occupant]);
  assert.equal(list('occupant', 'messenger-feed')[0]?.unread, false);
  const badge = () => badgesOf(callerOf('coordinator')).find(({ _id }) => _id === london);
  // Spreading the badge into what is expected leaves just the two named counts to be checked,
  // whatever else it holds.
  assert.deepEqual(badge(), { ...badge(), messenger_personnal: 1, messenger_enterprise: 0 });
  call('coordinator', 'updateLastVisit', id);
  assert.deepEqual([top()?.unread, badge()], [false, { ...badge(), messenger_personnal: 0 }]);

  call('coordinator', 'addComment', id, 'Gladly', []);
  // The comment was added last, so it is the last message in the building.
  const [last] = building.list(messages).slice(-1);
  call('coordinator', 'removeMessageFeed', last?._id);
  // With the newest message gone, the list falls back to the text of the one before it.
  assert.equal(top()?.lastMsgString, 'Tea at four?');
  const first = building.find(messages, ({ conversationId }) => conversationId === id);
  // This was the last message left, so the conversation goes from the list with it.
  call('occupant', 'removeMessageFeed', first?._id);
  assert.notEqual(top()?._id, id);
});

test('a request reaches every manager who may see it, goes into the archive, and comes back with the next message', () => {
  const id = ask('occupant');
  for (const name of ['manager', 'assistant']) assert.equal(list(name, 'messenger-manager-feed')[0]?._id, id);
  // A request belongs in the managers' list and mustn't turn up among the manager's own
  // conversations as well.
  assert.ok(!list('manager', 'messenger-feed').some(({ _id }) => _id === id));
  assert.equal(building.list(history).at(-1)?.modulePostId, id);
  assert.throws(() => call('occupant', 'archive-multiple-conversation', [id]), /Not allowed/);
  call('manager', 'archive-multiple-conversation', [id]);
  assert.notEqual(list('manager', 'messenger-manager-feed')[0]?._id, id);
  // The archive is the same list with a filter, so the request has moved there and isn't lost.
  assert.equal(list('manager', 'messenger-manager-feed', london, { isArchived: true })[0]?._id, id);
  call('occupant', 'addComment', id, 'Found it', []);
  assert.equal(list('manager', 'messenger-manager-feed')[0]?._id, id);
});

test('a search finds people and words, whatever their case and accents', () => {
  const search = (searchText: string) => list('occupant', 'messenger-feed', london, { searchText }).length;
  // The accent may be missing or too many: Theo finds as much as THÉO, and soúp still finds a
  // message.
  assert.deepEqual([search('THÉO'), search('Theo'), search('soúp'), search('nobody wrote this')], [2, 2, 1, 0]);
});

test('whoever has no right to it is refused', () => {
  // This conversation is there from the start, as a new building has it, and
  // checkResidentRoomExist gives its id.
  const pair = call('occupant', 'checkResidentRoomExist', [traveller], london);
  const request = ask('occupant');
  const inYard = ask('traveller', manchester);
  const first = building.find(messages, ({ conversationId }) => conversationId === request)?._id;
  const theirs = building.find(
    messages,
    ({ conversationId, userId }) => conversationId === pair && userId === traveller,
  );
  // Each row has the expected reason, who calls, and then the method with its arguments, typed as
  // the parameters of call without the name.
  const refusals: [RegExp, string, ...(Parameters<typeof call> extends [string, ...infer Rest] ? Rest : never)][] = [
    [/not found/, 'coordinator', 'addComment', pair, 'Hello', []],
    [/not found/, 'coordinator', 'inviteUserToConversation', pair, [idOfPerson('coordinator')]],
    [/not found/, 'coordinator', 'setConversationName', pair, 'Ours'],
    [/not found/, 'manager', 'updateLastVisit', pair],
    [/Not in this building/, 'occupant', 'inviteUserToConversation', pair, [idOfPerson('student')]],
    [/Not allowed/, 'assistant', 'addComment', inYard, 'I look into it', []],
    [/Not yours/, 'occupant', 'updateMessageFeed', theirs?._id, 'No', []],
    [/Not yours/, 'occupant', 'removeMessageFeed', theirs?._id],
    [/request itself/, 'occupant', 'removeMessageFeed', first],
    [/Nothing to send/, 'occupant', 'addComment', pair, '', []],
  ];
  // All rows run on the same building, which works because a refused call changes nothing that a
  // later row needs.
  for (const [reason, name, method, ...args] of refusals) {
    assert.throws(() => call(name, method, ...args), reason, `${name} ${method}`);
  }
  assert.throws(() => write('occupant', [idOfPerson('student')]), /Not in this building/);
  // Comes after the rows above, since from here on the occupant's comments to this pair are
  // refused as blocked, whatever they contain.
  call('traveller', 'blockUser', occupant);
  assert.throws(() => call('occupant', 'addComment', pair, 'Hello', []), /Blocked/);
  assert.throws(() => write('occupant', [traveller]), /Blocked/);
});

test('the same people find their conversation again, but no request', () => {
  const room = write('occupant', [idOfPerson('coordinator')]);
  const message = { condoId: london, users: [traveller, manager], message: 'Psst', files: [] };
  // The manager writes to the traveller as a manager, which makes a conversation of another kind
  // than one among occupants.
  const secret = call('manager', 'addMessageFromManagerMessengerGlobal', message);
  ask('occupant');
  const find = (name: string, kind: string, others: unknown[]) => call(name, `check${kind}RoomExist`, others, london);
  // Whoever is asking counts as one of the people, so the coordinator finds the room that the
  // occupant began.
  assert.equal(find('coordinator', 'Resident', [occupant]), room);
  // The occupant has just sent a request to the managers, yet asking for a conversation with them
  // finds none.
  assert.equal(find('occupant', 'Manager', []), undefined);
  // Both questions name the same two people. Looking among occupants finds nothing; only the
  // managers' kind gives the conversation.
  assert.deepEqual(
    ['Resident', 'Manager'].map((kind) => find('traveller', kind, [manager])),
    [undefined, secret],
  );
  assert.equal(building.get(conversations, secret)?.createdBy, manager);
});

test('occupants choose among occupants, managers among all who may write', () => {
  const find = (name: string, type: string, search: string) => {
    const request = { condoId: manchester, pageNumber: 0, filterCriteria: { type, name: search } };
    return people.publications?.['condo-users']?.(callerOf(name), [request]).users?.length;
  };
  // The same name in the same building: hidden from an occupant who searches, found by a manager.
  assert.deepEqual(
    [find('traveller', 'messenger', 'keller'), find('portfolio', 'messenger-manager', 'keller')],
    [0, 1],
  );
  assert.equal(find('portfolio', 'messenger-manager', 'hartmann'), 0, 'who may only look on');
});
