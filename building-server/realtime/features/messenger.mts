import { type Conversation, conversations, messages, typing } from '../../building/conversations.mts';
import { newestFirst } from '../../building/days.mts';
import { addHistory } from '../../building/history.mts';
import { newId } from '../../building/ids.mts';
import { notify } from '../../building/notifications.mts';
import { addView } from '../../building/views.mts';
import { describeFiles } from '../../graphql/describe.mts';
import { describePeople } from '../describePerson.mts';
import { type Caller, type Feature, method, publication } from '../feature.mts';
import { condosOf, listOf, pagedPublications } from '../pagedLists.mts';
import { ServerError } from '../serverError.mts';
import { anything, list, optional, record, text } from '../shapes.mts';

const findConversation = ({ building, user }: Caller, id: string) => {
  const conversation = building.get(conversations, id);
  if (!conversation?.participants.includes(user._id)) throw new ServerError(404, 'Conversation not found');
  return conversation;
};

const files = optional(list(anything));

const addMessage = (caller: Caller, conversationId: string, written: string, given?: unknown[] | null) => {
  const { building, user } = caller;
  const now = new Date();
  building.put(messages, {
    _id: newId(),
    conversationId,
    userId: user._id,
    text: written,
    attachments: describeFiles(building, 'messenger', given),
    createdAt: now,
    updatedAt: now,
  });
  const conversation = building.update(conversations, conversationId, { updatedAt: now });
  if (!conversation) return;
  const { condoId, participants, target } = conversation;
  if (target === 'manager' && user.role === 'occupant') {
    addHistory(caller, {
      condoId,
      module: 'messenger',
      modulePostId: conversationId,
      action: 'newMessage',
      detail: written,
    });
  }
  const text = `${user.profile.firstname} ${user.profile.lastname}: ${written || '📎'}`;
  notify(caller, participants, { type: 'messenger', postId: conversationId, condoId }, text);
};

const findOwnMessage = ({ building, user }: Caller, id: string) => {
  const message = building.get(messages, id);
  if (message?.userId !== user._id) throw new ServerError(403, 'Not yours');
  return message;
};

/** The conversation that these people already have, whoever else they talk to. */
const findRoom = method([list(text), text], ({ building, user }, userIds, condoId) => {
  const people = new Set([user._id, ...userIds]);
  const isTheirs = ({ participants }: Conversation) =>
    participants.length === people.size && participants.every((id) => people.has(id));
  return building.find(conversations, (room) => room.condoId === condoId && isTheirs(room))?._id;
});

const feature: Feature = {
  publications: {
    'conversation-detail': publication([text], (caller, id) => {
      const conversation = findConversation(caller, id);
      return {
        conversations: [conversation],
        users: describePeople(caller, conversation.participants),
        IsTyping: caller.building
          .list(typing)
          .filter(({ _id, conversationId }) => conversationId === id && _id !== caller.user._id)
          .map(({ _id, conversationId }) => ({ _id, conversationId, userId: _id })),
      };
    }),
    ...pagedPublications({
      'messenger-feed': {
        list(caller, value) {
          const condoIds = condosOf(caller, value);
          const found = caller.building
            .list(conversations)
            .filter(({ condoId, participants }) => condoIds.includes(condoId) && participants.includes(caller.user._id))
            .sort((a, b) => b.updatedAt.getTime() - a.updatedAt.getTime());
          return listOf(found, (shown) => ({
            conversations: shown,
            users: describePeople(
              caller,
              shown.flatMap(({ participants }) => participants),
            ),
          }));
        },
      },
      'conversation-messages': {
        param: 'messageId',
        list(caller, id) {
          // Before its first message, a device has no conversation to name: it names the building.
          const conversation = caller.building.get(conversations, id) && findConversation(caller, id);
          const found = caller.building
            .list(messages)
            .filter(({ conversationId }) => conversationId === id)
            .sort(newestFirst);
          return listOf(found, (shown) => ({
            messagesFeed: shown,
            users: describePeople(caller, conversation?.participants ?? []),
          }));
        },
      },
    }),
  },
  methods: {
    addMessage: method(
      [record({ target: text, condoId: text, message: text, files, destinataires: list(text) })],
      (caller, { target, condoId, message, files: given, destinataires }) => {
        const { building, user } = caller;
        const { _id } = building.put(conversations, {
          _id: newId(),
          condoId,
          participants: [...new Set([user._id, ...destinataires])],
          target,
          createdBy: user._id,
          updatedAt: new Date(),
        });
        addMessage(caller, _id, message, given);
        return _id;
      },
    ),
    addComment: method([text, text, files], (caller, id, written, given) => {
      findConversation(caller, id);
      addMessage(caller, id, written, given);
    }),
    updateMessageFeed: method([text, text, files], (caller, id, written, given) => {
      findOwnMessage(caller, id);
      const attachments = describeFiles(caller.building, 'messenger', given);
      caller.building.update(messages, id, { text: written, attachments, updatedAt: new Date() });
    }),
    removeMessageFeed: method([text], (caller, id) => {
      findOwnMessage(caller, id);
      caller.building.remove(messages, id);
    }),
    updateLastVisit: method([text], (caller, id) => {
      addView(caller.building, findConversation(caller, id)._id, caller.user._id);
    }),
    checkResidentRoomExist: findRoom,
    checkManagerRoomExist: findRoom,
    userIsTyping: method([text], (caller, conversationId) => {
      findConversation(caller, conversationId);
      caller.building.put(typing, { _id: caller.user._id, conversationId });
    }),
    userIsNotTyping: method([], ({ building, user }) => building.remove(typing, user._id)),
  },
};
export default feature;
