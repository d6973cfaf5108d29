/*
 * Makes up the timetable of two gyms and answers who may see it, who has an account and who can
 * still book. The classes come from the example activities and hours, the first bookings from
 * those classes and the lists of members, and the ratings from those bookings, so each step builds
 * on the one before. Days are counted from today, which keeps past and coming classes around the
 * current date. To book, a caller asks findObstacle first and then calls bookClass.
 */
import { type Building, once, type Row, table } from '../building.mts';
import { condosWith, timeIn, todayIn } from '../condos.mts';
import { dayAfter, minutesAfter, today } from '../days.mts';
import { feedbacks } from '../feedback.mts';
import { chanceOf, idOf, newId } from '../ids.mts';
import { type Asker, checkRight } from '../rights.mts';
import { gymActivities, gymHours } from './wellnessExamples.mts';

/** The operators whose gyms answer here, by their numbers. */
export const gyms = [1, 2] as const;
/**
 * The union 1 | 2, taken from the list above, so a new number there also asks for an entry in
 * modules and in members.
 */
export type Gym = (typeof gyms)[number];

/**
 * The module a building needs for each gym's classes to be made; checkGym puts ".see" behind it to
 * name the right.
 */
const modules = { 1: 'dizEruveroruRar', 2: 'wellness' } as const;

export interface GymClass extends Row {
  gym: Gym;
  condoId: string;
  /**
   * The id of one of gymActivities, where the words are.
   */
  activityId: string;
  /** What the building's clocks read: "2026-06-03T07:30:00". */
  start: string;
  end: string;
  places: number;
  /** By people of other buildings. */
  taken: number;
}

/**
 * A place taken by somebody of this building; countTaken adds these to the taken of the class.
 */
interface GymBooking extends Row {
  classId: string;
  userId: string;
}

const lyon = idOf('Quai Lumière');
/**
 * Taken out of an array, these may be undefined for the compiler, which is why membersOf filters
 * them.
 */
const [traveller, manager, everything] = ['traveller', 'manager', 'everything'].map((name) =>
  idOf(`${name}@brightlane.test`),
);
/** Who has an account at a gym. */
const members: Record<Gym, Record<string, (string | undefined)[]>> = {
  1: { [lyon]: [traveller, manager] },
  2: { [lyon]: [traveller, manager], [idOf('Showcase House')]: [everything] },
};
/**
 * A building that isn't listed has no members, so nobody can book there.
 */
const membersOf = (gym: Gym, condoId: string) => (members[gym][condoId] ?? []).filter((id) => id !== undefined);

/**
 * Together 130 days, from 35 days ago to 94 days ahead; today is the first of the 95.
 */
const [daysBefore, daysAfter] = [35, 95];

/** Every seventh class is full, as many are nearly so. */
const takenOf = (name: string, places: number) => {
  // Of 16 places, a chance of 0.1 takes all 16, 0.15 takes 15, 0.25 takes 13 and 0.5 takes 5.
  const chance = chanceOf(name);
  if (chance < 1 / 7) return places;
  if (chance < 2 / 7) return places - 1 - Math.floor(chance * 14 - 2) * 2;
  return Math.floor((places - 6) * chance);
};

const createClasses = (building: Building, gym: Gym, condoId: string): GymClass[] =>
  Array.from({ length: daysBefore + daysAfter }, (_, day) => day - daysBefore).flatMap((day) => {
    const date = dayAfter(todayIn(building, condoId), day);
    // The number of the day since 1970. A date without a time is read as UTC, so the division
    // leaves no fraction to spoil the index below.
    const first = Date.parse(date) / 86_400_000;
    return gymHours.flatMap((hour, place) => {
      // Each day starts one activity further on. Day 20000 leaves 2 when divided by 6, so it
      // begins with stretching and the next day with boxing.
      const activity = gymActivities[(first + place) % gymActivities.length];
      if (!activity) return [];
      // Made from gym, building, day and hour, so the same class gets the same id, and with it the
      // same taken, whenever it is created.
      const _id = idOf(`gym ${gym} ${condoId} ${date} ${hour}`);
      const start = `${date}T${hour}:00`;
      // 12, 16, 20, 12 and 16 places over the five hours.
      const places = 12 + (place % 3) * 4;
      const end = minutesAfter(start, activity.length);
      return [{ _id, gym, condoId, activityId: activity.id, start, end, places, taken: takenOf(_id, places) }];
    });
  });

