import type { OpenHoursEntry, PricePeriod, TimeScale } from '../../../src/screens/Booking/resourceTypes.ts';
import type { Picture } from '../pictures.mts';

/** What a resource is and how it can be booked. Lengths are in minutes unless it is said otherwise. */
export interface ResourceRules {
  type: string;
  floor: number;
  /** In square metres. */
  surfaceArea: number;
  seatsPlaces: number;
  standingPlaces: number;
  /** How many there are of it. */
  quantity: number;
  includedServices: string[];
  openHours: OpenHoursEntry[];
  priceList: PricePeriod[];
  /** In percent. */
  vat: number;
  acceptCreditCard: boolean;
  acceptCredits: boolean;
  canBeAddedToCompanyTab: boolean;
  /** It is paid at `paymentLocation`, and a manager records that. */
  acceptOutsidePayment: boolean;
  paymentLocation?: string;
  onQuotation: boolean;
  needsValidation: boolean;
  /** How it can be repeated. */
  recurringPeriod: string[];
  allowWholeDayBook: boolean;
  /** Also when the day, or the half of it, has begun. */
  allowPassedWholeDayBook: boolean;
  allowPassedHalfDayBook: boolean;
  /** How long ahead it can be booked at most. */
  limitEarlyBookingValue?: number;
  limitEarlyBookingScale?: TimeScale;
  /** Notice, which also stays free before and after each booking. */
  preparationTime: number;
  /** Hours from now in which it can't be booked any more. */
  blockedHoursFromNow: number;
  durationMin: number;
  durationMax?: number;
  /** A booking lasts a whole number of these. */
  timeSlotMinutes?: number;
  /** The least length of moving in or out. */
  edlDuration?: number;
  allowMessage: boolean;
  allowGenerateTeamsLink: boolean;
  /** People check in with its code. */
  allowQrCodeCheckIn: boolean;
  /** From so many minutes before the start until so many after it; a quarter of an hour unless told otherwise. */
  checkinBeforeStartTime?: number;
  checkinAfterStartTime?: number;
  /** Behind doors that open to the badges of an outside system. */
  vaubanAccessPoints?: string[];
  /** Locks that the phones of those who have booked open, where the building has this maker's. */
  saltoKSLocks?: string[];
  /** Its mailbox in an outside calendar. */
  mail?: string;
  /** Closed each year, from and to MMDDHHmm. */
  yearlyClosedHours: { start: number; end: number }[];
  /** On the plan of its floor: the middle and the size. */
  mapLocation?: { x: number; y: number; width: number; height: number; rotation: number };
}

interface Words {
  name: string;
  description?: string;
  note?: string;
  tags?: string[];
}

export interface ResourceExample extends Partial<ResourceRules> {
  type: string;
  pictures?: Picture[];
  /** It is closed in so many days, or on the Monday after, between two hours. */
  closure?: { day: number; hours: [from: number, to: number] };
  /** Only where there are floor plans: the building that shows every kind. */
  isSpecial?: true;
  /** By the names of `serviceExamples`. */
  services?: string[];
  en: Words;
  fr?: Words;
}

/** The same hours on several days, Monday being 0; `marks` tells of each interval that it is preset, or a half day. */
const open = (
  days: number[],
  hours: [from: number, to: number][],
  marks: Pick<OpenHoursEntry, 'isLocked' | 'isHalfDay'> = {},
): OpenHoursEntry[] =>
  days.flatMap((day) =>
    hours.map(([from, to]) => ({ start: (day * 24 + from) * 60, end: (day * 24 + to) * 60, ...marks })),
  );

const workdays = [0, 1, 2, 3, 4];
const everyDay = [...workdays, 5, 6];
const officeHours = open(workdays, [[8, 19]]);

/** Prices in cents with tax; without it they are a sixth lower. */
const costs = (prices: Partial<Record<PricePeriod['period'], number>>): PricePeriod[] =>
  Object.entries(prices).map(([period, priceInclVat]) => ({
    period: period as PricePeriod['period'],
    priceInclVat,
    priceExclVat: Math.round(priceInclVat / 1.2),
  }));

const byCard = { acceptCreditCard: true, acceptCredits: true, canBeAddedToCompanyTab: true, vat: 20 };

/** Rooms lie along the lower wall of a plan, desks in two rows along the upper one. */
const room = (place: number) => ({ x: [115, 305, 490][place] ?? 0, y: 280, width: 150, height: 90, rotation: 0 });
const seat = (place: number) => ({
  x: 70 + 92 * (place % 6),
  y: 55 + 58 * Math.floor(place / 6),
  width: 62,
  height: 38,
  rotation: 0,
});

