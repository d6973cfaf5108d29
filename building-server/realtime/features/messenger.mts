/*
 * Serves conversations with their messages and shows who is typing, and takes in what people
 * write, change, delete or archive. Methods that get a conversation's id go through find, which
 * lets through only what the caller can open; findOwn adds the checks for changing one's own
 * messages. New conversations all end in start, and replies in writeMessage. The feeds list only
 * conversations that have a lastMsgUserId, so a change or deletion of a message is followed by
 * renewLast.
 */
import { condos } from '../../building/condos.mts';
import { newestFirst } from '../../building/days.mts';
import { wordsFor } from '../../building/examples.mts';
import { newId } from '../../building/ids.mts';
import {
  type Conversation,
  canOpen,
  checkPeople,
  checkWriter,
  conversations,
  hasContent,
  isOfManagement,
  listUnread,
  type Message,
  messages,
  renewLast,
  startConversation,
  typing,
  writeMessage,
} from '../../building/messages/conversations.mts';
import { notify } from '../../building/notifications.mts';
import { nameOf, plainNameOf, toPlain, users } from '../../building/people.mts';
import { checkCondo, checkRight, hasRight } from '../../building/rights.mts';
import { addView } from '../../building/views.mts';
import { describeFiles } from '../../graphql/describe.mts';
import { describePeople } from '../describePerson.mts';
import { type Caller, type Feature, method, publication } from '../feature.mts';
import { condosOf, listOf, pagedPublications } from '../pagedLists.mts';
import { ServerError } from '../serverError.mts';
import { anything, list, oneOf, optional, record, text } from '../shapes.mts';

/**
 * A conversation that doesn't exist and one that is closed to the caller give the same 404, so the
 * answer doesn't tell which it was.
 */
const find = (caller: Caller, id: string) => {
  const conversation = caller.building.get(conversations, id);
  if (!conversation || !canOpen(caller, conversation)) throw new ServerError(404, 'Conversation not found');
  return conversation;
};

/** Conversations as the caller reads them, with everybody whom their rows name. */
const describe = (caller: Caller, shown: Conversation[]) => {
  // Worked out once for all rows, so each row only looks into the set. Further down, targetUser is
  // the first participant who isn't the caller: in a group of three it names one of the two
  // others, and it is undefined if the caller is alone.
  const unread = new Set(listUnread(caller, shown).map(({ conversationId }) => conversationId));
  return {
    conversations: shown.map((conversation) => ({
      ...conversation,
      unread: unread.has(conversation._id),
      targetUser: conversation.participants.find((id) => id !== caller.user._id),
    })),
    users: describePeople(
      caller,
      shown.flatMap(({ participants, createdBy, lastMsgUserId = '', managerInCharge = [] }) => [
        ...participants,
        ...managerInCharge,
        createdBy,
        lastMsgUserId,
      ]),
    ),
  };
};

/** What a search looks through: people, names, subjects, and all that was written. */
const matches = ({ building }: Caller, search: string) => {
  // Gathered once, when the search begins; the function returned at the end then only looks ids
  // up. In flatMap a string stays one element and [] adds nothing, so this keeps just the
  // conversations with a hit. The search must already have gone through toPlain, as the texts do
  // here, or the two would not compare.
  const written = new Set(
    building
      .list(messages)
      .flatMap(({ conversationId, text: said = '' }) => (toPlain(said).includes(search) ? conversationId : [])),
  );
  // A participant who is no longer found simply doesn't match.
  const isNamed = (id: string) => {
    const person = building.get(users, id);
    return person && plainNameOf(person).includes(search);
  };
  // Any one hit is enough: a message, the name with the subject, or a participant.
  return ({ _id, name = '', subject = '', participants }: Conversation) =>
    written.has(_id) || toPlain(`${name} ${subject}`).includes(search) || participants.some(isNamed);
};

