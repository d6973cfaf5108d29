/*
 * Writes the conversations of a building from three sources: the examples, the letters to managers
 * who have an overview, and the incidents that occupants report. Each source gives a conversation
 * together with its messages and the views that say when somebody last opened it. Ids are derived
 * from names, texts and positions, so messages and views can refer to their conversation without a
 * lookup. Times run backwards from the last line of an example. At the end the film and the papers
 * that the messages attach are brought to the files.
 */
import { attach } from '../attachments.mts';
import { type Building, once } from '../building.mts';
import { condosWith } from '../condos.mts';
import { attachExamples, openedAt, papersOf, wordsFor, writtenAt } from '../examples.mts';
import { files } from '../files.mts';
import { chanceOf, idOf } from '../ids.mts';
import { incidents } from '../incidents/incidents.mts';
import { findByAddress, isGuest, managersIn, peopleIn, users } from '../people.mts';
import { filmFile } from '../pictures.mts';
import { requestDetailId, requestTypeId } from '../requests/requestTypes.mts';
import type { View } from '../views.mts';
import { type ConversationExample, conversationExamples, letters } from './conversationExamples.mts';
import type { Conversation, Message } from './conversations.mts';

interface Written {
  conversation: Conversation;
  messages: Message[];
  views: View[];
}

type Line = ConversationExample['lines'][number];
const minute = 60_000;

/** In one go people write a few lines; the lines before were written on another day. */
const linesAtOnce = 6;

/**
 * Goes from the last line to the first and puts each time in front, so that the times end up in
 * the order of the lines.
 */
const timesOf = (lines: Line[], place: number) => {
  const times: Date[] = [];
  let time = writtenAt(place).getTime();
  for (let age = 0; age < lines.length; age++) {
    times.unshift(new Date(time));
    // The sixth line from the end closes a sitting, and the line before it starts from a new time:
    // at place 3, age 5 leads to place 5 and age 11 to place 7.
    if (age % linesAtOnce === linesAtOnce - 1) time = writtenAt(place + (age + 1) / 3).getTime();
    else {
      const [line, before] = [lines.at(-1 - age), lines.at(-2 - age)];
      // Half a minute when the same voice goes on; otherwise one minute and up to six more, by the
      // text of the line: a chance of 0.5 makes four minutes.
      time -= line?.[0] === before?.[0] ? minute / 2 : (1 + 6 * chanceOf(`${line?.[1]}`)) * minute;
    }
  }
  return times;
};

const attachmentsOf = (extras: Line[2] = {}) => [
  ...(extras.hasFilm ? [attach('messenger', filmFile())] : []),
  ...attachExamples('messenger', extras),
];

const writeExample = (building: Building, example: ConversationExample): Written[] => {
  const { home, people, answeredBy = [], request, isPrivate, isFromChatBot, isUnread, lines, place, name } = example;
  const condoId = idOf(home);
  const findId = (address: string) => findByAddress(building, `${address}@brightlane.test`)?._id ?? '';
  const participants = people.map(findId);
  // Those who answer have a voice but aren't participants. The numbers in the lines count through
  // this order.
  const voices = [...participants, ...answeredBy.map(findId)];
  const _id = idOf(`conversation ${home} ${lines[0]?.[1]}`);
  const times = timesOf(lines, place);
  const messages = lines.map(([voice, text, extras], index): Message => {
    const createdAt = times[index] ?? new Date();
    return {
      _id: idOf(`message ${_id} ${index}`),
      conversationId: _id,
      userId: voices[voice] ?? '',
      text,
      attachments: attachmentsOf(extras),
      createdAt,
      updatedAt: extras?.isEdited ? new Date(createdAt.getTime() + minute) : createdAt,
      ...(voice < 0 && { isFromChatBot: true }),
    };
  });
  const last = messages.at(-1);
  // For a request, the managers of the condo have a view too, also those who haven't answered.
  const readers = request ? [...participants, ...managersIn(building, condoId).map((reader) => reader._id)] : voices;
  // Lies just before the last line, so that in an unread conversation this line is newer than the
  // view.
  const before = new Date((last?.createdAt.getTime() ?? 0) - 10_000);
  return [
    {
      conversation: {
        _id,
        condoId,
        participants,
        target: request || isPrivate ? 'manager' : 'occupant',
        createdBy: participants[0] ?? '',
        updatedAt: last?.createdAt ?? new Date(),
        lastMsgUserId: last?.userId,
        lastMsgString: last?.text,
        name,
        global: isPrivate,
        isFromChatBot,
        urgent: example.isUrgent,
        isArchived: example.isArchived,
        managerInCharge: answeredBy.map(findId),
        ...(request && {
          incidentType: requestTypeId(condoId, request.kind),
          subject: requestDetailId(request.detail),
        }),
      },
      messages,
      views: readers.map((userId) => openedAt(_id, userId, isUnread ? before : new Date())),
    },
  ];
};