const desk = (number: number, floor: number, place: number, more: Partial<ResourceExample> = {}): ResourceExample => ({
  type: 'workstation',
  floor,
  seatsPlaces: 1,
  openHours: open(
    everyDay,
    [
      [7, 13],
      [13, 21],
    ],
    { isHalfDay: true },
  ),
  recurringPeriod: ['daily', 'weekly'],
  includedServices: number % 3 === 0 ? ['screen', 'window'] : ['screen'],
  allowWholeDayBook: true,
  allowPassedWholeDayBook: true,
  allowPassedHalfDayBook: true,
  allowQrCodeCheckIn: true,
  checkinBeforeStartTime: 60,
  checkinAfterStartTime: 240,
  limitEarlyBookingValue: 2,
  limitEarlyBookingScale: 'months',
  mapLocation: seat(place),
  pictures: ['desk'],
  en: { name: `Desk ${number}`, tags: [number % 2 ? 'Quiet' : 'Lively'] },
  fr: { name: `Bureau ${number}`, tags: [number % 2 ? 'Calme' : 'Animé'] },
  ...more,
});

/** New ones come last: they keep their codes. */
export const resourceExamples: ResourceExample[] = [
  {
    type: 'meeting',
    floor: 1,
    seatsPlaces: 8,
    surfaceArea: 22,
    includedServices: ['hdmi', 'screen', 'wifi'],
    openHours: officeHours,
    timeSlotMinutes: 30,
    durationMax: 480,
    recurringPeriod: ['daily', 'weekly', 'monthly'],
    allowMessage: true,
    allowGenerateTeamsLink: true,
    saltoKSLocks: ['Barge'],
    mapLocation: room(0),
    pictures: ['meetingRoom'],
    en: {
      name: 'Barge',
      description: 'A long table under the windows on the canal, and a screen that everybody can read.',
      tags: ['Canal side'],
    },
    fr: {
      name: 'Péniche',
      description: 'Une longue table sous les fenêtres du quai, et un écran que tout le monde peut lire.',
      tags: ['Côté quai'],
    },
  },
  {
    type: 'meeting',
    floor: 2,
    seatsPlaces: 14,
    surfaceArea: 38,
    includedServices: ['videoConference', 'projector', 'wifi', 'wheelchair', 'lightExposure'],
    openHours: officeHours,
    priceList: costs({ hour: 2400, day: 14_400 }),
    ...byCard,
    timeSlotMinutes: 30,
    allowWholeDayBook: true,
    allowMessage: true,
    closure: { day: 9, hours: [14, 18] },
    services: ['Coffee and tea', 'Sandwiches', 'Flip chart', 'Help with the screen'],
    mapLocation: room(0),
    pictures: ['meetingRoom', 'terrace'],
    en: {
      name: 'Lighthouse',
      description: 'The best-lit room of the house, for fourteen people and those who join from elsewhere.',
      note: 'Please wipe the whiteboard before you leave.',
      tags: ['Canal side', 'Bright'],
    },
    fr: {
      name: 'Phare',
      description:
        'La salle la plus lumineuse de la maison, pour quatorze personnes et celles qui se joignent à distance.',
      note: 'Merci d’effacer le tableau avant de partir.',
      tags: ['Côté quai', 'Lumineux'],
    },
  },
  desk(12, 1, 0),
  desk(13, 1, 1),
  ...[14, 15, 16, 17, 18, 19].map((number, index) => desk(number, 1, index + 2)),
  ...[21, 22, 23, 24].map((number, index) => desk(number, 2, index)),
  {
    isSpecial: true,
    type: 'office',
    floor: 2,
    seatsPlaces: 4,
    surfaceArea: 18,
    includedServices: ['phone', 'print', 'window', 'wifi'],
    openHours: open(
      workdays,
      [
        [8, 13],
        [13, 18],
      ],
      { isHalfDay: true },
    ),
    priceList: costs({ hour: 1200, halfday: 4500, day: 8000, week: 32_000, month: 110_000 }),
    ...byCard,
    allowWholeDayBook: true,
    allowPassedHalfDayBook: true,
    mapLocation: room(1),
    services: ['Coffee and tea', 'Sandwiches'],
    pictures: ['studentRoom'],
    en: { name: 'Harbour master’s office', description: 'A room with a door: for a morning, a week or a month.' },
  },
  {
    isSpecial: true,
    type: 'auditorium',
    floor: 0,
    seatsPlaces: 80,
    standingPlaces: 120,
    surfaceArea: 140,
    includedServices: ['microphone', 'projector', 'wheelchair', 'wifi'],
    openHours: open(
      everyDay,
      [
        [9, 12.5],
        [13.5, 17],
        [18, 22],
      ],
      { isLocked: true },
    ),
    priceList: costs({ hour: 6000 }),
    vat: 20,
    acceptOutsidePayment: true,
    paymentLocation: 'Reception, ground floor',
    needsValidation: true,
    services: ['Coffee and tea', 'Chairs'],
    mapLocation: room(0),
    pictures: ['concert'],
    en: { name: 'Turbine hall', description: 'For talks, concerts and everything that needs a stage.' },
  },
  {
    isSpecial: true,
    type: 'coworking',
    floor: 0,
    quantity: 6,
    seatsPlaces: 6,
    includedServices: ['wifi', 'print'],
    openHours: open(everyDay, [[7, 22]]),
    durationMin: 60,
    timeSlotMinutes: 60,
    allowWholeDayBook: true,
    mapLocation: room(1),
    pictures: ['lounge'],
    en: { name: 'Long bench', description: 'Six places side by side. Book one, or bring the whole team.' },
  },
  {
    isSpecial: true,
    type: 'other',
    floor: 2,
    standingPlaces: 60,
    surfaceArea: 95,
    includedServices: ['outdoorArea', 'terrace'],
    openHours: open(everyDay, [[10, 23]]),
    onQuotation: true,
    needsValidation: true,
    blockedHoursFromNow: 48,
    yearlyClosedHours: [{ start: 12_200_000, end: 1_061_200 }],
    allowMessage: true,
    mapLocation: room(2),
    pictures: ['roofGarden', 'terrace'],
    en: {
      name: 'Roof terrace',
      description: 'Tell us what you plan, and we tell you what it costs.',
      note: 'Closed over the turn of the year.',
    },
  },
  {
    isSpecial: true,
    type: 'equipment',
    floor: 0,
    quantity: 2,
    openHours: open(everyDay, [[0, 24]]),
    priceList: costs({ hour: 300, day: 1800 }),
    ...byCard,
    preparationTime: 30,
    pictures: ['bicycles'],
    en: { name: 'Cargo bike', description: 'Carries three crates or two children. The key hangs at the reception.' },
  },
  {
    isSpecial: true,
    type: 'equipment',
    floor: 0,
    quantity: 3,
    openHours: officeHours,
    recurringPeriod: ['weekly'],
    pictures: ['monitor'],
    en: { name: 'Mobile screen', description: 'On wheels, with every cable that you may have forgotten.' },
  },
  {
    isSpecial: true,
    type: 'edl',
    floor: 0,
    openHours: open(workdays, [
      [8, 12],
      [14, 18],
    ]),
    edlDuration: 60,
    durationMin: 60,
    needsValidation: true,
    pictures: ['lift'],
    en: { name: 'Moving in or out', description: 'The goods lift is yours, and somebody hands the keys over.' },
  },
  {
    isSpecial: true,
    type: 'meeting',
    floor: 1,
    seatsPlaces: 6,
    surfaceArea: 16,
    includedServices: ['screen', 'wifi'],
    openHours: officeHours,
    vaubanAccessPoints: ['Laboratory door'],
    mail: 'sluice@brightlane.test',
    allowQrCodeCheckIn: true,
    mapLocation: room(1),
    pictures: ['monitor'],
    en: { name: 'Sluice', description: 'Behind the laboratory door: whoever takes part needs a badge.' },
  },
  {
    isSpecial: true,
    type: 'meeting',
    floor: 1,
    seatsPlaces: 10,
    surfaceArea: 26,
    includedServices: ['videoConference', 'wifi'],
    openHours: officeHours,
    needsValidation: true,
    allowMessage: true,
    mapLocation: room(2),
    pictures: ['lobby'],
    en: { name: 'Wheelhouse', description: 'Beside the lobby, for guests of the house. The managers say who has it.' },
  },
  desk(8, 0, 0),
  desk(9, 0, 1),
];