/** A list of conversations, the latest first. Those whose messages are all deleted are in none. */
const feedOf = (
  isListed: (caller: Caller, conversation: Conversation, criteria: Record<string, unknown>) => unknown,
) => ({
  // The feeds built from this differ only in isListed. A manager's conversations of management are
  // left out of 'messenger-feed' and belong to 'messenger-manager-feed', which also asks for a
  // right in the building and splits by isArchived.
  list(caller: Caller, value: string, criteria: Record<string, unknown>) {
    const condoIds = condosOf(caller, value);
    // Anything but a string counts as no search, and blanks around the words are dropped.
    const search = typeof criteria.searchText === 'string' ? toPlain(criteria.searchText.trim()) : '';
    // The messages are gone through once per search and not once per conversation, because
    // matches(caller, search) is evaluated a single time and filter gets the function it returns.
    // It comes last, when buildings and isListed have already thinned out the list.
    const found = caller.building
      .list(conversations)
      .filter(({ condoId, lastMsgUserId }) => condoIds.includes(condoId) && lastMsgUserId !== undefined)
      .filter((conversation) => isListed(caller, conversation, criteria))
      .filter(search ? matches(caller, search) : () => true)
      .sort((a, b) => b.updatedAt.getTime() - a.updatedAt.getTime());
    // describe is handed over as a function, so that unread marks and people are worked out for
    // the shown rows and not for all that was found.
    return listOf(found, (shown) => describe(caller, shown));
  },
});

/**
 * This is the shape of an argument, shared by the new conversations, replies and edits, so that
 * all of them take attachments in the same way.
 */
const files = optional(list(anything));
const opening = { condoId: text, message: text, files };

const filesOf = ({ building }: Caller, given?: unknown[] | null) => describeFiles(building, 'messenger', given);

type Given = { condoId: string; message: string; files?: unknown[] | null };

/**
 * The spread comes first, so building, text and attachments from the call win over whatever is in
 * others. The device's message becomes text here.
 */
const start = (
  caller: Caller,
  { condoId, message, files: given }: Given,
  others: Pick<Conversation, 'target' | 'participants'> & Partial<Conversation>,
) => startConversation(caller, { ...others, condoId, text: message, attachments: filesOf(caller, given) });

/**
 * find runs before writeMessage is called: whoever can't open the conversation gets its 404 and
 * nothing is written.
 */
const reply = method([text, text, files], (caller, id, written, given) => {
  writeMessage(caller, find(caller, id), { text: written, attachments: filesOf(caller, given) });
});

/** One of the caller's own messages, which they may change by that right. */
const findOwn = (caller: Caller, id: string, right: 'messenger.edit' | 'messenger.delete') => {
  // Having written it isn't enough. The author must still be able to open the conversation, hold
  // the right in its building and be allowed to write there, so a message can't be changed by
  // somebody who has since lost access.
  const message = caller.building.get(messages, id);
  if (!message) throw new ServerError(404, 'Message not found');
  if (message.userId !== caller.user._id) throw new ServerError(403, 'Not yours');
  const conversation = find(caller, message.conversationId);
  checkRight(caller, conversation.condoId, right);
  checkWriter(caller, conversation);
  return { message, conversation };
};

/** What a request began with says what it is about: it stays. */
const isRequestItself = ({ building }: Caller, { incidentType, _id }: Conversation, message: Message) =>
  incidentType !== undefined &&
  building
    .list(messages)
    .filter(({ conversationId }) => conversationId === _id)
    .every(({ createdAt }) => createdAt >= message.createdAt);

const invite = (caller: Caller, id: string, userIds: string[]) => {
  const { building, user } = caller;
  const conversation = find(caller, id);
  const { condoId, participants } = conversation;
  checkWriter(caller, conversation);
  // This goes over all ids given, including those who take part already.
  checkPeople(building, condoId, userIds);
  // The set drops ids named twice, the filter those who are in already: with participants a and b,
  // the ids b, c and c leave only c.
  const invited = [...new Set(userIds)].filter((userId) => !participants.includes(userId));
  // If everybody is there already, the call ends quietly, with no message and no notification.
  if (invited.length === 0) return;
  building.update(conversations, id, { participants: [...participants, ...invited] });
  // Each newcomer gets a message in their own name without a text, which marks in the thread when
  // they came. Code that reads messages therefore has to allow for a missing text, as matches
  // does.
  for (const userId of invited) {
    const now = new Date();
    building.put(messages, { _id: newId(), conversationId: id, userId, createdAt: now, updatedAt: now });
  }
  // One wording goes to all who were invited: wordsFor is given the building and not the reader.
  const words = { en: 'has added you to a conversation', fr: 'vous a ajouté à une conversation' };
  const written = `${nameOf(user)} ${wordsFor(building, condoId, words)}`;
  notify(caller, invited, { type: 'messenger', postId: id, condoId }, written);
};

