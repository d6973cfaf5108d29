import type { Right } from '../../../src/core/buildings/rightNames.ts';
import type {
  Conversation as ConversationDocument,
  ConversationMessage,
} from '../../../src/screens/Messenger/conversation.ts';
import type { Attachment } from '../attachments.mts';
import { countBadge } from '../badges.mts';
import { type Building, type Row, table } from '../building.mts';
import { newestFirst } from '../days.mts';
import { addHistory } from '../history.mts';
import { newId } from '../ids.mts';
import { notify } from '../notifications.mts';
import { managersIn, nameOf, users } from '../people.mts';
import { Refusal } from '../refusal.mts';
import { type Asker, hasRight } from '../rights.mts';
import { viewId, views } from '../views.mts';
import { writeConversations } from './conversationFixtures.mts';

/** What differs by reader is added when it is sent. */
export type Conversation = Omit<ConversationDocument, 'unread' | 'targetUser'> & {
  createdBy: string;
  participants: string[];
};

export interface Message extends ConversationMessage {
  conversationId: string;
  createdAt: Date;
  updatedAt: Date;
}

/** Somebody who is writing; `_id` is the user's. */
interface Typing extends Row {
  conversationId: string;
}

export const conversations = table((building) => writeConversations(building).map(({ conversation }) => conversation));
export const messages = table((building) => writeConversations(building).flatMap((written) => written.messages));
views.bring((building) => writeConversations(building).flatMap((written) => written.views));
export const typing = table<Typing>();

/** Others only tell that somebody has joined, or that an incident has arrived. */
export const hasContent = ({ text, attachments }: Pick<ConversationMessage, 'text' | 'attachments'>) =>
  Boolean(text || attachments?.length);

/** The managers' private conversations are their own; all others with the management belong to every manager. */
export const isOfManagement = ({ target, global }: Pick<Conversation, 'target' | 'global'>) =>
  target === 'manager' && !global;

const seesAll = (asker: Asker, condoId: string) =>
  asker.user.role === 'manager' && hasRight(asker, condoId, 'messenger.seeAllMsgEnterprise');

/** Those with the management: for managers who may see them all of them, for others their own. */
const listManagement = (asker: Asker, condoId: string) => {
  const isManager = seesAll(asker, condoId);
  return asker.building
    .list(conversations)
    .filter((conversation) => conversation.condoId === condoId && isOfManagement(conversation))
    .filter(({ participants, isArchived }) => (isManager ? !isArchived : participants.includes(asker.user._id)));
};

const listPersonal = ({ building, user }: Asker, condoId: string) =>
  building
    .list(conversations)
    .filter((conversation) => conversation.condoId === condoId && !isOfManagement(conversation))
    .filter(({ participants }) => participants.includes(user._id));

/** What others have written in these conversations since the reader last opened each. */
export const listUnread = ({ building, user }: Asker, within: Conversation[]) => {
  const openedAt = new Map(
    within.map(({ _id }) => [_id, building.get(views, viewId(_id, user._id))?.lastView.getTime() ?? 0]),
  );
  return building.list(messages).filter((message) => {
    const opened = openedAt.get(message.conversationId);
    if (opened === undefined || message.userId === user._id) return false;
    return message.createdAt.getTime() > opened && hasContent(message);
  });
};

export const countUnreadOfManagement = (asker: Asker, condoId: string) =>
  listUnread(asker, listManagement(asker, condoId)).length;
countBadge('messenger_enterprise', countUnreadOfManagement);
countBadge('messenger_personnal', (asker, condoId) => listUnread(asker, listPersonal(asker, condoId)).length);

export const canOpen = (asker: Asker, conversation: Conversation) => {
  const { condoId, participants } = conversation;
  if (!asker.user.condos.includes(condoId)) return false;
  return participants.includes(asker.user._id) || (isOfManagement(conversation) && seesAll(asker, condoId));
};

type Room = Pick<Conversation, 'condoId' | 'participants' | 'target' | 'global'>;