/** What can be ordered with a booking. Prices in cents with tax for one. */
export const serviceExamples = [
  {
    category: 'catering',
    price: 350,
    vat: 20,
    unlimited: true,
    picture: 'coffee',
    en: { name: 'Coffee and tea', description: 'A pot for each guest, and biscuits.' },
    fr: { name: 'Café et thé', description: 'Une tasse par personne, et des biscuits.' },
  },
  {
    category: 'catering',
    price: 890,
    vat: 10,
    unlimited: false,
    quantity: 30,
    picture: 'canteen',
    en: { name: 'Sandwiches', description: 'From the canteen, half of them without meat.' },
    fr: { name: 'Sandwichs', description: 'De la cantine, la moitié sans viande.' },
  },
  {
    category: 'equipment',
    price: 0,
    vat: 0,
    unlimited: false,
    quantity: 2,
    picture: 'tools',
    en: { name: 'Flip chart', description: 'With paper and pens that write.' },
    fr: { name: 'Paperboard', description: 'Avec du papier et des feutres qui écrivent.' },
  },
  {
    category: 'equipment',
    price: 0,
    vat: 0,
    unlimited: false,
    quantity: 0,
    en: { name: 'Chairs', description: 'Lent out until next month.' },
    fr: { name: 'Chaises', description: 'Prêtées jusqu’au mois prochain.' },
  },
  {
    category: 'other',
    price: 1500,
    vat: 20,
    unlimited: true,
    en: { name: 'Help with the screen', description: 'Somebody comes and makes it work.' },
    fr: { name: 'Aide technique', description: 'Quelqu’un vient et l’écran s’allume.' },
  },
] satisfies {
  category: string;
  price: number;
  vat: number;
  unlimited: boolean;
  quantity?: number;
  picture?: Picture;
  en: { name: string; description: string };
  fr: { name: string; description: string };
}[];