/** The conversation that exactly these people have in the building. Requests are never taken up again. */
const findRoom = (isKind: (conversation: Conversation) => boolean) =>
  method([list(text), text], (caller, userIds, condoId) => {
    checkCondo(caller, condoId);
    // The caller is added here, so a device may name its own user or leave them out. Ids given
    // twice count once.
    const people = new Set([caller.user._id, ...userIds]);
    // Equal size and every participant in the set together mean the same people. For a, b and c,
    // the participants a and b fail by size, and a, b and d fail by d. This relies on participants
    // naming nobody twice.
    const isTheirs = ({ participants, isFromChatBot }: Conversation) =>
      !isFromChatBot && participants.length === people.size && participants.every((id) => people.has(id));
    // isKind keeps the two methods apart: for residents nothing addressed to 'manager' counts,
    // while for managers it does if it is global. Both leave out conversations with an
    // incidentType.
    const isRoom = (room: Conversation) => room.condoId === condoId && isTheirs(room) && isKind(room);
    // If there is none, the answer is undefined and not an error.
    return caller.building.find(conversations, isRoom)?._id;
  });

/**
 * Only the role is looked at here, not whether the manager belongs to the building.
 */
const checkManager = ({ user }: Caller) => {
  if (user.role !== 'manager') throw new ServerError(403, 'Only managers write like this');
};

