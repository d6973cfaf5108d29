/*
 * Plays the part of a gym: members' accounts, a catalogue of activities, a timetable, and the
 * booking and cancelling of classes. Classes are generated from a fixed pattern of daily slots,
 * with ids made from day, hour and building, and the first bookings rebuild those ids to find
 * their class. Booking checks the class, the account and the free places before it writes a row
 * and takes a credit; cancelling does the reverse. Accounts and bookings are the state that
 * changes, and `keepGymAccount` is the way credits are written back.
 */
import { type Building, type Row, table } from '../building.mts';
import { condosWith, timeIn } from '../condos.mts';
import { dayAfter, daysBetween, isWeekend, minutesAfter, today } from '../days.mts';
import { wordsFor } from '../examples.mts';
import { idOf } from '../ids.mts';
import type { Picture } from '../pictures.mts';
import { Refusal } from '../refusal.mts';
import type { Asker } from '../rights.mts';

/** What the gym knows of a member. */
interface GymAccount extends Row {
  condoId: string;
  userId: string;
  /** One that contains "SubscriptionWaiting" can't book yet. */
  state: string;
  /** The first and the last day, as the building's clock reads them; nothing without a subscription. */
  start?: string;
  end?: string;
  /**
   * One is spent for each booking and returned when it is cancelled.
   */
  credits: number;
}

/**
 * One account for each person and building, so someone may be a member in two buildings with
 * separate credits.
 */
const accountId = (condoId: string, userId: string) => `${condoId} ${userId}`;

/**
 * Zero credits stands for somebody who still waits: the account then has neither start nor end,
 * and booking is refused because of its state before credits are looked at.
 */
const member = (condo: string, person: string, credits: number): GymAccount => {
  const [condoId, userId] = [idOf(condo), idOf(`${person}@brightlane.test`)];
  const account = { _id: accountId(condoId, userId), condoId, userId, credits };
  if (credits === 0) return { ...account, state: 'SubscriptionWaiting' };
  // Counted from today, so the subscription is always under way: 80 days behind and 285 ahead, 365
  // in all.
  const start = `${dayAfter(today(), -80)}T00:00:00`;
  return { ...account, state: 'SubscriptionActive', start, end: `${dayAfter(today(), 285)}T00:00:00` };
};

export const gymAccounts = table<GymAccount>(() => [
  member('Quai Lumière', 'traveller', 6),
  member('Quai Lumière', 'manager', 8),
  member('Showcase House', 'manager', 8),
  member('Showcase House', 'everything', 0),
]);

/**
 * Gives undefined for somebody who has never joined; booking relies on that to tell them from a
 * member who waits.
 */
export const findGymAccount = ({ building, user }: Asker, condoId: string) =>
  building.get(gymAccounts, accountId(condoId, user._id));

/** Makes the account of the asker, or changes it. */
export const keepGymAccount = (asker: Asker, condoId: string, changes: Partial<GymAccount>) => {
  const userId = asker.user._id;
  // A newcomer starts out waiting and without credits, so `changes` must bring another state
  // before they can book.
  const known = findGymAccount(asker, condoId) ?? { condoId, userId, state: 'SubscriptionWaiting', credits: 0 };
  // The order of the spreads counts: changes win over what was known, and the id comes last so
  // that it fits the asker whatever `changes` holds.
  return asker.building.put(gymAccounts, { ...known, ...changes, _id: accountId(condoId, userId) });
};

// What is taught

type Words = { en: string; fr: string };

/**
 * The `key` is what activities refer to in their `category`, and it goes into the id, so changing
 * it gives the category a new identity.
 */
const categories: { key: string; name: Words; description: Words; picture?: Picture }[] = [
  {
    key: 'calm',
    name: { en: 'Well-being', fr: 'Bien-être' },
    description: { en: 'Breathe, stretch, and leave lighter.', fr: 'Respirez, étirez-vous et repartez plus léger.' },
    picture: 'yoga',
  },
  {
    key: 'cardio',
    name: { en: 'Cardio', fr: 'Cardio' },
    description: { en: 'For the heart, and for the mood.', fr: 'Pour le cœur, et pour le moral.' },
    picture: 'bicycles',
  },
  {
    key: 'strength',
    name: { en: 'Strength', fr: 'Renforcement' },
    description: { en: 'With weights or without, at your pace.', fr: 'Avec ou sans charges, à votre rythme.' },
  },
];

/**
 * Classes walk through this list by the day's place plus the slot's place. With six activities and
 * six slots each comes once on a weekday, one slot earlier the next day. Adding or moving one
 * changes what is taught throughout the timetable.
 */
