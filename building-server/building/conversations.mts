import type { Attachment } from './attachments.mts';
import { type Building, type Row, table } from './building.mts';
import { idOf } from './ids.mts';
import { findByAddress, type User, users } from './people.mts';

export interface Conversation extends Row {
  condoId: string;
  /** Everybody in it, the author included. */
  participants: string[];
  /** Whom it addresses: `occupant` or `manager`. */
  target: string;
  createdBy: string;
  updatedAt: Date;
}

export interface Message extends Row {
  conversationId: string;
  userId: string;
  text: string;
  attachments: Attachment[];
  createdAt: Date;
  updatedAt: Date;
}

/** Somebody who is writing; `_id` is the user's. */
export interface Typing extends Row {
  conversationId: string;
}

const lines = [
  'Hello Olivia! Did you find a free desk near the window?',
  'I did, thank you. The third floor is lovely in the morning.',
  'Lunch on the terrace at half past twelve?',
  'With pleasure, see you there.',
];
const minute = 60_000;

const findPair = (building: Building): [User, User] | undefined => {
  const [one, other] = [findByAddress(building, 'occupant@brightlane.test'), building.list(users)[1]];
  return one && other && [one, other];
};

const createConversations = (building: Building): Conversation[] => {
  const pair = findPair(building);
  if (!pair) return [];
  const [one, other] = pair;
  return [
    {
      _id: idOf('conversation'),
      condoId: one.condos[0] ?? '',
      participants: [one._id, other._id],
      target: 'occupant',
      createdBy: other._id,
      updatedAt: new Date(Date.now() - 5 * minute),
    },
  ];
};
export const conversations = table(createConversations);

const createMessages = (building: Building): Message[] =>
  building.list(conversations).flatMap(({ _id: conversationId, participants }) =>
    lines.map((text, index) => {
      const createdAt = new Date(Date.now() - (lines.length - index) * 5 * minute);
      return {
        _id: idOf(`message ${conversationId} ${index}`),
        conversationId,
        userId: participants[(index + 1) % participants.length] ?? '',
        text,
        attachments: [],
        createdAt,
        updatedAt: createdAt,
      };
    }),
  );
export const messages = table(createMessages);

export const typing = table<Typing>();
