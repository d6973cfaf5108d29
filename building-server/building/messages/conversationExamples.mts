/*
 * Holds the conversations and letters with which the messenger of a building is filled, as plain
 * data without ids or dates. A line names its speaker by a number, which counts through the people
 * and then through those who answer. Conversations are listed per building without its name, which
 * is put on when they are joined into one list. The fixtures turn addresses into users, derive ids
 * from the home and the first line, and count times back from the last line. So the order of
 * people and of lines carries meaning, while the order of the conversations doesn't set their
 * times.
 */
import type { Picture } from '../pictures.mts';
import type { RequestDetail, RequestKind } from '../requests/requestTypes.mts';

/**
 * What a line carries besides its text. A line without extras has no attachments, and counts as
 * written and last changed at the same moment.
 */
interface Extras {
  pictures?: Picture[];
  /**
   * No film is chosen here: the same film file is attached wherever this is set. Only true fits
   * the type, so a line without a film leaves it out.
   */
  hasFilm?: true;
  /** A document, with the lines that it says. */
  paper?: { name: string; lines: string[] };
  /**
   * Puts the time of the change one minute after the time of writing; otherwise the two are equal.
   */
  isEdited?: true;
}

/** Whose turn it is, by the place among `people`, what they say, and what they send with it. */
type Line = [voice: number, text: string, extras?: Extras];

/** People are named by their addresses, without the host. */
export interface ConversationExample {
  /**
   * The name of the building, from which the id of its condo is made. With another spelling the id
   * would match no condo with a messenger, and the conversation would be left out.
   */
  home: string;
  /** The one who began it first, then the others in it. */
  people: string[];
  /** Managers who answer a request without being in the conversation; their voices follow those of the people. */
  answeredBy?: string[];
  /** What makes it a request to the managers, or their message to occupants. */
  request?: { kind: RequestKind; detail: RequestDetail };
  /** Between managers and the people whom they chose. */
  isPrivate?: true;
  /**
   * Marks the conversation only. A line of the bot is marked by its voice: -1 finds nobody among
   * the voices, so the message gets an empty user and a mark of its own.
   */
  isFromChatBot?: true;
  isUrgent?: true;
  isArchived?: true;
  /**
   * Left out, the conversation has no name; none is made up from the people in it.
   */
  name?: string;
  /** How long ago the last line was written, from the newest. */
  place: number;
  /** Nobody else has read the last line. */
  isUnread?: true;
  /** From the first one. */
  lines: Line[];
}

/**
 * Long enough for several sittings: its 36 lines fall into six of six lines, counted from the last
 * one. With place 0 these end at places 0, 2, 4, 6, 8 and 10. A line added at the end therefore
 * moves the borders of all the sittings, and one put first changes the id of the conversation and
 * of its messages. Where voice 1 goes on to ask who looks after the bees, that line follows after
 * half a minute.
 */
const terrace: Line[] = [
  [1, 'Hello Olivia! I am the one who keeps taking the desk next to yours.'],
  [0, 'The one with the very loud keyboard?'],
  [1, 'The one with the very expressive keyboard.'],
  [0, 'I have grown fond of it. It sounds like rain.'],
  [1, 'Then you will miss me on Thursday, I am in Lyon.'],
  [0, 'Send a picture of the river.'],
  [1, 'Here it is, from the quay. They have no rain at all.', { pictures: ['quay'] }],
  [0, 'Unfair. We have all of it.'],
  [1, 'Back tomorrow. Did anybody water the basil on the third floor?'],
  [0, 'I did, twice. It has forgiven you.'],
  [1, 'You are a good neighbour.'],
  [0, 'I want half of the pesto.'],
  [1, 'Deal.'],
  [0, 'Have you seen the new bees? They came home at five, all at once.', { hasFilm: true }],
  [1, 'They keep better hours than I do.'],
  [1, 'Who looks after them?'],
  [0, 'Adaeze, on Tuesdays. She lends you a hat with a net.'],
  [1, 'I look terrible in nets.'],
  [0, 'Nobody asked the bees.'],
  [1, 'Do you know when the terrace opens this summer?'],
  [
    0,
    'It is all in here. Page one, the rest is about umbrellas.',
    {
      paper: { name: 'Terrace rules.pdf', lines: ['Terrace', 'Open from 8:00 to 21:00.', 'Umbrellas go in at night.'] },
    },
  ],
  [1, 'Until nine! We could have dinner up there.'],
  [0, 'With the pesto.'],
  [1, 'With the famous pesto. Friday?'],
  [0, 'Friday. I bring bread and a blanket.', { isEdited: true }],
  [1, 'I have asked Amir and Adaeze too. There is a group now.'],
  [0, 'I saw. I am in charge of bread there as well.'],
  [1, 'You are in charge of bread everywhere.'],
  [0, 'A heavy burden.'],
  [1, 'Look what was in the canteen just now.', { pictures: ['cake', 'coffee'] }],
  [0, 'Was?'],
  [1, 'I am sorry.'],
  [0, 'Did you find a free desk near the window?'],
  [1, 'I did, thank you. The third floor is lovely in the morning.'],
  [0, 'Lunch on the terrace at half past twelve?'],
  [1, 'With pleasure, see you there.'],
];