const activities: { key: string; category: string; name: Words; description: Words; picture?: Picture }[] = [
  {
    key: 'yoga',
    category: 'calm',
    name: { en: 'Yoga', fr: 'Yoga' },
    description: {
      en: 'Postures that follow the breath. Mats are there; come a few minutes early to find your place.',
      fr: 'Des postures au rythme du souffle. Les tapis sont sur place ; venez quelques minutes plus tôt.',
    },
    picture: 'yoga',
  },
  {
    key: 'stretching',
    category: 'calm',
    name: { en: 'Stretching', fr: 'Étirements' },
    description: {
      en: 'For backs that sit all day. No experience needed.',
      fr: 'Pour les dos assis toute la journée. Ouvert à tous.',
    },
  },
  {
    key: 'cycling',
    category: 'cardio',
    name: { en: 'Indoor cycling', fr: 'Vélo en salle' },
    description: {
      en: 'Three climbs, two sprints and good music. Bring a towel.',
      fr: 'Trois montées, deux sprints et de la bonne musique. Prévoyez une serviette.',
    },
    picture: 'bicycles',
  },
  {
    key: 'circuit',
    category: 'cardio',
    name: { en: 'Circuit training', fr: 'Circuit cardio' },
    description: {
      en: 'Eight stations, forty seconds each, then once more.',
      fr: 'Huit ateliers de quarante secondes, puis on recommence.',
    },
  },
  {
    key: 'core',
    category: 'strength',
    name: { en: 'Core strength', fr: 'Gainage' },
    description: {
      en: 'Half an hour for the belly and the back.',
      fr: 'Une demi-heure pour les abdominaux et le dos.',
    },
  },
  {
    key: 'weights',
    category: 'strength',
    name: { en: 'Weights for beginners', fr: 'Initiation aux haltères' },
    description: {
      en: 'Learn the six movements that matter, with a coach beside you.',
      fr: 'Apprenez les six mouvements essentiels, un coach à vos côtés.',
    },
  },
];

/**
 * Categories and activities share this function, so a key must not occur in both lists: they would
 * get the same id in a building.
 */
const thingId = (condoId: string, key: string) => idOf(`tcg ${key} ${condoId}`);

/** In the building's language. */
export const gymCategoriesIn = (building: Building, condoId: string) =>
  categories.map(({ key, name, description, picture }) => ({
    _id: thingId(condoId, key),
    name: wordsFor(building, condoId, name),
    description: wordsFor(building, condoId, description),
    picture,
  }));

export const gymActivitiesIn = (building: Building, condoId: string) =>
  activities.map(({ key, category, name, description, picture }) => ({
    _id: thingId(condoId, key),
    name: wordsFor(building, condoId, name),
    description: wordsFor(building, condoId, description),
    category: { _id: thingId(condoId, category) },
    picture,
  }));

// Classes

export interface GymClassRow extends Row {
  /**
   * Compared with the asker's building when booking, so a class can't be booked through another
   * one.
   */
  condoId: string;
  activityId: string;
  studio: string;
  isVideo: boolean;
  /** As the building's clock reads them. */
  start: string;
  end: string;
  /**
   * Full when `taken` and the bookings in the table together reach this number.
   */
  attendingLimit: number;
  /** Places that members of other buildings have taken. */
  taken: number;
}

/**
 * Holds no time of its own; when the class starts has to be looked up through `classId`.
 */
interface GymBookingRow extends Row {
  condoId: string;
  userId: string;
  classId: string;
}

/** A day: one class has a single place left, another none. */
const slots: { start: string; minutes: number; limit: number; left: number; studio: Words; isVideo?: boolean }[] = [
  { start: '07:30', minutes: 45, limit: 16, left: 7, studio: { en: 'Studio 1', fr: 'Studio 1' } },
  { start: '12:15', minutes: 45, limit: 14, left: 1, studio: { en: 'Studio 2', fr: 'Studio 2' } },
  {
    start: '13:15',
    minutes: 30,
    limit: 40,
    left: 26,
    studio: { en: 'Live video', fr: 'Vidéo en direct' },
    isVideo: true,
  },
  { start: '18:00', minutes: 60, limit: 14, left: 0, studio: { en: 'Studio 1', fr: 'Studio 1' } },
  { start: '19:15', minutes: 60, limit: 18, left: 4, studio: { en: 'Terrace', fr: 'Terrasse' } },
  {
    start: '21:00',
    minutes: 30,
    limit: 60,
    left: 41,
    studio: { en: 'Live video', fr: 'Vidéo en direct' },
    isVideo: true,
  },
];
/**
 * Compared as text: "12:15" comes after "12" because it is longer, and "07:30" and "21:00" fall
 * out. Four slots remain. The one at 19:15 has to be among them, since the first bookings look for
 * it on any day of the week.
 */
const weekendSlots = slots.filter(({ start }) => start > '12' && start < '20');

/**
 * Gives the first day of a month that lies so many months away.
 */
const monthFrom = (day: string, months: number) => {
  const [year = 0, month = 0] = day.split('-').map(Number);
  // `Date.UTC` counts months from 0 and carries over the year's edge: from "2024-01-15" with -1 it
  // gets month -1 and gives "2023-12-01". The timetable ends a day before the month after next
  // begins, which spares it the lengths of months.
  return new Date(Date.UTC(year, month - 1 + months, 1)).toISOString().slice(0, 10);
};