interface Request {
  _id: string;
  condoId: string;
  authorId: string;
  text: string;
  createdAt: Date;
}

/**
 * `more` comes last and can replace what stands above. No views are given, so nobody has opened a
 * letter yet; incidents add their own.
 */
const writeRequest = ({ _id, condoId, authorId, text, createdAt }: Request, more: Partial<Conversation>): Written => ({
  conversation: {
    _id,
    condoId,
    participants: [authorId],
    target: 'manager',
    createdBy: authorId,
    updatedAt: createdAt,
    lastMsgUserId: authorId,
    lastMsgString: text,
    ...more,
  },
  messages: [
    {
      _id: idOf(`message ${_id}`),
      conversationId: _id,
      userId: authorId,
      text,
      attachments: [],
      createdAt,
      updatedAt: createdAt,
    },
  ],
  views: [],
});

const writeLetters = (building: Building) =>
  condosWith(building, 'overview').flatMap((condoId, place) => {
    const authors = peopleIn(building, condoId).filter((person) => person.role === 'occupant' && !isGuest(person));
    const first = (place * 2) % letters.length;
    return letters.slice(first, first + 2).flatMap((letter, index) => {
      // With ten occupants the fourth and the ninth write. With none, the remainder is NaN and
      // finds nobody, so the letter is left out.
      const authorId = authors[(index * 5 + 3) % authors.length]?._id;
      if (!authorId) return [];
      const text = wordsFor(building, condoId, letter);
      const request = { _id: idOf(`letter ${condoId} ${index}`), condoId, authorId, text };
      return writeRequest(
        { ...request, createdAt: writtenAt(index * 3 + 1) },
        { incidentType: requestTypeId(condoId, letter.kind), subject: requestDetailId(letter.detail) },
      );
    });
  });

/** An occupant's incident opens a conversation with the managers, who have read it. */
const writeOfIncidents = (building: Building) =>
  incidents.fixtures(building).flatMap(({ _id: incidentId, condoId, createdBy, createdAt, info }) => {
    if (building.get(users, createdBy)?.role !== 'occupant') return [];
    const _id = idOf(`conversation of incident ${incidentId}`);
    const written = writeRequest(
      { _id, condoId, authorId: createdBy, text: info.comment, createdAt },
      { incidentId, incidentType: requestTypeId(condoId, 'incident'), subject: info.type },
    );
    // One second later, so that the reply comes after the request. The conversation keeps the time
    // and the text of the request as its last message.
    const answeredAt = new Date(createdAt.getTime() + 1000);
    const reply: Message = {
      _id: idOf(`reply ${_id}`),
      conversationId: _id,
      userId: '',
      type: 'isIncidentAutoReplay',
      createdAt: answeredAt,
      updatedAt: answeredAt,
    };
    return {
      conversation: written.conversation,
      messages: [...written.messages, reply],
      views: managersIn(building, condoId).map((manager) => openedAt(_id, manager._id, new Date())),
    };
  });

/** What people have written to each other and to the managers, and how far everybody has read. */
export const writeConversations = once((building): Written[] => [
  ...conversationExamples
    .filter(({ home }) => condosWith(building, 'messenger').includes(idOf(home)))
    .flatMap((example) => writeExample(building, example)),
  ...writeLetters(building),
  ...writeOfIncidents(building),
]);

files.bring(() => [
  filmFile(),
  ...papersOf(conversationExamples.flatMap(({ lines }) => lines.map(([, , extras = {}]) => extras))),
]);