/**
 * Voices depend on the people listed: with one occupant and a manager in `answeredBy`, 0 is the
 * occupant and 1 the manager; among four people, 3 is the last of them. The first lines must
 * differ within a building, since the id of a conversation is made from the home and that line.
 * Places may repeat, and needn't rise from one entry to the next.
 */
const brightlaneHouse: Omit<ConversationExample, 'home'>[] = [
  { people: ['occupant', 'traveller'], place: 0, lines: terrace },
  {
    people: ['traveller', 'occupant', 'adaeze.okonkwo', 'amir.haddad'],
    name: 'Dinner on the terrace',
    place: 1,
    isUnread: true,
    lines: [
      [0, 'Friday at seven, up on the terrace. Who brings what?'],
      [1, 'Bread and a blanket.'],
      [2, 'Honey, from the roof. They have been busy.'],
      [3, 'I bring my guitar, unless somebody objects.'],
      [0, 'Does anybody object?'],
      [2, 'Only if it is the same song as last time.'],
    ],
  },
  {
    people: ['occupant'],
    answeredBy: ['manager'],
    request: { kind: 'question', detail: 'openingHours' },
    place: 2,
    isUnread: true,
    lines: [
      [0, 'Is the parcel room open on Saturdays? I am expecting a rather large plant.'],
      [1, 'From nine to one. How large is rather large?'],
      [0, 'It has its own chair.'],
      [1, 'Then ring at the desk, and we open both doors.'],
    ],
  },
  {
    people: ['occupant'],
    isFromChatBot: true,
    name: 'Brightlane assistant',
    place: 4,
    lines: [
      [-1, 'Hello Olivia, and welcome. I know the opening hours, the rooms and the menu of the day.'],
      [0, 'What is for lunch?'],
      [-1, 'Leek tart, lentil salad, and apple crumble. The canteen is open until two.'],
    ],
  },
  {
    people: ['adaeze.okonkwo', 'occupant'],
    place: 5,
    lines: [
      [0, 'There is a hat for you on the roof, Tuesday at four?'],
      [1, 'I will be there. Do they like blue?', { pictures: ['beehives'] }],
      [0, 'They adore blue.'],
    ],
  },
  {
    people: ['occupant', 'emma.hughes'],
    place: 7,
    lines: [
      [0, 'You left your umbrella in Willow.', { pictures: ['umbrella'] }],
      [1, 'That explains a lot about this morning.'],
    ],
  },
  {
    people: ['finn.osullivan', 'occupant'],
    place: 9,
    lines: [
      [0, 'Would you swap your locker for mine? Mine is on the top row, and I have seen you reach for the good cups.'],
      [1, 'Gladly. Bring a ladder for the handover.'],
    ],
  },
  {
    people: ['occupant', 'giulia.bianchi', 'daniel.osei'],
    place: 11,
    lines: [
      [0, 'Shall we share a car to the fair on the 14th?'],
      [1, 'Yes please. I can drive.'],
      [2, 'I can choose the music.'],
      [1, 'We will vote on the music.'],
    ],
  },
  {
    people: ['chidi.eze', 'occupant'],
    place: 13,
    lines: [[0, 'Thank you for holding the lift. And for not mentioning the soup.']],
  },
  {
    people: ['occupant', 'fatoumata.diallo'],
    place: 16,
    lines: [
      [0, 'Is the yoga class on the roof when it rains?'],
      [1, 'Then it is in the lounge, and called relaxation.'],
    ],
  },
  {
    people: ['elif.agaoglu', 'occupant'],
    place: 19,
    lines: [
      [0, 'Are you the Olivia with the bicycle bell shaped like a fish?'],
      [1, 'There can only be one.'],
    ],
  },
  {
    people: ['occupant', 'bram.de.vries'],
    place: 22,
    lines: [
      [0, 'Do you still have the long table free on Monday?'],
      [1, 'It is yours until noon.'],
    ],
  },
  {
    people: ['camille.roussel'],
    request: { kind: 'paperwork', detail: 'access' },
    isUrgent: true,
    place: 1,
    isUnread: true,
    lines: [
      [
        0,
        'My badge went through the washing machine. It is very clean, and opens nothing. Could I have another today?',
      ],
    ],
  },
  {
    people: ['amir.haddad'],
    answeredBy: ['assistant'],
    request: { kind: 'suggestion', detail: 'sharedRooms' },
    place: 3,
    lines: [
      [0, 'A second kettle for the third floor? The queue has its own queue.'],
      [1, 'It comes on Monday. Red or blue?'],
      [0, 'Whichever boils faster.'],
    ],
  },
  {
    people: ['anjali.krishnamurthy'],
    request: { kind: 'question', detail: 'works' },
    place: 4,
    isUnread: true,
    lines: [[0, 'How long will the drilling on the second floor last? My plants are starting to hum along.']],
  },
  {
    people: ['manager', 'daniel.osei', 'ingrid.solberg'],
    request: { kind: 'question', detail: 'access' },
    place: 6,
    lines: [
      [
        0,
        'The bicycle room gets a new lock on Friday. Your badges will open it from then on, the old keys can stay at the desk.',
      ],
      [1, 'Perfect, thank you.'],
    ],
  },
  {
    people: ['chloe.fontaine'],
    answeredBy: ['manager'],
    request: { kind: 'paperwork', detail: 'invoice' },
    place: 8,
    lines: [
      [0, 'Could you send me the invoice for the boathouse once more?'],
      [
        1,
        'Here it is.',
        { paper: { name: 'Boathouse.pdf', lines: ['Invoice', 'Boathouse, one evening', 'Paid with thanks'] } },
      ],
    ],
  },
  {
    people: ['yuto.sato'],
    request: { kind: 'question', detail: 'parcels' },
    place: 10,
    lines: [
      [
        0,
        'A parcel for a Yuko Sato has been in my locker since Tuesday. Shall I look for her?',
        { pictures: ['parcels'] },
      ],
    ],
  },
  {
    people: ['siobhan.gallagher'],
    request: { kind: 'suggestion', detail: 'neighbours' },
    place: 12,
    lines: [
      [
        0,
        'A shelf where people leave books for each other, by the lift? I would bring the first ten.',
        { pictures: ['books'] },
      ],
    ],
  },
  {
    people: ['rafael.costa'],
    answeredBy: ['manager'],
    request: { kind: 'question', detail: 'openingHours' },
    place: 14,
    lines: [
      [0, 'Can I come in on Sunday to finish something?'],
      [1, 'With your badge at any time. The heating sleeps until Monday, though.'],
    ],
  },
  {
    people: ['noah.williams'],
    answeredBy: ['assistant'],
    request: { kind: 'paperwork', detail: 'contract' },
    isArchived: true,
    place: 18,
    lines: [
      [0, 'We move to the second floor in May. Does our contract move with us?'],
      [1, 'It does. The new plan is in your documents.'],
    ],
  },
  {
    people: ['priya.raman'],
    answeredBy: ['manager'],
    request: { kind: 'suggestion', detail: 'works' },
    isArchived: true,
    place: 21,
    lines: [
      [0, 'The new benches are wonderful. Would one fit by the canal?'],
      [1, 'It stands there since this morning.', { pictures: ['terrace'] }],
      [0, 'I am sitting on it.'],
    ],
  },
  {
    people: ['assistant', 'manager'],
    isPrivate: true,
    place: 3,
    isUnread: true,
    lines: [
      [1, 'Can you take the desk on Friday afternoon?'],
      [0, 'Yes, if I get the good chair.'],
    ],
  },
  {
    people: ['manager', 'beatriz.almeida', 'callum.reid'],
    isPrivate: true,
    name: 'Summer party',
    place: 15,
    lines: [
      [0, 'Who knows a band that can play quietly?'],
      [1, 'My cousin plays the triangle.'],
      [2, 'Booked.'],
    ],
  },
];

