/*
 * Provides example conversations with their messages, counts what a manager hasn't read, and keeps
 * who is writing. The examples come from two sources: a chat between two users, and letters from
 * occupants to managers. The tables for conversations and messages each run the same builders on
 * their own, so a message finds its conversation only because `idOf` is given the same text both
 * times. Anything that varies between runs must therefore stay out of those ids.
 */
import type { Attachment } from './attachments.mts';
import { type Building, type Row, table } from './building.mts';
import { condosWith } from './condos.mts';
import { wordsFor, writtenAt } from './examples.mts';
import { idOf } from './ids.mts';
import { findByAddress, guests, managersIn, peopleIn, type User, users } from './people.mts';
import type { Asker } from './rights.mts';
import { viewId, views } from './views.mts';

export interface Conversation extends Row {
  condoId: string;
  /** Everybody in it, the author included. */
  participants: string[];
  /** Whom it addresses: `occupant` or `manager`. */
  target: string;
  createdBy: string;
  /**
   * In the examples this equals the date of the last message, so the two have to be changed
   * together.
   */
  updatedAt: Date;
}

export interface Message extends Row {
  conversationId: string;
  /**
   * The writer, whose own messages `countUnreadLetters` leaves out.
   */
  userId: string;
  text: string;
  attachments: Attachment[];
  createdAt: Date;
  updatedAt: Date;
}

/** Somebody who is writing; `_id` is the user's. */
export interface Typing extends Row {
  /**
   * With the user's id as the key, a user has one row and so is writing in one conversation at a
   * time.
   */
  conversationId: string;
}

/**
 * The two participants take turns, beginning with the second, who also created the conversation.
 */
const lines = [
  'Hello Olivia! Did you find a free desk near the window?',
  'I did, thank you. The third floor is lovely in the morning.',
  'Lunch on the terrace at half past twelve?',
  'With pleasure, see you there.',
];
const minute = 60_000;

/**
 * Gives nothing when either user is missing; then there is neither a chat nor any message in it.
 */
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

/** What occupants have written to the managers: two in each building, from the newest. */
const letters = [
  {
    en: 'Could the parcel room stay open until seven? I am never home before six.',
    fr: 'Le local à colis pourrait-il rester ouvert jusqu’à 19 h ? Je ne rentre jamais avant 18 h.',
  },
  {
    en: 'A second key for my letter box, please. The first one is in the canal.',
    fr: 'Une deuxième clé de boîte aux lettres, s’il vous plaît. La première est dans la Saône.',
  },
  {
    en: 'May we paint our door? Dark green, if you let us choose.',
    fr: 'Pouvons-nous repeindre notre porte ? En vert foncé, si nous avons le choix.',
  },
  {
    en: 'Thank you for the bench in the yard. It is already somebody’s favourite.',
    fr: 'Merci pour le banc dans la cour. Il a déjà ses habitués.',
  },
];

const writeLetters = (building: Building) =>
  condosWith(building, 'overview').flatMap((condoId, place) => {
    // Guests are recognised by a user's first address only.
    const authors = peopleIn(building, condoId).filter(
      ({ role, emails }) => role === 'occupant' && !guests.some(({ email }) => email === emails[0]?.address),
    );
    // Moves on two letters per building and starts again after the last: places 0, 1 and 2 begin
    // at 0, 2 and 0. The number of letters must stay even, or a slice at the end would hold only
    // one.
    const first = (place * 2) % letters.length;
    return letters.slice(first, first + 2).flatMap((letter, index) => {
      // The steps pick authors 3 and 8, wrapped to the number there is: with six authors, 3 and 2.
      // With none, the remainder is `NaN`, no author is found and the letter is skipped.
      const author = authors[(index * 5 + 3) % authors.length];
      if (!author) return [];
      const createdAt = writtenAt(index * 3 + 1);
      const conversation: Conversation = {
        _id: idOf(`letter ${condoId} ${index}`),
        condoId,
        participants: [author, ...managersIn(building, condoId)].map(({ _id }) => _id),
        target: 'manager',
        createdBy: author._id,
        updatedAt: createdAt,
      };
      return { conversation, text: wordsFor(building, condoId, letter) };
    });
  });
conversations.bring((building) => writeLetters(building).map(({ conversation }) => conversation));

const createMessages = (building: Building): Message[] =>
  createConversations(building).flatMap(({ _id: conversationId, participants }) =>
    lines.map((text, index) => {
      // Spaces the four lines five minutes apart: 20, 15, 10 and 5 minutes ago.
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
// Each letter is its conversation's only example message, so it takes its author and both dates
// from there.
messages.bring((building) =>
  writeLetters(building).map(({ conversation, text }) => ({
    _id: idOf(`message ${conversation._id}`),
    conversationId: conversation._id,
    userId: conversation.createdBy,
    text,
    attachments: [],
    createdAt: conversation.updatedAt,
    updatedAt: conversation.updatedAt,
  })),
);

/** The messages to the managers of a building that came since one of them last opened the conversation. */
export const countUnreadLetters = ({ building, user }: Asker, condoId: string) => {
  // A conversation that the caller never opened counts from 0, which makes all its messages by
  // others unread. The view is looked up by the caller's id, so a colleague's visit changes
  // nothing.
  const openedAt = new Map(
    building
      .list(conversations)
      .filter((conversation) => conversation.condoId === condoId && conversation.target === 'manager')
      .map(({ _id }) => [_id, building.get(views, viewId(_id, user._id))?.lastView ?? 0]),
  );
  return building.list(messages).filter(({ conversationId, userId, createdAt }) => {
    const opened = openedAt.get(conversationId);
    // `undefined` means that the conversation isn't a letter to this building's managers. The test
    // must be for that and not for a falsy value, since 0 stands for never opened.
    return opened !== undefined && userId !== user._id && createdAt > opened;
  }).length;
};

/**
 * Has no function for example rows, unlike the tables above.
 */
export const typing = table<Typing>();