const mayWrite = (asker: Asker, { condoId, target, global }: Room) => {
  const may = (right: Right) => hasRight(asker, condoId, right);
  const isToManagers = target === 'manager';
  if (asker.user.role !== 'manager')
    return may(isToManagers ? 'messenger.writeToManager' : 'messenger.writeToResident');
  return global || may('messenger.writeAllMsgEnterprise') || (!isToManagers && may('messenger.writeToResident'));
};

/** Refuses whoever has no right to write there, or is blocked by one of the people. */
export const checkWriter = (asker: Asker, room: Room) => {
  if (!mayWrite(asker, room)) throw new Refusal('FORBIDDEN', 'Not allowed');
  const hasBlocked = (id: string) => asker.building.get(users, id)?.blockedUsers?.includes(asker.user._id);
  if (room.participants.some(hasBlocked)) throw new Refusal('FORBIDDEN', 'Blocked');
};

/** People who can take part: those of the building. */
export const checkPeople = (building: Building, condoId: string, ids: string[]) => {
  const isThere = (id: string) => building.get(users, id)?.condos.includes(condoId);
  if (!ids.every(isThere)) throw new Refusal('FORBIDDEN', 'Not in this building');
};

/** After each change of its messages, so that the lists show the last one. */
export const renewLast = (building: Building, conversationId: string) => {
  const [last] = building
    .list(messages)
    .filter((message) => message.conversationId === conversationId && hasContent(message))
    .sort(newestFirst);
  building.update(conversations, conversationId, {
    lastMsgUserId: last?.userId,
    lastMsgString: last?.text,
    ...(last && { updatedAt: last.createdAt }),
  });
};

interface Content {
  text: string;
  attachments: Attachment[];
}

const tell = (asker: Asker, conversation: Conversation, { text }: Content) => {
  const { building, user } = asker;
  const { _id: postId, condoId, participants } = conversation;
  const managers = isOfManagement(conversation) ? managersIn(building, condoId) : [];
  const readers = managers.filter((manager) => seesAll({ building, user: manager }, condoId)).map(({ _id }) => _id);
  const written = `${nameOf(user)}: ${text || '📎'}`;
  notify(asker, [...participants, ...readers], { type: 'messenger', postId, condoId }, written);
};

/** Brings the conversation to the top of everybody's list, and back from the archive. */
export const writeMessage = (asker: Asker, conversation: Conversation, content: Content) => {
  const { building, user } = asker;
  checkWriter(asker, conversation);
  if (!hasContent(content)) throw new Refusal('BAD_REQUEST', 'Nothing to send');
  const now = new Date();
  building.put(messages, {
    ...content,
    _id: newId(),
    conversationId: conversation._id,
    userId: user._id,
    createdAt: now,
    updatedAt: now,
  });
  renewLast(building, conversation._id);
  building.update(conversations, conversation._id, { isArchived: false });
  tell(asker, conversation, content);
};

type Opening = Omit<Conversation, '_id' | 'createdBy' | 'updatedAt' | 'lastMsgUserId' | 'lastMsgString'> & Content;

/**
 * Starts a conversation with its first message, and answers its id. The writer takes part in any case. An incident's
 * gets the automatic reply that leads to the incident.
 */
export const startConversation = (asker: Asker, { text, attachments, ...opening }: Opening) => {
  const { building, user } = asker;
  const { condoId, incidentId } = opening;
  const participants = [...new Set([user._id, ...opening.participants])];
  checkPeople(building, condoId, participants);
  checkWriter(asker, { ...opening, participants });
  const now = new Date();
  const conversation = building.put(conversations, {
    ...opening,
    participants,
    _id: newId(),
    createdBy: user._id,
    updatedAt: now,
  });
  const { _id } = conversation;
  writeMessage(asker, conversation, { text, attachments });
  if (incidentId) {
    const createdAt = new Date(Date.now() + 1);
    building.put(messages, {
      _id: newId(),
      conversationId: _id,
      userId: '',
      type: 'isIncidentAutoReplay',
      createdAt,
      updatedAt: createdAt,
    });
  }
  if (isOfManagement(conversation)) {
    const action = user.role === 'manager' ? 'newManagerMessage' : 'newMessage';
    addHistory(asker, { condoId, module: 'messenger', modulePostId: _id, action, detail: text });
  }
  return _id;
};