/**
 * In French only: the text of a conversation is stored as it stands, whereas a letter has both
 * languages and goes through `wordsFor`. The traveller also speaks in the first building, and is
 * the same user, found by the same address.
 */
const quaiLumiere: Omit<ConversationExample, 'home'>[] = [
  {
    people: ['traveller', 'aiko.yamamoto'],
    place: 2,
    isUnread: true,
    lines: [
      [0, 'Je suis là jeudi. Il reste une place au deuxième ?'],
      [1, 'Oui, près de la fenêtre. Je vous la garde avec mon écharpe.'],
    ],
  },
  {
    people: ['traveller'],
    answeredBy: ['manager'],
    request: { kind: 'question', detail: 'access' },
    place: 6,
    lines: [
      [0, 'Mon badge de Londres ouvre-t-il aussi la porte du quai ?'],
      [1, 'Oui, et même celle du local à vélos.'],
    ],
  },
];

/**
 * Three people, so the voices run from 0 to 2; a voice 3 would find nobody and leave its message
 * with an empty user.
 */
const weaverCourt: Omit<ConversationExample, 'home'>[] = [
  {
    people: ['student', 'jasmine.whitlock', 'gabriel.monteiro'],
    name: 'Kitchen, third floor',
    place: 1,
    isUnread: true,
    lines: [
      [0, 'Whose is the pot with the note "do not move"?'],
      [1, 'Mine. It is sourdough. It is alive.'],
      [2, 'It has moved.'],
    ],
  },
];

