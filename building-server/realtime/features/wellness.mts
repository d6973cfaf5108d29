/*
 * Answers the calls about the gyms: activities, classes by day, a person's bookings, and making or
 * cancelling one. Each method is built by gymMethod, which checks the gym and building before the
 * method's own code runs. Classes come from findClasses as stored rows and leave through describe,
 * which adds the translated words and what the caller has booked. Days and times are compared as
 * text, which works because they start with year, month and day.
 */
import type { Building } from '../../building/building.mts';
import { timeIn } from '../../building/condos.mts';
import { wordsFor } from '../../building/examples.mts';
import { addressOfFile } from '../../building/files.mts';
import {
  bookClass,
  checkGym,
  countTaken,
  findBooking,
  findObstacle,
  type Gym,
  type GymClass,
  gymBookings,
  gymClasses,
  gyms,
  isMember,
} from '../../building/gyms/wellness.mts';
import { clubInfo, gymActivities, type Words } from '../../building/gyms/wellnessExamples.mts';
import { pictureFile } from '../../building/pictures.mts';
import { type Caller, type Feature, method } from '../feature.mts';
import { ServerError } from '../serverError.mts';
import { flag, type Given, matching, oneOf, optional, type Shape, type Shapes, text } from '../shapes.mts';

const day = matching(/^\d{4}-\d\d-\d\d$/);
/**
 * An empty string passes as well as a missing value, and findClasses takes both to mean that there
 * is no last day.
 */
const dayOrNone = optional(matching(/^(\d{4}-\d\d-\d\d)?$/));

/** A method of the gyms, for those who may see the gym in the building that they name. */
const gymMethod = <Args extends unknown[]>(
  shapes: Shapes<Args>,
  run: (caller: Caller, gym: Gym, condoId: string, ...args: Given<Args>) => unknown,
) =>
  method([oneOf(gyms), text, ...shapes] as Shape<unknown>[], (caller, ...args) => {
    // The first two arguments are taken off here, so a method lists the shapes of its further
    // arguments alone.
    const [gym, condoId, ...others] = args as [Gym, string, ...Given<Args>];
    // Its result isn't used, so it can refuse only by throwing; it has to stand before run, as the
    // methods below don't repeat the check.
    checkGym(caller, gym, condoId);
    return run(caller, gym, condoId, ...others);
  });

const pathOf = (activityId: string) => `/wellnesstraining/activities/${activityId}`;

/**
 * Activities other than yoga have no picture, and imageUrl is then undefined.
 */
const pictureOf = (building: Building, activityId: string) =>
  activityId === 'yoga' ? addressOfFile(building, 'wellness', pictureFile('yoga')._id) : undefined;

/** A class as the caller sees it; only what they have been to can be rated, in their history. */
const describe = (caller: Caller, one: GymClass, isRatable = false) => {
  const { building } = caller;
  const activity = gymActivities.find(({ id }) => id === one.activityId);
  // Lets undefined through, so a class whose activity isn't in the list is still described, only
  // without its words.
  const say = (words?: Words) => words && wordsFor(building, one.condoId, words);
  // The booking is the caller's own, so isBooked and both ids differ from person to person, while
  // the count of places taken is for the class. The reservation and its feedback go by the same
  // id.
  const booking = findBooking(caller, one._id);
  return {
    name: say(activity?.name),
    description: say(activity?.description),
    place: say(activity?.place),
    type: { name: say(activity?.type) },
    startHour: one.start,
    endHour: one.end,
    attendingLimit: one.places,
    booked: countTaken(building, one),
    isBooked: Boolean(booking),
    isRatable,
    reservationId: booking?._id,
    feedbackId: booking?._id,
    classEventId: one._id,
    imageUrl: pictureOf(building, one.activityId),
  };
};

/**
 * Both ends are included. A start holds a day and then an hour, so it sorts after the bare day in
 * from; for the last day it is cut to its first ten characters, or classes on that day would sort
 * after it and be lost.
 */
const findClasses = ({ building }: Caller, gym: Gym, condoId: string, from: string, to?: string | null) =>
  building
    .list(gymClasses)
    .filter((one) => one.gym === gym && one.condoId === condoId)
    .filter(({ start }) => start >= from && (!to || start.slice(0, 10) <= to));