export const gymClasses = table((building) =>
  gyms.flatMap((gym) => condosWith(building, modules[gym]).flatMap((condoId) => createClasses(building, gym, condoId))),
);

/** The days from today on which members have booked a class with room for them. */
const bookedDays = [-24, -16, -9, -3, 3, 8];

/**
 * Serves both the table and the ratings below. The ids come from class and member, so a rating
 * points to the booking in the table.
 */
const createBookings = once((building): GymBooking[] => {
  const classes = building.list(gymClasses);
  return gyms.flatMap((gym) =>
    Object.keys(members[gym]).flatMap((condoId) =>
      bookedDays.flatMap((day) => {
        const date = dayAfter(todayIn(building, condoId), day);
        // More than two, because up to two members book the same class: with 13 of 16 taken, one
        // place is left after them.
        const hasRoom = ({ places, taken }: GymClass) => places - taken > 2;
        const booked = classes.find(
          (one) => one.gym === gym && one.condoId === condoId && one.start.startsWith(date) && hasRoom(one),
        );
        if (!booked) return [];
        return membersOf(gym, condoId).map((userId) => ({
          _id: idOf(`booking ${booked._id} ${userId}`),
          classId: booked._id,
          userId,
        }));
      }),
    ),
  );
});
export const gymBookings = table(createBookings);

/** The oldest classes have been rated, the later ones not yet. */
feedbacks.bring((building) => {
  // Only a day, so a class on that very day, such as "2026-05-22T07:30:00", sorts after
  // "2026-05-22" and isn't rated. Of bookedDays, -24 and -16 are rated.
  const ratedUntil = dayAfter(today(), -12);
  return createBookings(building).flatMap(({ _id: containerId, classId, userId }) => {
    const booked = building.get(gymClasses, classId);
    if (!booked || booked.start > ratedUntil) return [];
    const { condoId, gym, end } = booked;
    return [
      {
        _id: idOf(`rating ${containerId}`),
        userId,
        condoId,
        module: gym === 1 ? 'tcg' : 'wellness',
        containerId,
        rating: 3 + Math.floor(chanceOf(containerId) * 3),
        feedback: '',
        ratedAt: Date.parse(`${end}Z`),
      },
    ];
  });
});

export const checkGym = (asker: Asker, gym: Gym, condoId: string) => checkRight(asker, condoId, `${modules[gym]}.see`);

export const isMember = ({ user }: Asker, gym: Gym, condoId: string) => membersOf(gym, condoId).includes(user._id);

/**
 * Places taken elsewhere and bookings made here are counted apart; only the sum says whether a
 * class is full.
 */
export const countTaken = (building: Building, { _id, taken }: GymClass) =>
  taken + building.list(gymBookings).filter(({ classId }) => classId === _id).length;

export const findBooking = ({ building, user }: Asker, classId: string) =>
  building.find(gymBookings, (booking) => booking.classId === classId && booking.userId === user._id);

/** Why somebody can't have a place in a class; nothing when they can. */
export const findObstacle = (asker: Asker, booked: GymClass) => {
  const { building } = asker;
  if (!isMember(asker, booked.gym, booked.condoId)) return 'You have no account at this gym.';
  // Both are clock readings of the building and compare as text; a class that starts this very
  // minute has started.
  if (booked.start <= timeIn(building, booked.condoId)) return 'This class has already started.';
  if (findBooking(asker, booked._id)) return 'You have already booked this class.';
  if (countTaken(building, booked) >= booked.places) return 'This class is full.';
};

/**
 * Checks nothing itself: findObstacle has to have returned nothing just before.
 */
export const bookClass = ({ building, user }: Asker, { _id: classId }: GymClass) =>
  building.put(gymBookings, { _id: newId(), classId, userId: user._id });