/**
 * Puts the home on a copy of each example and leaves the lists as they are. The type of the
 * examples has no home, so a building is named once and not in every entry.
 */
const within = (home: string, examples: Omit<ConversationExample, 'home'>[]): ConversationExample[] =>
  examples.map((example) => ({ home, ...example }));

/**
 * Not limited to what a building has: conversations of a home without a messenger are dropped when
 * they are written, but the papers in all of these lines are brought to the files regardless.
 */
export const conversationExamples = [
  ...within('Brightlane House', brightlaneHouse),
  ...within('Quai Lumière', quaiLumiere),
  ...within('Weaver Court', weaverCourt),
];

/**
 * Names no writer, as an occupant is picked in each building. Letters are taken in pairs by the
 * place of the building: with four of them, the first building gets 0 and 1, the second 2 and 3,
 * the third 0 and 1 again. Their number has to stay even, since with five the third building would
 * start at 4 and get one letter only.
 */
interface Letter {
  kind: RequestKind;
  detail: RequestDetail;
  /**
   * The id of a letter comes from the condo and its index, so rewording it keeps the id, unlike
   * the first line of a conversation.
   */
  en: string;
  fr: string;
}

/** What occupants have written to the managers where these have an overview: two in each building, unread. */
export const letters: Letter[] = [
  {
    kind: 'question',
    detail: 'parcels',
    en: 'Could the parcel room stay open until seven? I am never home before six.',
    fr: 'Le local à colis pourrait-il rester ouvert jusqu’à 19 h ? Je ne rentre jamais avant 18 h.',
  },
  {
    kind: 'paperwork',
    detail: 'access',
    en: 'A second key for my letter box, please. The first one is in the canal.',
    fr: 'Une deuxième clé de boîte aux lettres, s’il vous plaît. La première est dans la Saône.',
  },
  {
    kind: 'suggestion',
    detail: 'works',
    en: 'May we paint our door? Dark green, if you let us choose.',
    fr: 'Pouvons-nous repeindre notre porte ? En vert foncé, si nous avons le choix.',
  },
  {
    kind: 'suggestion',
    detail: 'neighbours',
    en: 'Thank you for the bench in the yard. It is already somebody’s favourite.',
    fr: 'Merci pour le banc dans la cour. Il a déjà ses habitués.',
  },
];
