/*
 * Holds the invented tickets with which tickets.mts fills the buildings. The first eight are
 * written out one by one; twelve groups of three titles follow, whose status and priority are
 * computed from their position. Position matters to tickets.mts as well: it derives the id,
 * number, date and author of a ticket from the index, and gives only the first six to buildings
 * other than the first.
 */
import type { Picture } from '../pictures.mts';

/** What somebody asked for. The status goes from 1, new, to 5, archived; a line that begins with a dash is the managers'. */
interface TicketExample {
  /**
   * Must be the English label of a main category in requestSettings.mts, as the category's id is
   * computed from it; a misspelt one would give an id without a row.
   */
  category: string;
  title: string;
  /**
   * Becomes an empty text when left out.
   */
  description?: string;
  status: 1 | 2 | 3 | 4 | 5;
  /** From 0 to 2, the most urgent. */
  priority?: number;
  pictures?: Picture[];
  /**
   * The oldest line first, since each is dated a little after the one before it.
   */
  thread?: string[];
  /** What managers wrote for each other. */
  notes?: string[];
  /**
   * Puts `all` among the watchers.
   */
  isForEverybody?: boolean;
  /**
   * The declarer is then the machine's id instead of an occupant's.
   */
  isByNobody?: boolean;
}

/**
 * Lines come 0.18 hours apart, so these 24 end 4.32 hours after the ticket was written. The ticket
 * that uses them is the first, set 5 hours back before byDaylight adjusts it; a 28th line would
 * already fall at 5.04 hours.
 */
const longThread = [
  '- Which one exactly? We have four.',
  'The one that looks at the canal.',
  '- Thank you. Somebody will look at it on Thursday.',
  'Thursday is our board meeting, in that very room.',
  '- Friday morning, then?',
  'Friday morning suits everybody but me. Go ahead.',
  '- The valve was closed. It is open now.',
  'It is warmer, but it also whistles.',
  '- High or low?',
  'High. A little like a kettle.',
  '- That is air. We will let it out.',
  'It stopped, then began again an hour later.',
  '- Somebody comes tomorrow at nine.',
  'I have moved the plant out of the way.',
  '- He says the pump is older than the building.',
  'Is that possible?',
  '- It came from the mill next door, it seems.',
  'Then it may whistle. It has earned it.',
  '- A new one is ordered all the same.',
  'Can we keep the old one for the entrance hall?',
  '- We have asked. Nobody has ever asked that before.',
  'Twenty-one degrees this morning, and silence.',
  '- Good. We leave this open until the new pump is in.',
  'Thank you for your patience with my ears.',
];

/**
 * The ticket for everybody and the machine's stand after the first six, so they reach only the
 * building with the full list. In the groups at the end, `place` counts the groups and `index` the
 * titles within one. 'Crumbs in the small kitchen' has place 1 and index 2: (1 + 2) % 5 picks
 * status 3, and (3 + 2) % 3 gives priority 2. The computed statuses run from 2 to 5, so new
 * tickets are found only among the first eight.
 */
export const ticketExamples: TicketExample[] = [
  {
    category: 'Heating',
    title: 'The meeting room on the second floor is cold',
    description: 'Seventeen degrees at nine, eighteen at noon. We meet in coats.',
    status: 2,
    priority: 1,
    pictures: ['meetingRoom'],
    thread: longThread,
    notes: ['The pump costs 840. Worth it before winter?'],
  },
  { category: 'Lighting', title: 'A lamp flickers by the lift', status: 1, priority: 0 },
  {
    category: 'Cleaning',
    title: 'Coffee on the carpet',
    status: 3,
    pictures: ['coffee', 'lounge'],
    thread: ['- Who has the big machine?'],
  },
  {
    category: 'Plumbing',
    title: 'Water under the sink',
    description: 'A cup full each day. I empty it in the evening.',
    status: 1,
    priority: 2,
  },
  {
    category: 'Keys and badges',
    title: 'A badge for our new colleague',
    status: 2,
    thread: ['- It lies at reception.'],
  },
  { category: 'Network', title: 'No signal in the phone booths', status: 1, priority: 1 },
  {
    category: 'Something else',
    title: 'Fire drill on the first Monday',
    description: 'The alarm rings at ten, and everybody meets by the lock.',
    status: 2,
    isForEverybody: true,
  },
  { category: 'Heating', title: 'Sensor reports 4 °C in the plant room', status: 1, priority: 2, isByNobody: true },
  ...(
    [
      ['Lighting', 'The desk lamp hums', 'The stairs are dark after six', 'Too bright above the printers'],
      ['Cleaning', 'Bins are full on Mondays', 'Fingerprints on the glass doors', 'Crumbs in the small kitchen'],
      ['Plumbing', 'The tap turns by itself', 'Low pressure on the third floor', 'The dishwasher leaves a puddle'],
      [
        'Heating',
        'Warm air blows on my neck',
        'The radiator has two settings, off and August',
        'Cold feet at reception',
      ],
      [
        'Keys and badges',
        'My badge opens every door but mine',
        'A key for the bike room',
        'The lock sticks when it rains',
      ],
      ['Network', 'Calls break off by the windows', 'A cable for desk 14', 'The printer says hello, then nothing'],
      ['Something else', 'A shelf for the lost umbrellas', 'The clock in the hall is slow', 'Who waters the fig tree?'],
      ['Lighting', 'The exit sign is off', 'Sun on the screens at four', 'One lamp is yellow, nine are white'],
      ['Cleaning', 'Windows towards the canal', 'A stain shaped like Ireland', 'The mats slip when they are wet'],
      ['Plumbing', 'The shower drips', 'A smell from the drain', 'The coffee machine wants water'],
      ['Heating', 'The thermostat shows Fahrenheit', 'Windows rattle in the wind', 'A draught at the east door'],
      ['Something else', 'A hook for coats', 'The plant is too tall for the lift', 'Chairs for a reading on Friday'],
    ] as const
  ).flatMap(([category, ...titles], place) =>
    titles.map((title, index) => ({
      category,
      title,
      status: ([4, 5, 2, 3, 4] as const)[(place + index) % 5] ?? 4,
      priority: (place * 3 + index) % 3,
    })),
  ),
];
