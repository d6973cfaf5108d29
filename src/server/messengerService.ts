import { Meteor } from './meteor';
import { readNewest } from './pagedPublications';
import { sendChange, sendDeletion } from './sendOnce';

interface ManagerMessage {
  condoId: string;
  message: string;
  files: unknown[];
}
interface GlobalMessage extends ManagerMessage {
  /** The recipients' ids, then the sender's. */
  users: string[];
}
interface TypedMessage extends ManagerMessage {
  /** The recipients' ids, then the sender's. */
  destinataires: string[];
  typeMessage: string;
  /** The label of the incident's detail. */
  details?: string;
}

/** Like all that start a conversation, it answers the conversation's id. The user's own id comes first. */
export const createConversation = (
  condoId: string,
  destinataires: string[] = [],
  message?: string,
  files: unknown[] = [],
  target = 'occupant',
) => Meteor.call<string>('addMessage', { target, condoId, message, files, destinataires });

interface GroupMessage extends ManagerMessage {
  target: string;
  /** The user's own id first. */
  otherMembers: string[];
}

/** Writes to the building's council. */
export const addMessageCS = (message: GroupMessage) => Meteor.call<string>('addMessageCS', message);

export const addMessageKeeper = (message: GroupMessage) => Meteor.call<string>('addMessageKeeper', message);

export const createConversationFromManagerMessengerGlobal = (message: GlobalMessage) =>
  Meteor.call<string>('addMessageFromManagerMessengerGlobal', message);

export const addMessageAsGestionnaire = (message: TypedMessage) =>
  Meteor.call<string>('addMessageAsGestionnaire', message);

export const sendGestionnaire = (message: object) => Meteor.call<string>('addMessageGestionnaire', message);

export const addIncidentToMessageList = (message: object) => Meteor.call<string>('addIncidentToMessageList', message);

/** The conversation that these people already have in the building, or nothing. */
export const searchConversationByParticipant = (userIds: string[], condoId: string, asManager = false) =>
  Meteor.call<string | undefined>(asManager ? 'checkManagerRoomExist' : 'checkResidentRoomExist', userIds, condoId);

/** The properties of "messenger.conversation" for these people: the conversation that they have, or a new one. */
export const findConversation = async (userIds: string[], condoId: string, asManager = false) => {
  const messageId = await searchConversationByParticipant(userIds, condoId, asManager);
  return messageId
    ? { messageId, condoId }
    : { newConversation: true, participants: userIds, condoId, target: 'occupant' as const };
};

/** The ids of the newest conversations that the user has begun in a building: with its management, or private ones. */
export const findBegunConversations = async (condoId: string, isWithManagement: boolean) => {
  const isManager = Meteor.user.role === 'manager';
  const subscription = isManager && isWithManagement ? 'messenger-manager-feed' : 'messenger-feed';
  const newest = await readNewest('conversations', { subscription, condoId, pageSize: 10 });
  return newest.filter(({ createdBy }) => createdBy === Meteor.userId).map(({ _id }) => _id);
};

export const inviteUserToConversation = (conversationId: string, userIds: string[]) =>
  sendChange(() => Meteor.call('inviteUserToConversation', conversationId, userIds));

/** An empty name takes the given one away. */
export const setConversationName = (conversationId: string, name: string) =>
  sendChange(() => Meteor.call('setConversationName', conversationId, name));

export const markConversationAsVisited = (conversationId: string) => Meteor.call('updateLastVisit', conversationId);

export const archiveConversation = (conversationId: string) => Meteor.call('archiveConversation', conversationId);

export const archiveMultipleConversation = (conversationIds: string[]) =>
  sendChange(() => Meteor.call('archive-multiple-conversation', conversationIds));

export const postMessage = (conversationId: string, text: string, files: unknown[], option = false) =>
  Meteor.call('addComment', conversationId, text, files, option);

export const postMessageToAdmin = (conversationId: string, text: string, files: unknown[], option = false) =>
  Meteor.call('newMessageIncidentFromMessenger', conversationId, text, files, option);

/** Passes on what the server asks for, in its order; the last one counts as true when left out. */
export const publishIncident = (first: unknown, second: unknown, third: unknown, fourth: unknown, fifth = true) =>
  Meteor.call('publishIncident', first, second, third, fourth, fifth);

export const updateMessage = (messageId: string, text: string, files: unknown[]) =>
  Meteor.call('updateMessageFeed', messageId, text, files);

/** The newest messages of a conversation, as the server has them now. */
export const readThread = (conversationId: string) =>
  readNewest('conversation-messages', {
    subscription: 'conversation-messages',
    queryParam: conversationId,
    queryParamName: 'messageId',
    pageSize: 15,
  });

/** A message that is shown, as the server has it now; nothing when it is deleted. */
export const readMessage = async (conversationId: string, messageId: string) => {
  await readThread(conversationId); // what runs already is published before it
  return Meteor.rawCollection('conversation-messages')[messageId];
};

export const removeMessage = (messageId: string, conversationId: string) =>
  sendDeletion(
    () => Meteor.call('removeMessageFeed', messageId),
    () => readMessage(conversationId, messageId),
  );

export const amTyping = (conversationId: string) => Meteor.call('userIsTyping', conversationId);

/** Without a conversation, in none. */
export const amNotTyping = (...conversation: [id?: string]) => Meteor.call('userIsNotTyping', ...conversation);

/** Whether that user belongs to the building's council, or to its keepers. */
export const isInCsCondo = (userId: string, condoId: string) => Meteor.call<boolean>('isInCsOfCondo', userId, condoId);
export const isKeeperCondo = (userId: string, condoId: string) =>
  Meteor.call<boolean>('isKeeperOfCondo', userId, condoId);

export const getCondoCS = (condoId: string) => Meteor.call('getCSOfCondo', condoId);

export const getCondoKeepers = (condoId: string) => Meteor.call('getKeeperOfCondo', condoId);
