import type { Attachment } from '~/server/attachments';
import type { CollectionDocument } from '~/server/meteor/documents';

/** Whom a conversation addresses; `Private` only stands for the welcome row of the managers' private tab. */
export type ConversationTarget =
  'occupant' | 'Occupant' | 'manager' | 'Conseil Syndical' | 'Gardien' | 'bot' | 'Private';

export interface Conversation extends CollectionDocument {
  condoId: string;
  /** Everybody in it, the user included. */
  participants?: string[];
  target: ConversationTarget;
  /** For the user, the other person. */
  targetUser?: string;
  createdBy?: string;
  /** The first one names a conversation with the management for occupants. */
  managerInCharge?: string[];
  lastMsgUserId?: string;
  /** Empty when the last message held only files. */
  lastMsgString?: string;
  updatedAt: Date;
  /** Of a request: the id of a detail, or a text; "-" when there is none. */
  subject?: string;
  /** Shown in place of the subject "-". */
  details?: string;
  /** Whoever has one is a request. */
  incidentType?: string;
  incidentId?: string;
  /** Given by its people, in place of their names. */
  name?: string;
  /** Open to all managers of the building. */
  global?: boolean;
  isFromChatBot?: boolean;
  unread?: boolean;
  urgent?: boolean;
  isArchived?: boolean;
}

/** Without a text and without `attachments` it tells that its author has joined. */
export interface ConversationMessage extends CollectionDocument {
  userId: string;
  text?: string;
  attachments?: Attachment[];
  createdAt?: Date;
  /** The same as `createdAt` until the message is edited. */
  updatedAt?: Date;
  /** The answer that each new incident gets at once. */
  type?: 'isIncidentAutoReplay';
  isFromChatBot?: boolean;
}

/** Somebody who is writing in a conversation. */
interface Typing extends CollectionDocument {
  conversationId: string;
  userId: string;
}

declare module '~/server/meteor/documents' {
  interface Collections {
    conversations: Conversation;
    'conversation-messages': ConversationMessage;
    IsTyping: Typing;
  }
}
