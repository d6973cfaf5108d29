import { type Conversation, conversations, messages, typing } from '../../building/conversations.mts';
import { newId } from '../../building/ids.mts';
import { users } from '../../building/people.mts';
import { describeFile, type FileInput } from '../../graphql/describe.mts';
import { describePerson } from '../describePerson.mts';
import { type Caller, type Feature, method, publication } from '../feature.mts';
import { condosOf, pagedPublications } from '../pagedLists.mts';
import { ServerError } from '../serverError.mts';
import { anything, list, optional, record, text } from '../shapes.mts';

const findConversation = ({ building, user }: Caller, id: string) => {
  const conversation = building.get(conversations, id);
  if (!conversation?.participants.includes(user._id)) throw new ServerError(404, 'Conversation not found');
  return conversation;
};

const describePeople = ({ building }: Caller, { participants }: Conversation) =>
  participants.flatMap((id) => building.get(users, id) ?? []).map(describePerson);

const files = optional(list(anything));
const readFiles = ({ building }: Caller, given?: unknown[] | null) =>
  (given ?? []).map((file) => describeFile(building, 'messenger', file as FileInput));

const addMessage = (caller: Caller, conversationId: string, written: string, given?: unknown[] | null) => {
  const { building, user } = caller;
  const now = new Date();
  building.put(messages, {
    _id: newId(),
    conversationId,
    userId: user._id,
    text: written,
    attachments: readFiles(caller, given),
    createdAt: now,
    updatedAt: now,
  });
  building.update(conversations, conversationId, { updatedAt: now });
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
        users: describePeople(caller, conversation),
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
          return {
            entries: found.map(({ _id }) => ({ itemId: _id })),
            documents(isShown) {
              const shown = found.filter(({ _id }) => isShown(_id));
              return { conversations: shown, users: shown.flatMap((room) => describePeople(caller, room)) };
            },
          };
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
            .sort((a, b) => b.createdAt.getTime() - a.createdAt.getTime());
          return {
            entries: found.map(({ _id }) => ({ itemId: _id })),
            documents: (isShown) => ({
              messagesFeed: found.filter(({ _id }) => isShown(_id)),
              users: conversation ? describePeople(caller, conversation) : [],
            }),
          };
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
      const attachments = readFiles(caller, given);
      caller.building.update(messages, id, { text: written, attachments, updatedAt: new Date() });
    }),
    removeMessageFeed: method([text], (caller, id) => {
      findOwnMessage(caller, id);
      caller.building.remove(messages, id);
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