/** Every day of the former month, this one and the next. */
export const gymClasses = table<GymClassRow>((building) =>
  condosWith(building, 'dizEruveroruRar').flatMap((condoId) =>
    daysBetween(monthFrom(today(), -1), dayAfter(monthFrom(today(), 2), -1)).flatMap((day, dayPlace) =>
      (isWeekend(day) ? weekendSlots : slots).map(
        ({ start, minutes, limit, left, studio, isVideo = false }, place) => ({
          _id: idOf(`tcg class ${day} ${start} ${condoId}`),
          condoId,
          activityId: thingId(condoId, activities[(dayPlace + place) % activities.length]?.key ?? ''),
          studio: wordsFor(building, condoId, studio),
          isVideo,
          start: `${day}T${start}:00`,
          end: minutesAfter(`${day}T${start}:00`, minutes),
          attendingLimit: limit,
          taken: limit - left,
        }),
      ),
    ),
  ),
);

/** In days from today, when members have been there or come again. */
const habits = [-10, -3, 4];

/**
 * Members with credits get three bookings each, two in the past and one ahead. They take no
 * credits, and they count as places beside `taken`: 14 of 18 at 19:15, so two members leave 2
 * free.
 */
export const gymBookings = table<GymBookingRow>((building) =>
  gymAccounts
    .fixtures(building) // whoever has joined since has no past
    .filter(({ credits }) => credits > 0)
    .flatMap(({ condoId, userId }) =>
      habits.map((days) => {
        // Must be spelled exactly as in `gymClasses`, hour included, or the booking points at no
        // class. Ten days back and four ahead stay within the three months of the timetable.
        const classId = idOf(`tcg class ${dayAfter(today(), days)} 19:15 ${condoId}`);
        return { _id: idOf(`booked ${classId} ${userId}`), condoId, userId, classId };
      }),
    ),
);

/**
 * For refusals of the gym itself; a class that isn't found has its own code.
 */
const refuse = (reason: string) => new Refusal('FORBIDDEN', reason);

/** Takes a place and a credit. */
export const bookGymClass = (asker: Asker, condoId: string, classId: string) => {
  const { building, user } = asker;
  const found = building.get(gymClasses, classId);
  // Covers both an unknown class and one of another building, since a missing one has no `condoId`
  // that could match.
  if (found?.condoId !== condoId) throw new Refusal('NOT_FOUND', 'This class is no longer in the schedule');
  // Read once, before the checks; the credit at the end is taken from this same account.
  // Everything that can refuse comes before the first write, so a refused booking leaves no trace.
  const account = findGymAccount(asker, condoId);
  if (!account) throw refuse('TCG_UNAUTHORIZED');
  if (account.state.includes('SubscriptionWaiting')) throw refuse('The gym has not confirmed your account yet');
  // These serve twice: to find an earlier booking of the asker, and to count the places taken from
  // this building.
  const bookings = building.list(gymBookings).filter((booking) => booking.classId === classId);
  if (bookings.some(({ userId }) => userId === user._id)) throw refuse('You have already booked this class');
  // Both are texts read from the building's clock, so the comparison needs them in the same form,
  // with the year first. A class that starts this very moment is refused too.
  if (found.start <= timeIn(building, condoId)) throw refuse('This class has already started');
  // The slot at 12:15 has 13 of 14 places taken: the first booking passes with 13, the next meets
  // 13 + 1 and is refused.
  if (found.taken + bookings.length >= found.attendingLimit) throw refuse('This class is full');
  if (account.credits < 1) throw refuse('You have no credits left');
  // The time in the id gives a new row to somebody who cancels and books the same class again.
  building.put(gymBookings, {
    _id: idOf(`booked ${classId} ${user._id} ${Date.now()}`),
    condoId,
    userId: user._id,
    classId,
  });
  // Only the credits are handed over; state and dates stay as they were.
  keepGymAccount(asker, condoId, { credits: account.credits - 1 });
};

/** Gives the place and the credit back. */
export const cancelGymClass = (asker: Asker, condoId: string, bookingId: string) => {
  const { building, user } = asker;
  const booking = building.get(gymBookings, bookingId);
  // An unknown booking, one of another building and one of another person get the same answer.
  if (booking?.condoId !== condoId || booking.userId !== user._id) throw refuse('This is not one of your bookings');
  // A class that has left the timetable gives an empty start, which sorts before any time, so its
  // booking is refused as already started and the credit isn't returned.
  const { start = '' } = building.get(gymClasses, booking.classId) ?? {};
  if (start <= timeIn(building, condoId)) throw refuse('This class has already started');
  building.remove(gymBookings, bookingId);
  // The account is read afresh. Should there be none, this makes one with a single credit, in the
  // waiting state.
  keepGymAccount(asker, condoId, { credits: (findGymAccount(asker, condoId)?.credits ?? 0) + 1 });
};