const groupByDay = (caller: Caller, classes: GymClass[]) => {
  const dayOf = ({ start }: GymClass) => start.slice(0, 10);
  // A Set keeps the order in which days first appear, so the days follow the order of the classes.
  // Days without a class get no group.
  return [...new Set(classes.map(dayOf))].map((shown) => ({
    data: classes.filter((one) => dayOf(one) === shown).map((one) => describe(caller, one)),
  }));
};

/** What the caller has booked: the next class first, of the past ones the latest. */
const findBooked = (caller: Caller, gym: Gym, condoId: string, isPast: boolean, from = '', to?: string) => {
  const now = timeIn(caller.building, condoId);
  // The comparison with now is made first and its result is compared with isPast. A class that has
  // begun but not ended therefore still counts as coming. With from left empty, no class is too
  // early.
  const booked = findClasses(caller, gym, condoId, from, to).filter(
    ({ _id, end }) => end < now === isPast && findBooking(caller, _id),
  );
  // filter has made a new array, so reversing it in place doesn't disturb the building's own list.
  return (isPast ? booked.reverse() : booked).map((one) => describe(caller, one, isPast));
};

const feature: Feature = {
  methods: {
    'GYM-get-user-exist': gymMethod([], isMember),
    'GYM-get-activities': gymMethod([], ({ building }, gym, condoId) =>
      gymActivities.map(({ id, name, description }) => ({
        name: wordsFor(building, condoId, name),
        description: wordsFor(building, condoId, description),
        '@id': pathOf(id),
        ...(gym === 1 && { resamaniaId: id }),
      })),
    ),
    'GYM-get-club-classes': gymMethod([day, dayOrNone], (caller, gym, condoId, from, to) =>
      groupByDay(caller, findClasses(caller, gym, condoId, from, to)),
    ),
    'GYM-get-club-classes-by-activity': gymMethod(
      [optional(text), day, dayOrNone, flag],
      (caller, gym, condoId, wanted, from, to) => {
        const classes = findClasses(caller, gym, condoId, from, to);
        // Null, a missing value and an empty text all mean every activity.
        return groupByDay(caller, wanted ? classes.filter(({ activityId }) => activityId === wanted) : classes);
      },
    ),
    'GYM-get-bookings': gymMethod([day, day, optional(flag)], (caller, gym, condoId, from, to, isPast) =>
      findBooked(caller, gym, condoId, Boolean(isPast), from, to),
    ),
    'GYM-get-bookings-history': gymMethod([], (caller, gym, condoId) => findBooked(caller, gym, condoId, true)),
    'GYM-post-booking': gymMethod([text], (caller, gym, condoId, classId) => {
      const wanted = caller.building.get(gymClasses, classId);
      // An unknown id gives undefined, which fails the first comparison, so it gets the same
      // answer as a class of another gym or building.
      if (wanted?.gym !== gym || wanted.condoId !== condoId) throw new ServerError(404, 'There is no such class.');
      // The obstacle is itself the text that the caller is shown, and nothing is booked while
      // there is one.
      const obstacle = findObstacle(caller, wanted);
      if (obstacle) throw new ServerError(403, obstacle);
      // The id returned here is the one that GYM-delete-booking takes.
      return bookClass(caller, wanted)._id;
    }),
    'GYM-delete-booking': gymMethod([text], ({ building, user }, gym, condoId, bookingId) => {
      const booking = building.get(gymBookings, bookingId);
      const booked = building.get(gymClasses, booking?.classId);
      // A booking that doesn't exist and one that belongs to somebody else get the same answer, so
      // the caller can't tell them apart.
      if (booking?.userId !== user._id || booked?.gym !== gym || booked.condoId !== condoId) {
        throw new ServerError(404, 'You have no such booking.');
      }
      // A class that starts at this very moment counts as started.
      if (booked.start <= timeIn(building, condoId)) throw new ServerError(403, 'This class has already started.');
      // Removing the row is all that is done here: no count of places has to be put right.
      building.remove(gymBookings, bookingId);
      return true;
    }),
    'GYM-get-club-info': gymMethod([], ({ building }, _gym, condoId) => wordsFor(building, condoId, clubInfo)),
  },
};
export default feature;