const feature: Feature = {
  publications: {
    'conversation-detail': publication([text], (caller, id) => {
      // What can't be opened gives an empty result here, where find would throw. The entries in
      // typing have the user's id as their own, which is why _id is also sent as userId, and the
      // caller's own entry is left out.
      const conversation = caller.building.get(conversations, id);
      if (!conversation || !canOpen(caller, conversation)) return {};
      return {
        ...describe(caller, [conversation]),
        IsTyping: caller.building
          .list(typing)
          .filter(({ _id, conversationId }) => conversationId === id && _id !== caller.user._id)
          .map(({ _id, conversationId }) => ({ _id, conversationId, userId: _id })),
      };
    }),
    ...pagedPublications({
      'messenger-feed': feedOf(
        ({ user }, conversation) =>
          conversation.participants.includes(user._id) && !(user.role === 'manager' && isOfManagement(conversation)),
      ),
      'messenger-manager-feed': feedOf(
        (caller, conversation, { isArchived = false }) =>
          caller.user.role === 'manager' &&
          isOfManagement(conversation) &&
          hasRight(caller, conversation.condoId, 'messenger.seeAllMsgEnterprise') &&
          Boolean(conversation.isArchived) === isArchived,
      ),
      'conversation-messages': {
        param: 'messageId',
        list(caller, id) {
          // The building's greeting is no conversation: a device names the building in its place.
          const found = caller.building.get(condos, id) ? undefined : find(caller, id);
          // For a building's id found is undefined, which no message has as its conversation, so
          // the list is empty and there is no error.
          const thread = caller.building
            .list(messages)
            .filter(({ conversationId }) => conversationId === found?._id)
            .sort(newestFirst);
          return listOf(thread, (shown) => ({
            'conversation-messages': shown,
            users: describePeople(
              caller,
              shown.map(({ userId }) => userId),
            ),
          }));
        },
      },
    }),
  },
  methods: {
    addMessage: method(
      [record({ ...opening, target: oneOf(['occupant', 'Occupant', 'manager'] as const), destinataires: list(text) })],
      (caller, { target, destinataires, ...given }) => start(caller, given, { target, participants: destinataires }),
    ),
    addMessageCS: method([record({ ...opening, otherMembers: list(text) })], (caller, { otherMembers, ...given }) =>
      start(caller, given, { target: 'Conseil Syndical', participants: otherMembers }),
    ),
    addMessageKeeper: method([record({ ...opening, otherMembers: list(text) })], (caller, { otherMembers, ...given }) =>
      start(caller, given, { target: 'Gardien', participants: otherMembers }),
    ),
    addMessageFromManagerMessengerGlobal: method(
      [record({ ...opening, users: list(text) })],
      (caller, { users: participants, ...given }) => {
        checkManager(caller);
        // The global mark is what checkManagerRoomExist looks for later; without it this
        // conversation would not be found again.
        return start(caller, given, { target: 'manager', global: true, participants });
      },
    ),
    addMessageAsGestionnaire: method(
      [record({ ...opening, destinataires: list(text), typeMessage: text, details: optional(text) })],
      (caller, { destinataires: participants, typeMessage: incidentType, details, ...given }) => {
        checkManager(caller);
        // The incidentType makes this a request: its first message can't be deleted, and findRoom
        // passes it over. Missing or empty details both become '-', hence || and not ??.
        return start(caller, given, { target: 'manager', participants, incidentType, subject: details || '-' });
      },
    ),
    addComment: reply,
    newMessageIncidentFromMessenger: reply,
    updateMessageFeed: method([text, text, files], (caller, id, written, given) => {
      const { conversation } = findOwn(caller, id, 'messenger.edit');
      // Text and attachments are both replaced, not merged with what was there, so the emptiness
      // test below looks at the whole new message.
      const changes = { text: written, attachments: filesOf(caller, given) };
      if (!hasContent(changes)) throw new ServerError(400, 'Nothing is left of it');
      caller.building.update(messages, id, { ...changes, updatedAt: new Date() });
      renewLast(caller.building, conversation._id);
    }),
    removeMessageFeed: method([text], (caller, id) => {
      const { message, conversation } = findOwn(caller, id, 'messenger.delete');
      // Has to be asked while the message is still stored. Of messages from 10:00 and 10:05 in a
      // request, the first one stays and the second may go; if two share the earliest time, both
      // stay.
      if (isRequestItself(caller, conversation, message)) throw new ServerError(403, 'The request itself stays');
      caller.building.remove(messages, id);
      // Comes after the removal, so that the deleted message is no longer there to be taken as the
      // last one.
      renewLast(caller.building, conversation._id);
    }),
    inviteUserToConversation: method([text, list(text)], (caller, id, userIds) => invite(caller, id, userIds)),
    setConversationName: method([text, text], (caller, id, name) => {
      // Being able to open the conversation is enough to name it.
      caller.building.update(conversations, find(caller, id)._id, { name: name.trim() });
    }),
    'archive-multiple-conversation': method([list(text)], (caller, ids) => {
      // Three passes on purpose: all are found, then all rights are checked, and only then is
      // anything written. One bad id among ten thus leaves all ten as they were.
      const chosen = ids.map((id) => find(caller, id));
      for (const { condoId } of chosen) checkRight(caller, condoId, 'messenger.seeAllMsgEnterprise');
      for (const { _id } of chosen) caller.building.update(conversations, _id, { isArchived: true });
    }),
    updateLastVisit: method([text], (caller, id) => {
      addView(caller.building, find(caller, id)._id, caller.user._id);
    }),
    checkResidentRoomExist: findRoom(({ target, incidentType }) => target !== 'manager' && !incidentType),
    checkManagerRoomExist: findRoom(({ target, global, incidentType }) =>
      Boolean((target !== 'manager' || global) && !incidentType),
    ),
    userIsTyping: method([text], (caller, conversationId) => {
      // The entry is kept under the user's id, so typing in a second conversation replaces the
      // first, and userIsNotTyping needs no conversation.
      caller.building.put(typing, { _id: caller.user._id, conversationId: find(caller, conversationId)._id });
    }),
    userIsNotTyping: method([], ({ building, user }) => building.remove(typing, user._id)),
  },
};
export default feature;
